using Microsoft.Data.Sqlite;
using Norvo.Core.JLogger;
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.Models;

namespace Tqv.Game.Core.IO;

/// <summary>Makes a stored puzzle that can't be read whole again, from a new copy and what is left of the old one.
/// </summary>
internal static class PuzzleRepair
{
    public static bool IsNeeded(PuzzleDatabase store, PuzzleRecord stored) =>
        !stored.IsProxy && Load(store, stored, withClues: true) is null;

    /// <summary>The time stays, and that it is solved; the letters too, if the grid can be read.</summary>
    public static PuzzleController Salvage(PuzzleDatabase store, PuzzleRecord damaged, Puzzle copy)
    {
        if (Load(store, damaged, withClues: false) is { } left && left.Puzzle.EntriesCount == copy.EntriesCount)
        {
            left.Puzzle.Description = copy.Description;
            foreach (var (entry, whole) in left.Puzzle.EntriesAcrossDown.Zip(copy.EntriesAcrossDown))
                entry.Clue = whole.Clue;
            return left;
        }
        var controller = new PuzzleController();
        controller.Initialize(copy, null);
        (controller.TimerElapsed, controller.Completed) = (damaged.Elapsed, damaged.IsCompleted);
        if (controller.Completed)
            controller.EnterAllResponses();
        return controller;
    }

    /// <summary>Null when the row makes no sense. A database that fails says nothing about the row.</summary>
    private static PuzzleController? Load(PuzzleDatabase store, PuzzleRecord stored, bool withClues)
    {
        try
        {
            var controller = new PuzzleController();
            controller.Initialize(
                store.LoadPuzzle(stored.ID, assembleEntries: true, withClues, out var state, out _), state);
            return controller;
        }
        catch (Exception damage) when (damage is not SqliteException)
        {
            Log<PuzzleDatabase>.Warn("{0} can't be read: {1}", stored, damage.Message);
            return null;
        }
    }
}
