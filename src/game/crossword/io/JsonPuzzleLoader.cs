/*
 * Turns a JSON document into a playable puzzle, checking each field as it is read. Setting Data or
 * Json parses the document, which must happen before LoadPuzzle. LoadPuzzle then reads the
 * description, lets a derived class complete it, builds the grid, and hands clues to the entries
 * that the puzzle found in it. The Read methods look up dotted paths through TryFind and throw
 * through Refuse, so a fault stops the load before any puzzle is returned.
 */
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.Models;
using Tqv.Utility;
using JsonTree = Norvo.Core.JsonUtil.Json;

namespace Tqv.Game.Core.IO;

/// <summary>Builds puzzles from JSON documents. A document that can't be played is refused with a
/// <see cref="FormatException"/> that names the faulty field.</summary>
public class JsonPuzzleLoader(string sourceMoniker) : IPuzzleLoader
{
    private const int MaxSide = 21;
    private const char Black = '.';

    private object? document;

    public string SourceMoniker => sourceMoniker;

    public byte[] Data
    {
        set => document = JsonTree.Deserialize(new StreamReader(new MemoryStream(value)));
    }

    public string Json
    {
        set => document = JsonTree.Deserialize(value);
    }

    /// <summary>Daily puzzles are named after their weekday, unless this is true.</summary>
    public virtual bool MaintainOriginalTitle => false;

    public Puzzle LoadPuzzle(int puzzleId)
    {
        if (document is null)
            throw new FormatException("This puzzle can't be used: it is no JSON document.");
        var description = ReadDescription();
        // Runs after the reading, so what a derived class sets here replaces the document's
        // values. The title has already been chosen by then, from the document's own date.
        CompleteDescription(description);
        var puzzle = new Puzzle(description, ReadGrid());
        if (puzzle.EntriesCount == 0)
            throw Refuse("puzzle.grid.cells", "holds no word");
        AssignClues(puzzle.AcrossEntries, "puzzle.clues.across");
        AssignClues(puzzle.DownEntries, "puzzle.clues.down");
        return puzzle;
    }

    public Puzzle LoadPuzzle(int puzzleId, out PuzzleControllerState? controllerState)
    {
        controllerState = null;
        return LoadPuzzle(puzzleId);
    }

    /// <summary>Adds what the document doesn't say.</summary>
    protected virtual void CompleteDescription(PuzzleDescription description) { }

    private PuzzleDescription ReadDescription()
    {
        var published = ReadDate("puzzle.metadata.published_date");
        // The author's key must exist, but its value may be null, which ReadText turns into an
        // empty text.
        if (!TryFind("puzzle.metadata.author", out _))
            throw Refuse("puzzle.metadata.author", "is missing");
        return new PuzzleDescription
        {
            SourceMoniker = sourceMoniker,
            Published = published,
            Title = sourceMoniker == DailyPuzzleAgent.Moniker && !MaintainOriginalTitle && published is { } date
                ? DailyPuzzleAgent.GetPuzzlePersistenceName(date.DayOfWeek)
                : ReadText("puzzle.metadata.title"),
            Author = ReadText("puzzle.metadata.author"),
        };
    }

    private GridCell?[,] ReadGrid()
    {
        var width = ReadSide("puzzle.grid.width");
        var height = ReadSide("puzzle.grid.height");
        var cells = ReadText("puzzle.grid.cells");
        // Only too few squares are refused; characters beyond width times height are never looked
        // at.
        if (cells.Length < width * height)
            throw Refuse("puzzle.grid.cells", $"holds {cells.Length} squares instead of {width * height}");
        // Circled squares are given by their index in the cell text, counted from 0 row by row.
        HashSet<long> circled = [.. ReadList<long>("puzzle.grid.circled")];

        var grid = new GridCell?[height, width];
        for (var i = 0; i < grid.Length; i++)
        {
            // Squares run row by row: with a width of 5, index 7 is row 1, column 2. Black squares
            // stay null in the grid.
            var (row, column) = Math.DivRem(i, width);
            if (cells[i] != Black)
                grid[row, column] = char.IsAsciiLetterUpper(cells[i])
                    ? new GridCell(row, column, cells[i], null, circled.Contains(i))
                    : throw Refuse("puzzle.grid.cells", $"holds \"{cells[i]}\", but only A to Z and \".\" are allowed");
        }
        return grid;
    }

    /// <summary>
    /// Clues are matched by position, so their order must be that of the entries. Too few are
    /// refused; surplus ones are dropped, because Zip stops at the shorter list.
    /// </summary>
    private void AssignClues(IReadOnlyCollection<GridEntry> entries, string path)
    {
        var clues = ReadList<string>(path);
        if (clues.Count < entries.Count)
            throw Refuse(path, $"holds {clues.Count} clues instead of {entries.Count}");
        foreach (var (entry, clue) in entries.Zip(clues))
            entry.Clue = clue;
    }

    /// <summary>Null and what is missing are empty.</summary>
    private string ReadText(string path) => !TryFind(path, out var value) || value is null ? ""
        : value as string ?? throw Refuse(path, "is no text");

    private DateTime? ReadDate(string path)
    {
        var text = ReadText(path);
        try
        {
            // An empty or missing date is null and no fault; only a text that can't be parsed is
            // refused.
            return text == "" ? null : TimeUtils.Parse(text);
        }
        catch (Exception e) when (e is ArgumentException or FormatException)
        {
            throw Refuse(path, $"is no date: {text}");
        }
    }

    /// <summary>
    /// The number must arrive as a long, so a text or a fraction is refused. The limit of 21 also
    /// keeps the product of both sides small, at most 441.
    /// </summary>
    private int ReadSide(string path) => TryFind(path, out var value) && value is long and >= 1 and <= MaxSide
        ? (int)(long)value
        : throw Refuse(path, $"is no number from 1 to {MaxSide}");

    /// <summary>Empty if it is missing.</summary>
    private List<T> ReadList<T>(string path)
    {
        if (!TryFind(path, out var value))
            return [];
        // One item of another type refuses the whole list, and so does a null among the clues,
        // since null is no string.
        return value is List<object?> items && items.TrueForAll(item => item is T)
            ? [.. items.Cast<T>()]
            : throw Refuse(path, "is no list of the right kind");
    }

    /// <summary>
    /// Walks down one object per name. A key that holds null counts as found, and after a false
    /// result the value is not meant for use, as it may be left from a step on the way.
    /// </summary>
    private bool TryFind(string path, out object? value)
    {
        value = document;
        foreach (var name in path.Split('.'))
            if (value is not Dictionary<string, object?> members || !members.TryGetValue(name, out value))
                return false;
        return true;
    }

    private static FormatException Refuse(string path, string fault) =>
        new($"This puzzle can't be used: {path} {fault}.");
}
