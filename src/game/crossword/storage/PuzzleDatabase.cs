/*
 * Stores puzzles, saves their progress and marks them as solved, reset or deleted. Create writes a
 * whole row and its clues, while Save rewrites only the columns from GetProgress, so title, hints
 * and purchase outlive a save. Work of several statements runs in database.Transact; a nested call
 * joins the outer transaction, which lets these methods call one another and still succeed or fail
 * as one. Times are text, and an empty one means that the event hasn't happened.
 */
using Norvo.Core.Util;
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.Models;
using Tqv.SQLite;
using Tqv.Utility;

namespace Tqv.Game.Core.IO;

/// <summary>The player's puzzles, with all that was done to them.</summary>
/// <param name="latestDate">Tells the real date of the newest daily puzzles.</param>
public sealed partial class PuzzleDatabase(TqvDatabase database, Func<DateTime> latestDate) : IPuzzleLoader
{
    private static string Now => TimeUtils.DateTimeString(TimeUtil.CurrentDateTime());

    /// <summary>
    /// These persistors carry neither state nor history, so Create starts them with a blank state,
    /// acquired now and neither saved nor completed.
    /// </summary>
    public List<int> CreatePuzzles(IEnumerable<Puzzle> puzzles) =>
        CreatePuzzles(puzzles.Select(puzzle => new PuzzlePersistor(puzzle)));

    /// <summary>Stores new puzzles, all or none.</summary>
    /// <returns>Their ids.</returns>
    public List<int> CreatePuzzles(IEnumerable<PuzzlePersistor> persistors) =>
        database.Transact(() => persistors.Select(Create).ToList());

    /// <summary>Stores placeholders, all or none. Each takes the place of what is stored of the same puzzle.</summary>
    /// <returns>Their ids.</returns>
    public List<int> CreatePuzzleProxies(IEnumerable<PuzzleProxy> proxies) => database.Transact(() => proxies
        .Select(proxy =>
        {
            var row = new Dictionary<PuzzleColumn, object?>();
            proxy.SetParameters(row);
            // REPLACE deletes the row that conflicts on a unique key and inserts a new one, so
            // columns that the proxy doesn't fill get the table's defaults and not their former
            // values.
            return Insert($"REPLACE", row);
        })
        .ToList());

    public void SavePuzzle(int id, Puzzle puzzle, PuzzleControllerState controllerState) =>
        SavePuzzle(id, new PuzzlePersistor(puzzle, controllerState));

    public void SavePuzzle(int id, PuzzlePersistor persistor) =>
        SavePuzzles(new Dictionary<int, PuzzlePersistor> { [id] = persistor });

    /// <summary>Stores the progress of puzzles, all or none.</summary>
    /// <exception cref="ArgumentException">One of them isn't there, or comes without its state.</exception>
    public void SavePuzzles(IReadOnlyDictionary<int, PuzzlePersistor> persistors) => database.Transact(() =>
    {
        // An exception for one puzzle leaves the transaction uncommitted, which also undoes the
        // saves before it.
        foreach (var (id, persistor) in persistors)
            Save(id, persistor);
    });

    /// <summary>
    /// Only whether the text is empty decides if a puzzle counts as solved. An id without a row
    /// changes nothing and raises no error.
    /// </summary>
    public void CompletePuzzle(int id, bool completed) =>
        SetField(PuzzleColumn.completed_datetime_UTC, completed ? Now : "", id);

    /// <summary>Stores the solved grid and the time of its completion, both or neither.</summary>
    public void CompletePuzzle(int id, PuzzlePersistor persistor) =>
        SaveAfter(() => CompletePuzzle(id, completed: true), id, persistor);

    /// <summary>Makes a solved puzzle one that is yet to be solved; grid, time and selection stay.</summary>
    public void ResetPuzzle(int id) => database.Transact(() =>
    {
        CompletePuzzle(id, completed: false);
        ResetStatistic(PuzzleColumn.hint_reveal_word, id);
        ResetStatistic(PuzzleColumn.hint_letter_blast, id);
        ResetStatistic(PuzzleColumn.timer_elapsed_previous, id);
    });

    /// <summary>Resets a puzzle and stores its cleared grid, both or neither.</summary>
    public void ResetPuzzle(int id, PuzzlePersistor persistor) => SaveAfter(() => ResetPuzzle(id), id, persistor);

    public void DeletePuzzle(int id) => DeletePuzzles([id]);

    public void DeletePuzzles(IEnumerable<int> ids) => database.Transact(() =>
    {
        foreach (var id in ids)
        {
            // Clues and memberships are deleted by name here, so a new table that refers to
            // puzzles needs its own line. The groups themselves stay, even when they become empty.
            database.Write($"DELETE FROM puzzle WHERE id = {id}");
            database.Write($"DELETE FROM puzzle_clue WHERE puzzle_id = {id}");
            database.Write($"DELETE FROM puzzle_group_member WHERE puzzle_id = {id}");
        }
    });

    /// <summary>
    /// The database does the adding, so no value has to be read first. It suits columns that hold
    /// numbers.
    /// </summary>
    public void IncrementStatistic(PuzzleColumn column, int id) =>
        database.Write($"UPDATE puzzle SET {column} = {column} + 1 WHERE id = {id}");

    public void ResetStatistic(PuzzleColumn column, int id) =>
        database.Write($"UPDATE puzzle SET {column} = 0 WHERE id = {id}");

    public void SetField(PuzzleColumn column, string value, int id) =>
        database.Write($"UPDATE puzzle SET {column} = {value} WHERE id = {id}");

    /// <summary>
    /// Changes all rows that match, not just the first.
    /// </summary>
    public void SetField(PuzzleColumn column, string value, PuzzleColumn whereColumn, string whereValue) =>
        database.Write($"UPDATE puzzle SET {column} = {value} WHERE {whereColumn} = {whereValue}");

    /// <summary>A column of the first puzzle with that value; false when there is none.</summary>
    public bool GetField(PuzzleColumn column, string value, PuzzleColumn whereColumn) => StringUtil.ParseBool(
        database.SelectScalar($"SELECT {column} FROM puzzle WHERE {whereColumn} = {value}") as string, false);

    /// <summary>
    /// The id goes in as text, and the match relies on SQLite converting it for an integer column,
    /// so that "7" finds 7.
    /// </summary>
    public bool GetAlmostThereShown(int id) =>
        GetField(PuzzleColumn.almost_there_shown, StringUtil.ToStringInvariant(id), PuzzleColumn.id);

    /// <summary>
    /// GetField parses text, so the flag is stored as the word and not as a number.
    /// </summary>
    public void SetAlmostThereShown(int id) => SetField(PuzzleColumn.almost_there_shown, "True", id);

    private int Create(PuzzlePersistor persistor)
    {
        var puzzle = persistor.Puzzle;
        // The progress columns come first, and the ones below, which no save touches again, are
        // added to the same row.
        var row = GetProgress(
            puzzle, persistor.PuzzleControllerState ?? new(),
            persistor.PuzzleHistory ?? PuzzleHistory.FromUtc(acquired: Now, saved: "", completed: ""));
        row[PuzzleColumn.source_moniker] = puzzle.Description.SourceMoniker;
        // A missing date is stored as empty text, which ReadDescription turns back into null.
        row[PuzzleColumn.published_date] =
            puzzle.Description.Published is { } date ? TimeUtils.DateString(date) : "";
        row[PuzzleColumn.title] = puzzle.Description.Title;
        row[PuzzleColumn.author] = puzzle.Description.Author;
        row[PuzzleColumn.copyright] = puzzle.Description.Copyright;
        row[PuzzleColumn.notepad] = puzzle.Description.Notes;
        row[PuzzleColumn.urn_digest] = puzzle.Description.URN_Digest;
        row[PuzzleColumn.grid_width] = puzzle.Width;
        row[PuzzleColumn.grid_height] = puzzle.Height;
        row[PuzzleColumn.grid_count_white] = puzzle.WhiteCellCount;
        // The row goes in before the clues because they need its id.
        var id = Insert($"INSERT", row);
        // Direction and number are what LoadClues sorts by to get back the order of
        // EntriesAcrossDown, so both must be written just as the entry has them.
        foreach (var entry in puzzle.EntriesAcrossDown)
            database.Write($"""
                INSERT INTO puzzle_clue (puzzle_id, ordinal, direction, clue)
                VALUES ({id}, {entry.ClueNumber}, {(int)entry.Direction}, {entry.Clue})
                """);
        return id;
    }

    /// <summary>
    /// A dictionary lists its keys and its values in the same order, which keeps each value under
    /// its own column. The verb is an interpolated string so that it becomes part of the statement
    /// and not a value.
    /// </summary>
    private int Insert(FormattableString verb, Dictionary<PuzzleColumn, object?> row) => Convert.ToInt32(
        database.SelectScalar($"{verb} INTO puzzle ({row.Keys}) VALUES ({row.Values}) RETURNING id"));

    /// <summary>
    /// The order matters. When a puzzle is completed, the change first writes the completion time;
    /// clearing the history then makes Save read the times back from the row. With its old history
    /// the persistor would overwrite the new time with the earlier one, and a reset would be undone
    /// in the same way.
    /// </summary>
    private void SaveAfter(Action change, int id, PuzzlePersistor persistor) => database.Transact(() =>
    {
        change();
        persistor.PuzzleHistory = null;
        SavePuzzle(id, persistor);
    });

    private void Save(int id, PuzzlePersistor persistor)
    {
        // Unlike Create, this doesn't fall back to a blank state, which would overwrite the stored
        // timer and selection.
        var state = persistor.PuzzleControllerState
            ?? throw new ArgumentException("A puzzle is saved with its state only.");
        // A history that is already there is written as it stands, its saved time included. One
        // that is loaded stays in the persistor for the caller to read.
        persistor.PuzzleHistory ??= LoadTimes(id);
        var row = GetProgress(persistor.Puzzle, state, persistor.PuzzleHistory);
        // The cast keeps key and value apart, so that the key can serve as a column name and the
        // value as a parameter.
        var assignments = row.Select(each => (FormattableString)$"{each.Key} = {each.Value}");
        // No changed row means that the id is unknown. LoadTimes notices that earlier, but it is
        // skipped when the persistor brings its own history.
        if (database.Write($"UPDATE puzzle SET {assignments} WHERE id = {id}") == 0)
            throw NoPuzzle(id);
    }

    /// <summary>The times of a puzzle that is being saved now.</summary>
    private PuzzleHistory LoadTimes(int id)
    {
        // The saved time is the present one and not the stored one, as this save is about to
        // replace it.
        var times = database.Read(
            $"SELECT acquired_datetime_UTC, completed_datetime_UTC FROM puzzle WHERE id = {id}",
            row => PuzzleHistory.FromUtc(row.GetString(0), Now, row.GetString(1)));
        return times is [var history] ? history : throw NoPuzzle(id);
    }

    private static ArgumentException NoPuzzle(int id) => new($"Puzzle does not exist: {id}");

    /// <summary>The part of a row that changes as the puzzle is played.</summary>
    private static Dictionary<PuzzleColumn, object?> GetProgress(
        Puzzle puzzle, PuzzleControllerState state, PuzzleHistory history)
    {
        var grid = puzzle.PackGrid();
        // PuzzleRecord adds the three counts and divides them by the white squares: 40 correct, 5
        // incorrect and 5 revealed of 200 give 0.25.
        puzzle.GetFilledCellCount(out var correct, out var incorrect, out var revealed);
        // Without a selection the first entry's address is stored, because LoadPuzzle parses this
        // column and needs an address in it.
        return new()
        {
            [PuzzleColumn.acquired_datetime_UTC] = history.GetUtcString(PuzzleHistoryEvent.Acquired),
            [PuzzleColumn.saved_datetime_UTC] = history.GetUtcString(PuzzleHistoryEvent.Saved),
            [PuzzleColumn.completed_datetime_UTC] = history.GetUtcString(PuzzleHistoryEvent.Completed),
            [PuzzleColumn.grid_count_filled_correct] = correct,
            [PuzzleColumn.grid_count_filled_incorrect] = incorrect,
            [PuzzleColumn.grid_count_filled_revealed] = revealed,
            [PuzzleColumn.grid_selection] = (state.Selection ?? puzzle.GetFirstEntry().GridAddress).ToString(),
            [PuzzleColumn.timer_elapsed] = state.TimerElapsed,
            [PuzzleColumn.grid_data_size] = grid.Length,
            [PuzzleColumn.grid_data] = grid,
            [PuzzleColumn.can_auto_check] = state.CanAutoCheck,
        };
    }
}
