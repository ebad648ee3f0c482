using System.Diagnostics;
using System.Threading;
using Engine;
using Engine.Tests;
using LocalBackend;
using LocalBackend.Requests;
using Norvo.Core.Net;
using Norvo.UI.Widgets;
using Tqv.Core;

namespace Tqv.Tests;

/// <summary>The whole game without a window, against a back end. Its time passes only in <see cref="Until"/>.</summary>
internal sealed record RunningGame(Application Application)
{
    /// <summary>All that can be read.</summary>
    public IEnumerable<string> Texts => Visible<Text>().Select(static text => text.Content);

    /// <summary>One run from start to end. The next one in the same place finds what this one has stored.</summary>
    /// <param name="faults">Rules as for <c>--fail</c>.</param>
    public static void Play(TestFolder place, Action<RunningGame> work, string? faults = null)
    {
        using var backend = new Backend(new(place.Path, AppContext.BaseDirectory)
        {
            Faults = faults is null ? FaultRules.None : FaultRules.Parse(faults),
        });
        backend.Start();
        Reachability.BackEnd = backend.Address;
        using var folder = DataFolder.Open(place.File("device"))!;
        using var application = new Application(folder, Bootstrap.Begin).MakeMain();
        application.Start();
        try
        {
            work(new(application));
        }
        finally
        {
            application.Lifecycle.End();
            application.Stage.Clear();
            Reachability.BackEnd = null;
        }
    }

    public bool Sees(string text) => Texts.Contains(text);

    public void Press(string caption) => Visible<ActionButton>().Single(button => button.Caption == caption)
        .Button.OnPointerUpEvent.Invoke();

    public void Until(Func<bool> condition)
    {
        var start = Stopwatch.GetTimestamp();
        while (!condition())
        {
            Assert.True(Stopwatch.GetElapsedTime(start).TotalSeconds < 30, string.Join(" | ", Texts));
            Application.Loop.Tick(Loop.SecondsPerTick);
            Thread.Sleep(1);
        }
    }

    public IEnumerable<T> Visible<T>() where T : Node =>
        new Node[] { Application.Stage.Default, Application.Stage.Overlay }.SelectMany(Below).OfType<T>()
            .Where(static node => node.IsVisible);

    private static IEnumerable<Node> Below(Node node) => node.Children.SelectMany(Below).Prepend(node);
}
