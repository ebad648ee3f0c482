using Microsoft.Data.Sqlite;
using Norvo.Core.JLogger;
using Norvo.Core.Tasks;
using Tqv.Core;
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.Models;
using static Tqv.Game.Core.IO.PuzzleDatabase;

namespace Tqv.Game.Managers;

/// <summary>Coins for a puzzle or its replay, charged once whatever breaks in between. From before the server is asked
/// until the player has what he paid for, a note keeps the id of the request, and each new try sends it again.
/// </summary>
public static class PuzzlePayment
{
    private static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(10);

    public enum Outcome { Paid, TooFewCoins, Refused, Unconfirmed }

    public static async Task<Outcome> Pay(TqvGame game, Puzzle puzzle, CoinTransaction kind)
    {
        var (wallet, settings) = (game.CoinManager, game.LocalDatabaseManger.SettingDatabase);
        var key = KeyOf(game.LocalDatabaseManger, puzzle);
        try
        {
            var noted = settings.LoadSetting(key)?.Split(' ') is [var name, var id] && name == $"{kind}" ? id : null;
            // With a note the coins may be gone already.
            if (noted is null && !wallet.CanAfford(kind))
                return Outcome.TooFewCoins;
            var requestId = noted ?? $"{Guid.NewGuid():N}";
            settings.SaveSetting(key, $"{kind} {requestId}");
            if (!game.LocalDatabaseManger.TqvDatabase.IsOnDisk)
                return Outcome.Unconfirmed;

            // A player who came home before his slow servers may have no session yet.
            var session = game.GameLoadingManager.GetTask(GameLoadingStep.CoinBalanceSynced);
            var patience = TaskUtil.Delay(LongestWait);
            if (!session.IsCompleted && await game.Await(Task.WhenAny(session, patience)) != session)
                return Outcome.Unconfirmed;

            var post = wallet.PostTransactionAsync(kind, wallet.CoinCostOfTransaction(kind),
                checkServerError: true, requestId, isRepeat: noted is not null);
            if (await game.Await(Task.WhenAny(post, patience)) != post)
                return Outcome.Unconfirmed;
            var result = await post;
            if (!result.isRefused)
                return result.success ? Outcome.Paid : Outcome.Unconfirmed;
            settings.DeleteSetting(key);
            return Outcome.Refused;
        }
        catch (SqliteException exception)
        {
            Log<CoinManager>.Error("The note of a payment can't be kept: {0}", exception.Message);
            return Outcome.Unconfirmed;
        }
    }

    /// <summary>The puzzle is the player's, and the note goes. For a replay it belongs into the transaction that begins
    /// the puzzle anew.</summary>
    public static void Settle(LocalDatabaseManger database, SolverPuzzleController solver) =>
        database.TqvDatabase.Transact(() =>
        {
            database.PuzzleDatabase.SetField(PuzzleColumn.payment_due, bool.FalseString, solver.puzzleID);
            database.SettingDatabase.DeleteSetting(KeyOf(database, solver.Puzzle));
        });

    /// <summary>Not by the puzzle's row, whose id changes when it is replaced or another player signs in.</summary>
    private static string KeyOf(LocalDatabaseManger database, Puzzle puzzle) =>
        $"Payment_{database.Owner}_{puzzle.Description.URN_Digest}";
}
