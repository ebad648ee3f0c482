/*
 * Measures how long a player's record takes to arrive after the session, and how long a charge of
 * coins takes. Each of the five rounds has a folder of its own and runs Load in it twice, so the
 * second start finds what the first has left there. Load gets its game and back end from Play,
 * which PullMeasurement uses too.
 */
using System.Diagnostics;
using Engine;
using LocalBackend;
using Norvo.Core.Net;
using Tools;
using Tqv.Core;
using Tqv.Game.Managers;

namespace Bench;

/// <summary>How long a player waits for what he owns. Each start is a process of its own, without a window.</summary>
public static class PlayerMeasurements
{
    private const int Players = 5;
    private const int Charges = 21;

    /// <summary>
    /// Of the first start only the first figure is kept, and without its limit, so the 300 ms count
    /// for the second start alone.
    /// </summary>
    public static readonly Measurement Player = new("player", static () => Measure.Middle(Players, static () =>
        Measure.InFolder<Figure[]>(static place =>
        [
            Child.Start(Load, place)[0].Of("first start") with { Limit = null },
            .. Child.Start(Load, place).Select(static figure => figure.Of("second start")),
        ])));

    /// <summary>Runs the whole game against a back end in the same folder.</summary>
    internal static T Play<T>(string place, Func<TqvGame, Task<T>> work)
    {
        using var folder = DataFolder.Open(place)!;
        using var backend = new Backend(new(place, Content.Folder));
        backend.Start();
        Reachability.BackEnd = backend.Address;
        return WindowlessGame.Run(folder, work);
    }

    /// <param name="words">The data folder.</param>
    private static int Load(string[] words) => Play(words[0], static async game =>
    {
        await WindowlessGame.Load(game, (await WindowlessGame.SignIn(game)).SuccessValue);
        var loading = game.GameLoadingManager;
        // Without a synced record there is nothing to time, so the process ends with 1 before it
        // reports a figure.
        if (!await loading.GetTask(GameLoadingStep.UserDataSyncCompleted))
            return 1;
        var sync = loading.GetTimes(GameLoadingStep.UserDataSyncCompleted).Ended
            - loading.GetTimes(GameLoadingStep.AcquiredRnxSession).Ended;
        Child.Report(new("session to synced record", sync!.Value.TotalMilliseconds, "ms") { Limit = 300 });

        var times = new List<double>();
        while (times.Count < Charges)
        {
            var start = Stopwatch.GetTimestamp();
            await game.CoinManager.PostTransactionAsync(CoinTransaction.DebitQuestsSkipPowerUp);
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        // The median below covers all 21 times, this first one included; a single slow one hardly
        // moves it.
        Child.Report(new("the first charge", times[0], "ms"));
        Child.Report(new("a later charge", Measure.Median(times), "ms"));
        return 0;
    });
}
