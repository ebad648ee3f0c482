using System.Diagnostics;
using Engine;
using LocalBackend;
using Norvo.Core;
using Norvo.Core.Net;
using Tools;
using Tqv.Core;
using Tqv.Game.Managers;

namespace Bench;

/// <summary>How long a player waits for what he owns. Each start is a process of its own, without a window.</summary>
public static class PlayerMeasurements
{
    /// <summary>Has this program be that process.</summary>
    public const string ChildWord = "--player";

    private const int Players = 5;
    private const int Charges = 21;

    public static readonly Measurement Player = new("player", Run);

    /// <param name="words">The data folder.</param>
    public static int RunChild(string[] words) => Play(words[0], static async game =>
    {
        await WindowlessGame.Load(game, (await WindowlessGame.SignIn(game)).SuccessValue);
        var loading = game.GameLoadingManager;
        if (!await loading.GetTask(GameLoadingStep.UserDataSyncCompleted))
            return 1;
        var sync = loading.GetTimes(GameLoadingStep.UserDataSyncCompleted).Ended
            - loading.GetTimes(GameLoadingStep.AcquiredRnxSession).Ended;
        Child.Print(sync!.Value.TotalMilliseconds);

        var times = new List<double>();
        while (times.Count < Charges)
        {
            var start = Stopwatch.GetTimestamp();
            await game.CoinManager.PostTransactionAsync(CoinTransaction.DebitQuestsSkipPowerUp);
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        Child.Print(times[0]);
        Child.Print(Measure.Median(times));
        return 0;
    });

    /// <summary>Runs the whole game against a back end in the same folder.</summary>
    internal static T Play<T>(string place, Func<TqvGame, Task<T>> work)
    {
        PlatformHost.Start();
        using var folder = DataFolder.Open(place)!;
        using var backend = new Backend(new(place, Content.Folder));
        backend.Start();
        Reachability.BackEnd = backend.Address;
        return WindowlessGame.Run(folder, work);
    }

    private static IEnumerable<Figure> Run()
    {
        var runs = Enumerable.Range(0, Players).Select(static _ => Measure.InFolder(
            static place => (double[])[.. Child.Start(ChildWord, place), .. Child.Start(ChildWord, place)])).ToArray();
        return runs.Any(static run => run.Length < 6)
            ? []
            :
            [
                new("session to synced record, first start", Middle(0), "ms"),
                new("session to synced record, second start", Middle(3), "ms", 300),
                new("the first charge of a run", Middle(4), "ms"),
                new("a later charge", Middle(5), "ms"),
            ];

        double Middle(int figure) => Measure.Median([.. runs.Select(run => run[figure])]);
    }
}
