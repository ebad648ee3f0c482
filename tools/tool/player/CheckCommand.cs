/*
 * Compares the server's data about a player with the device's and prints each difference.
 * FindDifferences first has Belongings confirm that the wallet file fits this player, then joins
 * the wallet's own check with those of solved puzzles, prices, coins and stars. The puzzles from
 * PullPuzzles serve both the solved comparison and the star sum. Run turns an empty list into exit
 * code 0, any other into 1.
 */
using LocalBackend.Economy;
using Tqv.Core;
using Tqv.Game.Core.IO;
using Tqv.Game.Managers;
using Tqv.RNX.Dto;

namespace Tools.Players;

/// <summary>Whether the server's books add up, and the device agrees with them after a start.</summary>
public static class CheckCommand
{
    public static readonly ToolCommand Command = new(
        "check", "", "compares coins, stars, solved puzzles and prices; fails at any difference",
        words => GameHost.RunGame(words, Run));

    private static async Task<List<string>> FindDifferences(TqvGame game, WalletDesk desk)
    {
        // Called only for its exception: with the file of another back end the comparisons below
        // would mean nothing.
        await Belongings.ListMovements(game, desk);
        var record = await Belongings.PullRecord(game);
        var puzzles = await PullPuzzles(game);
        List<string> differences =
            [.. desk.Check(game.PlayerId), .. CompareSolved(game, puzzles), .. CheckPrices(game)];
        if (game.CoinManager.CoinBalance != record.coin)
            differences.Add($"The device has {game.CoinManager.CoinBalance} coins, the server {record.coin}.");
        // A replayed puzzle keeps its stars in the sum even if it isn't complete now: 3 stars of a
        // complete one and 2 of a replayed one make 5. Both star fields of the record must equal
        // this sum.
        var stars = puzzles.Where(puzzle => puzzle.complete || puzzle.replayed > 0).Sum(puzzle => puzzle.stars);
        if (record.stars != stars || record.progression_stars != stars)
            differences.Add($"The record has {record.stars} stars, the solved puzzles have {stars}.");
        return differences;
    }

    private static async Task<int> Run(TqvGame game, WalletDesk desk, string[] words)
    {
        var differences = await FindDifferences(game, desk);
        // The line of success is only printed and not added to the list, so the exit code below
        // still sees it empty.
        foreach (var line in differences.DefaultIfEmpty($"All adds up for player {game.PlayerId}."))
            Console.WriteLine(line);
        return differences is [] ? 0 : 1;
    }

    private static async Task<List<PuzzleResponse>> PullPuzzles(TqvGame game)
    {
        List<PuzzleResponse> all = [];
        // Pages count from 1, and only an empty one marks the end, so two filled pages take three
        // requests. A missing answer throws, since a shortened list would look like unsolved
        // puzzles.
        for (var page = 1; ; page++)
        {
            var answer = (await game.RnxApiPackage.RnxPuzzle.Get(page, null)).ResponseValue?.puzzles
                ?? throw new IOException("The game server doesn't tell the player's puzzles.");
            if (answer is [])
                return all;
            all.AddRange(answer);
        }
    }

    /// <summary>
    /// Compares ids both ways. Only complete puzzles count here, replayed ones don't. Device
    /// records without a Published date are left out, as the id is derived from it.
    /// </summary>
    private static IEnumerable<string> CompareSolved(TqvGame game, List<PuzzleResponse> puzzles)
    {
        var there = puzzles.Where(puzzle => puzzle.complete).Select(puzzle => puzzle.puzzle_id).ToArray();
        var here = PuzzleRecord.SelectPuzzlesByQualifier(game.LocalDatabaseManger.TqvDatabase)
            .Where(record => record is { IsCompleted: true, Published: not null })
            .Select(record => PuzzleId.Of(record.Published!.Value)).ToArray();
        return here.Except(there).Select(id => $"The puzzle {id} is solved on the device alone.")
            .Concat(there.Except(here).Select(id => $"The puzzle {id} is solved on the server alone."));
    }

    /// <summary>
    /// Each transaction with a coin cost needs a package named exactly like its enum member.
    /// Without a catalogue all of them are reported.
    /// </summary>
    private static IEnumerable<string> CheckPrices(TqvGame game) => Enum.GetValues<CoinTransaction>()
        .Where(kind => game.CoinManager.GetJustCoinCostOfTransaction(kind) != 0).Select(kind => $"{kind}")
        .Except(game.PackageSyncManager.Packages?.Select(package => package.package_identifier) ?? [])
        .Select(kind => $"{kind} has a price, but no package.");
}
