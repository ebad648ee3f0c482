/*
 * Rebuilds a playable puzzle from its row in puzzle and its rows in puzzle_clue. The shorter
 * overloads of LoadPuzzle lead to the longest, which reads description, state, times and grid in
 * one query and then, on request, puts the clues into the puzzle's entries. ReadDescription and
 * ReadState pick their values by position, so a change to the order of that query's columns must
 * be made in them too.
 */
using Microsoft.Data.Sqlite;
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.Models;
using Tqv.Utility;

namespace Tqv.Game.Core.IO;

public sealed partial class PuzzleDatabase
{
    public Puzzle LoadPuzzle(int id) => LoadPuzzle(id, out _);

    public Puzzle LoadPuzzle(int id, out PuzzleControllerState controllerState) =>
        LoadPuzzle(id, out controllerState, out _);

    public Puzzle LoadPuzzle(int id, out PuzzleControllerState controllerState, out PuzzleHistory history) =>
        LoadPuzzle(id, assembleEntries: true, loadClues: true, out controllerState, out history);

    /// <exception cref="ArgumentException">There is no such puzzle.</exception>
    /// <exception cref="FormatException">It is a placeholder: see <see cref="PuzzleRecord.IsProxy"/>.</exception>
    public Puzzle LoadPuzzle(
        int id, bool assembleEntries, bool loadClues, out PuzzleControllerState controllerState,
        out PuzzleHistory history)
    {
        var stored = database.Read(
            $"""
            SELECT source_moniker, published_date, title, author, copyright, notepad, acquired_datetime_UTC,
                saved_datetime_UTC, completed_datetime_UTC, grid_selection, timer_elapsed, can_auto_check, grid_data
            FROM puzzle WHERE id = {id}
            """,
            row => (
                State: ReadState(row),
                History: PuzzleHistory.FromUtc(row.GetString(6), row.GetString(7), row.GetString(8)),
                Puzzle: new Puzzle(
                    ReadDescription(row), Puzzle.UnpackGrid(row.GetFieldValue<byte[]>(12)), assembleEntries)));
        // The pattern matches a list of exactly one row, so an unknown id, which gives none, ends
        // here.
        if (stored is not [var (state, times, puzzle)])
            throw NoPuzzle(id);
        if (loadClues)
            LoadClues(id, puzzle);
        (controllerState, history) = (state, times);
        return puzzle;
    }

    private static PuzzleDescription ReadDescription(SqliteDataReader row)
    {
        var source = row.GetString(0);
        // Kept as text because the URN is made from the stored form of the date, while Published
        // needs it parsed, or null when it is empty.
        var published = row.GetString(1);
        return new()
        {
            SourceMoniker = source,
            Published = published == "" ? null : TimeUtils.Parse(published),
            Title = row.GetString(2),
            Author = row.GetString(3),
            Copyright = row.GetString(4),
            Notes = row.GetString(5),
            URN = PuzzleDescription.GetPuzzleURN(source, published),
        };
    }

    private static PuzzleControllerState ReadState(SqliteDataReader row)
    {
        var state = new PuzzleControllerState
        {
            Completed = row.GetString(8) != "",
            Selection = GridVector.Parse(row.GetString(9)),
            TimerElapsed = row.GetInt32(10),
        };
        // Empty text leaves CanAutoCheck as the new state has it, since bool.Parse would throw on
        // it.
        if (row.GetString(11) is not "" and var canAutoCheck)
            state.CanAutoCheck = bool.Parse(canAutoCheck);
        return state;
    }

    private void LoadClues(int id, Puzzle puzzle)
    {
        // Clues are paired with entries by place alone, so this order must be that of
        // EntriesAcrossDown.
        var clues = database.Read(
            $"SELECT id, clue FROM puzzle_clue WHERE puzzle_id = {id} ORDER BY direction, ordinal",
            row => (ID: row.GetInt32(0), Text: row.GetString(1)));
        // Zip stops silently at the shorter side, which would leave the last entries without
        // clues. Surplus clues pass: with 70 entries and 72 clues, the last 2 are dropped.
        if (clues.Count < puzzle.EntriesCount)
            throw new InvalidDataException($"Puzzle {id} lacks some of its clues.");
        foreach (var (entry, clue) in puzzle.EntriesAcrossDown.Zip(clues))
            (entry.ClueID, entry.Clue) = clue;
    }
}
