/*
 * Answers what is stored or solved for a source or a date, without loading a grid. Today turns the
 * newest real date into the stored date of one size, and the questions about today hand that on to
 * those that take a date. Records come from GetAnyPuzzleRecord, and the yes-or-no answers rest on
 * Exists. Nothing is cached here, so an answer follows the table and latestDate at the time of the
 * call.
 */
using Tqv.Game.Core.Models;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;

namespace Tqv.Game.Core.IO;

/// <summary>Dates are stored ones here, which for minis and midis are not the real ones.</summary>
public sealed partial class PuzzleDatabase
{
    public PuzzleRecord? GetTodayPuzzleRecord() => GetAnyPuzzleRecord(Today(ShowPuzzleGridType.regular));

    public PuzzleRecord? GetTodayMiniPuzzleRecord() => GetAnyPuzzleRecord(Today(ShowPuzzleGridType.mini));

    public PuzzleRecord? GetTodayMidiPuzzleRecord() => GetAnyPuzzleRecord(Today(ShowPuzzleGridType.midi));

    /// <summary>
    /// Gives the record for lists and not a Puzzle, unlike the overloads that take an id; null when
    /// nothing is stored for the date.
    /// </summary>
    public PuzzleRecord? LoadPuzzle(DateTime publishedDate) => GetAnyPuzzleRecord(publishedDate);

    /// <summary>The daily puzzle of that date, if it is here.</summary>
    public PuzzleRecord? GetAnyPuzzleRecord(DateTime date) => PuzzleRecord
        .SelectPuzzlesByQualifier(database, $"""
            WHERE source_moniker = {DailyPuzzleAgent.Moniker} AND published_date = {TimeUtils.DateString(date)}
            """)
        .FirstOrDefault();

    /// <summary>
    /// A stored row is enough, even one without a filled square.
    /// </summary>
    public bool IsPuzzleStarted(string source) => Exists($"source_moniker = {source}");

    /// <summary>
    /// One solved puzzle of the source suffices, whatever its date.
    /// </summary>
    public bool IsPuzzleCompleted(string source) =>
        Exists($"source_moniker = {source} AND completed_datetime_UTC != ''");

    public bool IsPuzzleCompleted(DateTime date) => IsPuzzleCompleted(DailyPuzzleAgent.Moniker, date);

    public bool IsPuzzleCompleted(string source, DateTime date) => Exists($"""
        source_moniker = {source} AND published_date = {TimeUtils.DateString(date)} AND completed_datetime_UTC != ''
        """);

    public bool IsTodayPuzzleCompleted() => IsPuzzleCompleted(Today(ShowPuzzleGridType.regular));

    public bool IsTodayMiniPuzzleCompleted() => IsPuzzleCompleted(Today(ShowPuzzleGridType.mini));

    public bool IsTodayMidiPuzzleCompleted() => IsPuzzleCompleted(Today(ShowPuzzleGridType.midi));

    public bool IsTodayAllPuzzlesCompleted() =>
        IsTodayPuzzleCompleted() && IsTodayMidiPuzzleCompleted() && IsTodayMiniPuzzleCompleted();

    /// <summary>Both of today's puzzles of the other sizes are solved.</summary>
    public bool IsOtherTwoTodayPuzzleCompleted(ShowPuzzleGridType gridType) => CountOthersCompleted(gridType) == 2;

    /// <summary>Only one of today's puzzles of the other sizes is solved.</summary>
    public bool IsExactlyOneMoreTodayPuzzleCompleted(ShowPuzzleGridType gridType) =>
        CountOthersCompleted(gridType) == 1;

    /// <summary>
    /// For mini, a solved regular and an unsolved midi count 1. The given size is left out, so
    /// solving it doesn't change the result.
    /// </summary>
    private int CountOthersCompleted(ShowPuzzleGridType gridType) =>
        Enum.GetValues<ShowPuzzleGridType>().Count(other => other != gridType && IsPuzzleCompleted(Today(other)));

    private DateTime Today(ShowPuzzleGridType gridType) => new DailyDate(latestDate(), gridType).Stored;

    /// <summary>
    /// The condition has to arrive as an interpolated string, because a plain one would be taken
    /// for a value and not for SQL. The selected 1 is never null, so null means that no row
    /// matched.
    /// </summary>
    private bool Exists(FormattableString condition) =>
        database.SelectScalar($"SELECT 1 FROM puzzle WHERE {condition} LIMIT 1") is not null;
}
