using System.Diagnostics;
using System.Threading;
using Engine;
using Engine.Tests;
using LocalBackend;
using LocalBackend.Requests;
using Norvo.Core.Net;
using Norvo.Core.Util;
using Norvo.UI.Widgets;
using Tqv.Core;
using Tqv.Game.Managers;

namespace Tqv.Tests;

/// <summary>The whole game without a window, against a back end. Its time passes only in <see cref="Until"/>.</summary>
internal sealed record RunningGame(Application Application, Backend Backend)
{
    /// <summary>For tests that bring no clock: a Monday morning in New York, far from the change of day.</summary>
    private static readonly ShiftedClock UsualClock = new(new(2026, 1, 5, 15, 0, 0, TimeSpan.Zero));

    /// <summary>All that can be read.</summary>
    public IEnumerable<string> Texts => Visible<Text>().Select(static text => text.Content);

    public int CoinsOnServer =>
        Backend.Wallets.ListMovements(GameMvt.Instance.PlayerId).Sum(static each => each.Amount);

    /// <summary>One run from start to end. The next one in the same place finds what this one has stored.</summary>
    /// <param name="faults">Rules as for <c>--fail</c>.</param>
    public static void Play(TestFolder place, Action<RunningGame> work, string? faults = null)
    {
        var clock = TimeUtil.Clock;
        if (clock == TimeProvider.System)
            TimeUtil.Clock = UsualClock;
        using var backend = new Backend(new(place.Path, AppContext.BaseDirectory)
        {
            Clock = new GameClock(),
            Faults = faults is null ? FaultRules.None : FaultRules.Parse(faults),
        });
        backend.Start();
        Reachability.BackEnd = backend.Address;
        using var folder = DataFolder.Open(place.File("device"))!;
        using var application = new Application(folder, Bootstrap.Begin).MakeMain();
        // Tests of single screens leave their game behind.
        if (GameMvt.InstanceOrNull is { } stale)
            GameMvt.Remove(stale);
        application.Start();
        try
        {
            work(new(application, backend));
        }
        finally
        {
            application.Lifecycle.End();
            application.Stage.Clear();
            Reachability.BackEnd = null;
            if (TimeUtil.Clock == UsualClock)
                TimeUtil.Clock = clock;
        }
    }

    /// <summary>The same as the device's guest, from the moment at which the start has brought all that it can.
    /// </summary>
    public static void PlaySignedIn(TestFolder place, Action<RunningGame> work, string? faults = null) =>
        Play(place, game =>
        {
            game.Until(() => game.Sees("Play as guest") || game.Sees("Regular"));
            if (game.Sees("Play as guest"))
                game.Press("Play as guest");
            game.Await(GameMvt.Instance.GameLoadingManager.GetTask(GameLoadingStep.UserDataSyncCompleted));
            game.Until(() => game.Sees("Regular"));
            work(game);
        }, faults);

    public T Await<T>(Task<T> task)
    {
        Until(() => task.IsCompleted);
        return task.Result;
    }

    public bool Sees(string text) => Texts.Contains(text);

    public void Press(string caption) => Visible<ActionButton>().Single(button => button.Caption == caption)
        .Button.OnPointerUpEvent.Invoke();

    public void Hit(Key key)
    {
        Application.Stage.Keyboard.Press(new(key));
        Application.Stage.Keyboard.Release(key);
    }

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
        Application.Stage.Default.FindVisible<T>().Concat(Application.Stage.Overlay.FindVisible<T>());
}
