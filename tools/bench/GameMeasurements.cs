/*
 * Starts the whole game with a local backend and takes the time until the player can act, and also
 * the time and memory of repeated restarts. The parent side, RunStarts and RunRestarts, launches
 * child processes on a shared temporary data folder and condenses their figures. The child side,
 * RunChild, goes through Play, which calls back at the first usable picture; from there the game
 * either closes or runs the restart routine, which closes it at the end.
 */
using System.Diagnostics;
using Engine;
using LocalBackend;
using Norvo.Core;
using Norvo.Core.Net;
using Tqv.Core;
using Tqv.UI.Views;

namespace Bench;

/// <summary>How long a player waits for the game: each figure comes from a process that starts it in a window.</summary>
public static class GameMeasurements
{
    /// <summary>Has this program be that process.</summary>
    public const string ChildWord = "--game";

    private const string RestartWord = "restart";
    private const int Starts = 5;
    private const int Restarts = 50;

    public static readonly Measurement Start = new("start", RunStarts);
    public static readonly Measurement Restart = new("restart", RunRestarts);

    /// <param name="words">The data folder; with the word for it the game restarts many times.</param>
    public static int RunChild(string[] words) => Play(words[0], new(null, null, 540, 960), application =>
    {
        // Counted from the start of the process, so loading the runtime is included.
        Child.Print(Child.MillisecondsSinceStart);
        if (words.Contains(RestartWord))
            application.Loop.Routines.Start(RestartOften(application));
        else
            application.Close();
    });

    /// <summary>Runs the game in a window until it is closed.</summary>
    /// <param name="there">Called with the first picture in which the player can do something.</param>
    public static int Play(string place, WindowPlace window, Action<Application> there)
    {
        PlatformHost.Start();
        // Built on another thread while the application starts; whoever reads the result first
        // waits for it.
        var backend = Task.Run(() => new Backend(new(place, Content.Folder)));
        using var folder = DataFolder.Open(place)!;
        using var application = new Application(folder, Bootstrap.Begin) { FirstPlace = window }.MakeMain();
        application.Lifecycle.Started += () => Reachability.BackEnd = backend.Result.Address;
        var isServed = false;
        application.FrameDrawn = () =>
        {
            // The backend starts serving only after the first picture has been drawn, and only
            // once.
            if (!isServed)
                backend.Result.Start();
            isServed = true;
            if (!IsThere(application))
                return;
            // Cleared before the call, so that later pictures don't call it again.
            application.FrameDrawn = null;
            there(application);
        };
        if (application.Run("Velloran") is not { } error)
            return 0;
        Console.Error.WriteLine(error);
        return 1;
    }

    /// <summary>The player sees where he can do something.</summary>
    private static bool IsThere(Application application) =>
        application.Stage.Default.Children.SelectMany(static layer => layer.Children)
            .Any(static view => view is LoginView or HomeView && view.IsVisible);

    private static IEnumerable<Figure> RunStarts() => Measure.InFolder(static place =>
    {
        // The arrays force each group to run to its end before the next step. These starts must
        // come before the sign-in, which changes what the shared folder holds for the later ones.
        var first = Enumerable.Range(0, Starts).Select(_ => Child.Start(ChildWord, place)).ToArray();
        _ = Child.Start(SignInMeasurements.ChildWord, place);
        var known = Enumerable.Range(0, Starts).Select(_ => Child.Start(ChildWord, place)).ToArray();
        return first.Concat(known).Any(static each => each.Length < 1)
            ? []
            : new Figure[]
            {
                new("until a new player sees the login screen", Measure.Median([.. first.Select(each => each[0])]), "ms"),
                new("until a known player is in the game", Measure.Median([.. known.Select(each => each[0])]), "ms"),
            };
    });

    private static IEnumerable<Figure> RunRestarts() => Measure.InFolder(static place =>
    {
        _ = Child.Start(SignInMeasurements.ChildWord, place);
        // Exactly four figures are expected: the start time, which is dropped here, then the three
        // from RestartOften in its order. Any other number yields no figures.
        return Child.Start(ChildWord, place, RestartWord) is [_, var time, var early, var late]
            ? new Figure[]
            {
                new("one restart, until the player is in the game", time, "ms"),
                new("memory after 5 restarts", early, "MB"),
                new($"memory after {Restarts} restarts", late, "MB"),
            }
            : [];
    });

    private static IEnumerator<Wait?> RestartOften(Application application)
    {
        var times = new List<double>();
        var memory = new List<double>();
        while (times.Count < Restarts)
        {
            var old = GameMvt.Instance;
            var start = Stopwatch.GetTimestamp();
            Bootstrap.Reload();
            // The old game's screen may still be visible right after the reload, so a changed
            // instance is required too.
            yield return Wait.Until(() => GameMvt.InstanceOrNull != old && IsThere(application));
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            yield return Wait.Seconds(0.1);
            memory.Add(GC.GetTotalMemory(forceFullCollection: true) / 1e6);
        }
        Child.Print(Measure.Median(times));
        // Index 4 is the state after the fifth restart, which the last one is compared with to
        // show growth.
        Child.Print(memory[4]);
        Child.Print(memory[^1]);
        application.Close();
    }
}
