/*
 * Compares the back end's SQLite file with the diary by counting rows and sums for one player.
 * FindDifferences returns a sentence for each mismatch, and an empty list means that both agree.
 * ScriptedPlayer.CheckHome asks again on the same connection until the list is empty or its
 * patience ends, so a late entry is no failure by itself.
 */
using Microsoft.Data.Sqlite;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers;

namespace Tools.Road;

/// <summary>What the back end's file says of the newest player, held against his diary.</summary>
public sealed class ServerBooks : IDisposable
{
    /// <summary>
    /// Expected among the coins received, before gifts: with gifts of 50 the positive movements
    /// must add up to 300.
    /// </summary>
    private const int FirstCoins = 250;
    private const string Player = "(SELECT max(player_id) FROM player_record)";

    /// <summary>The package that gives one of a power-up, and what the stock calls it.</summary>
    public static readonly Dictionary<PowerUp, (string Package, string Item)> Stock = new()
    {
        [PowerUp.SeeWrong] = ("one_see_wrong", "powerup_see_wrong"),
        [PowerUp.LetterBlast] = ("one_letter_blast", "powerup_letter_blast"),
        [PowerUp.RevealWord] = ("one_reveal_word", "powerup_reveal_word"),
    };

    private readonly SqliteConnection file;

    public ServerBooks(Machine machine)
    {
        // Read-only, so a missing file is an error and isn't created; without pooling, Dispose
        // really closes it.
        file = new($"Data Source={Path.Combine(machine.Data, "backend", "backend.db")};Mode=ReadOnly;Pooling=False");
        file.Open();
    }

    /// <summary>
    /// A puzzle without a row counts as 0, thus as unsolved.
    /// </summary>
    public bool IsSolved(DailyDate date) =>
        Count("complete", "user_puzzles", $"puzzle_id = '{PuzzleId.Of(date.Stored)}'") == 1;

    /// <param name="shownCoins">Those in the window.</param>
    public List<string> FindDifferences(Diary diary, int? shownCoins)
    {
        List<string> differences = [];
        Expect("coins on the screen", shownCoins ?? 0, Count("coins", "player_record"));
        Expect("coins received", Count("sum(amount)", "coin_movement", "amount > 0"), FirstCoins + diary.GiftCoins);
        Expect("solved puzzles on the server", Count("count(*)", "user_puzzles", "complete"),
            diary.Pages.Count(static page => page.IsSolved));
        // The totals can agree while the wrong puzzles are marked, so each page is compared too.
        foreach (var page in diary.Pages.Where(page => page.IsSolved != IsSolved(page.Date)))
            differences.Add($"The server is wrong about whether the puzzle of {page.Date} is solved.");

        var purchases = diary.Pages.SelectMany(static page => page.Purchases).ToLookup(static each => each.Kind);
        foreach (var kind in Enum.GetValues<CoinTransaction>())
        {
            // A power-up that was given is used up without a coin movement, so what is gone from
            // the stock counts as paid: 3 given with 1 left add 2.
            var paid = Count("count(*)", "coin_movement", $"amount < 0 AND package = '{kind}'") + diary.Given
                .Where(given => given.Key.Kind == kind)
                .Sum(given => given.Value - Count("uses", "item", $"name = '{Stock[given.Key].Item}'"));
            // Payment may lie anywhere from owed to received. With 3 received and 2 owed, 2 or 3
            // payments pass, while 1 or 4 are reported.
            var owed = purchases[kind].Count(static each => each is { IsReceived: true, IsOwed: true });
            var received = purchases[kind].Count(static each => each.IsReceived);
            if (paid < owed || paid > received)
                differences.Add($"{kind} was received {received} times, owed {owed} times and paid {paid} times.");
        }
        return differences;

        void Expect(string what, int found, int expected)
        {
            if (found != expected)
                differences.Add($"There are {found} {what}, not {expected}.");
        }
    }

    public void Dispose() => file.Dispose();

    private int Count(string what, string table, string condition = "true")
    {
        using var query = file.CreateCommand();
        query.CommandText = $"SELECT {what} FROM {table} WHERE player_id = {Player} AND {condition}";
        // Only the first column of the first row is read. No row, or the NULL that sum gives over
        // no rows, becomes 0.
        return query.ExecuteScalar() is long count ? (int)count : 0;
    }
}
