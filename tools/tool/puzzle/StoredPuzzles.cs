/*
 * Gets a puzzle from the running game and makes it playable. Open for a date first calls Acquire,
 * which downloads only what is not stored, and then loads the row by its id. The other Open needs
 * no game, only a database, an agent and settings, and both give a controller that carries its row
 * id.
 */
using Tqv.Core;
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.IO;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers;
using static Tqv.Core.PuzzleManager;

namespace Tools.Puzzles;

/// <summary>Opens puzzles as the board does.</summary>
public static class StoredPuzzles
{
    /// <summary>Fetches the puzzle unless it is here, and answers the id of its row.</summary>
    public static async Task<int> Acquire(this TqvGame game, DailyDate date)
    {
        // A proxy row holds a place without being the puzzle itself, so it leads to a download
        // too.
        if (game.LocalDatabaseManger.PuzzleDatabase.GetAnyPuzzleRecord(date.Stored) is { IsProxy: false } stored)
            return stored.ID;
        var agent = game.PuzzleManager.DailyPuzzleAgent;
        return await game.PuzzleManager.SinglePuzzleDownloader.Acquire(
                new DatePuzzleToken(agent, date.Stored), GetOrigin(agent, date))
            ?? throw new FileNotFoundException($"The puzzle of {date} can't be fetched.");
    }

    public static async Task<SolverPuzzleController> Open(this TqvGame game, DailyDate date) => Open(
        await game.Acquire(date), game.LocalDatabaseManger, game.PuzzleManager.DailyPuzzleAgent, game.User.Settings);

    public static SolverPuzzleController Open(
        int id, LocalDatabaseManger database, DailyPuzzleAgent agent, UserSettings settings)
    {
        // The saved state comes out beside the puzzle and has to go into Initialize with it, or
        // the player's progress would not be on the board.
        var puzzle = database.PuzzleDatabase.LoadPuzzle(id, out var state);
        var date = DailyDate.FromStored(puzzle.Description.Published!.Value);
        // The latest date goes in as a function and is read when the solver asks, so it may change
        // while the puzzle is open.
        var solver = new SolverPuzzleController(
            null, settings, GetOrigin(agent, date), date.Size, () => agent.LatestDateAvailable)
        {
            puzzleID = id,
        };
        solver.Initialize(puzzle, state);
        return solver;
    }

    /// <summary>
    /// Only the calendar day is compared, so the size makes no difference.
    /// </summary>
    private static ShowPuzzleOrigin GetOrigin(DailyPuzzleAgent agent, DailyDate date) =>
        date.Real == agent.LatestDateAvailable ? ShowPuzzleOrigin.today : ShowPuzzleOrigin.archives;
}
