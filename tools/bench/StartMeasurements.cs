/*
 * Times how long a played game takes to become usable, from the start of its process and after a
 * reload. Arrive and RestartOften are scripts handed to MeasuredGame: each yields the wait that
 * has to end before its next step, and passes its figures to Child.Report. StartAll-like grouping
 * happens in the Measurement fields, which choose the script, the folder and the number of rounds.
 */
using System.Diagnostics;
using Engine;
using Tqv.Core;

namespace Bench;

/// <summary>How long a player waits for the game.</summary>
public static class StartMeasurements
{
    private const int Players = 5;
    private const int Restarts = 50;

    /// <summary>
    /// Both plays share one folder, and the spreads run in order, so the second start finds what
    /// the first has left there. Every round gets its own call of InFolder.
    /// </summary>
    public static readonly Measurement Start = new("start", static () => Measure.Middle(Players, static () =>
        Measure.InFolder<Figure[]>(static place =>
        [
            .. MeasuredGame.Play(Arrive, place).Select(static figure => figure.Of("first start")),
            .. MeasuredGame.Play(Arrive, place).Select(static figure => figure.Of("second start")),
        ])));

    public static readonly Measurement Restart = new("restart", static () => MeasuredGame.PlayAsKnown(RestartOften));

    private static IEnumerable<Wait?> Arrive(MeasuredGame game)
    {
        // Read before the first wait, while FrameTime still belongs to the frame that the script
        // began with.
        var first = game.FrameTime;
        List<(string Name, long Time, double? Limit)> moments = [("to the first picture", first, null)];
        var isNew = !MeasuredGame.Game.LoginManager.IsLoggedIn;
        if (isNew)
        {
            yield return game.UntilOffered(MeasuredGame.Guest);
            moments.Add(("to the login screen", game.FrameTime, null));
            game.Click(MeasuredGame.Guest);
        }
        yield return game.UntilOffered(MeasuredGame.Card);
        // Only a known player's arrival has a limit, 1000 ms; a new one's also contains the login
        // screen.
        moments.Add(("to a home that reacts", game.FrameTime, isNew ? null : 1000));

        // All clocks are read together and before any report, so that reporting isn't measured. A
        // moment that lies 1200 ms back in a process aged 3000 ms is reported as 1800 ms.
        var (work, now) = (Measure.ProcessorSeconds(), Stopwatch.GetTimestamp());
        var age = Child.MillisecondsSinceStart;
        foreach (var (name, time, limit) in moments)
            Child.Report(
                new(name, age - Stopwatch.GetElapsedTime(time, now).TotalMilliseconds, "ms") { Limit = limit });
        Child.Report(new("processor time until then", 1000 * work, "ms"));
    }

    private static IEnumerable<Wait?> RestartOften(MeasuredGame game)
    {
        yield return game.UntilOffered(MeasuredGame.Card);
        var times = new List<double>();
        while (times.Count < Restarts)
        {
            var (old, start) = (GameMvt.Instance, Stopwatch.GetTimestamp());
            Bootstrap.Reload();
            // InstanceOrNull may be null during the reload and then differs from the old game too,
            // so the card must be offered as well.
            yield return game.UntilDrawn(() => GameMvt.InstanceOrNull != old && game.Offers(MeasuredGame.Card));
            times.Add(game.MillisecondsSince(start));
            yield return Wait.Seconds(0.1);
            // Memory is taken after 5 and after 50 restarts; the difference shows what restarts
            // leave behind.
            if (times.Count is not (5 or Restarts))
                continue;
            // The timers of the last games have to run out.
            yield return Wait.Seconds(4);
            Child.Report(new($"objects after {times.Count} restarts", GC.GetTotalMemory(true) / 1e6, "MB"));
        }
        Child.Report(new("one restart, to a home that reacts", Measure.Median(times), "ms"));
    }
}
