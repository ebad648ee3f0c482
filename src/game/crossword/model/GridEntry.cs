using System.Drawing;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Tqv.Game.Core.Models;

/// <summary>Which of two clues names the other.</summary>
[Flags]
public enum ClueReferenceDirection
{
    None = 0,
    Forward = 1,
    Backward = 2,
    Bidirectional = Forward | Backward,
}

/// <summary>An Across or Down word. Its cells are those from its origin to the next black square.</summary>
public sealed partial class GridEntry(Point origin, GridDirection direction, int clueNumber) : IComparable<GridEntry>
{
    private const string AcrossSuffix = "a. ";
    private const string DownSuffix = "d. ";

    private SortedDictionary<GridEntry, ClueReferenceDirection>? directReferences;

    public GridVector GridAddress { get; } = new(origin, direction);

    public ClueVector ClueAddress { get; } = new(clueNumber, direction);

    public Point Origin => GridAddress.Origin;

    public GridDirection Direction => GridAddress.Direction;

    public int ClueNumber => ClueAddress.Ordinal;

    public string Clue { get; set; } = "";

    /// <summary>The clue's row in the player's database, or 0.</summary>
    public int ClueID { get; set; }

    /// <summary>In reading order.</summary>
    public GridCell[] Cells { get; private set; } = [];

    public int Length => Cells.Length;

    /// <summary>The clue itself tells the lengths of its words, such as (3,4).</summary>
    public bool HasExplicitEnumeration => EnumerationPattern().IsMatch(Clue);

    public bool IsCompleted => !Array.Exists(Cells, GridCell.CellIsEmpty);

    /// <summary>More than half of the filled squares are checked.</summary>
    public bool IsChecked => Puzzle.AreMostlyChecked(Cells);

    public bool IsCorrect => Array.TrueForAll(Cells, cell => cell.IsCorrect);

    public bool NeedsResponse => Array.Exists(Cells, GridCell.CellNeedsResponse);

    /// <summary>A letter for each square, also where several belong.</summary>
    public string Solution => field ??= string.Concat(Cells.Select(cell => cell.Solution));

    /// <summary>The entries that this one's clue names or that name it; null until one is added.</summary>
    public IReadOnlyDictionary<GridEntry, ClueReferenceDirection>? DirectReferences => directReferences;

    public int DirectReferenceCount => directReferences?.Count ?? 0;

    /// <summary>All entries to which references lead, over others too, in the order in which one meets them.</summary>
    public List<GridEntry> ReachableReferences
    {
        get
        {
            var reached = new List<GridEntry>();
            Follow(this);
            return reached;

            void Follow(GridEntry entry)
            {
                foreach (var next in entry.directReferences?.Keys ?? Enumerable.Empty<GridEntry>())
                {
                    if (next.Equals(this) || reached.Contains(next))
                        continue;
                    reached.Add(next);
                    Follow(next);
                }
            }
        }
    }

    public int ReachableReferenceCount => ReachableReferences.Count;

    public string ClueNumberSuffix => Direction == GridDirection.Across ? AcrossSuffix : DownSuffix;

    public string ClueNumberString => field ??= FormatClueNumber();

    internal NavigationOrder<GridVector> Vectors =>
        field ??= new(Cells.Select(cell => new GridVector(cell.Location, Direction)));

    public static bool EntryIsCompleted(GridEntry entry) => entry.IsCompleted;

    public static bool EntryIsIncomplete(GridEntry entry) => !entry.IsCompleted;

    public static bool EntryNeedsResponse(GridEntry entry) => entry.NeedsResponse;

    public static bool ContainsCell(GridEntry? entry, GridCell? cell) =>
        entry is not null && cell is not null && entry.IndexOf(cell) >= 0;

    public string FormatClueNumber() => ClueNumber.ToString(CultureInfo.InvariantCulture) + ClueNumberSuffix;

    public GridCell? FindCell(Predicate<GridCell>? predicate) =>
        predicate is null ? null : Array.Find(Cells, predicate);

    public int IndexOf(GridCell cell) => Array.FindIndex(Cells, each => ReferenceEquals(each, cell));

    /// <summary>The nearest other square of the entry that satisfies the predicate; past the end it goes on at the
    /// beginning.</summary>
    public GridVector? GetSequenceVector(GridVector currentVector, SequenceDirection navigationDirection,
        Predicate<GridVector>? predicate) => Vectors.Find(currentVector, navigationDirection, predicate);

    /// <summary>The clues that a clue names, such as "See 17- and 23-Across"; null when it speaks of neither
    /// direction.</summary>
    public static ClueVector[]? ParseClueReferences(string clue)
    {
        var directions = DirectionPattern().Matches(clue);
        if (directions.Count == 0)
            return null;

        var references = new List<ClueVector>();
        foreach (Match number in ClueNumberPattern().Matches(clue))
        {
            var direction = directions.FirstOrDefault(each => each.Index > number.Index)?.Groups[1].Value;
            if (direction is not null && int.TryParse(number.Groups[1].ValueSpan, out var ordinal))
                references.Add(new ClueVector(ordinal, Enum.Parse<GridDirection>(direction, ignoreCase: true)));
        }
        return [.. references];
    }

    public override string ToString() => ToString(true);

    /// <summary>The clue with its number and, if asked for, the number of squares.</summary>
    public string ToString(bool includeImplicitEnumeration) =>
        ClueNumberString + Clue + (includeImplicitEnumeration ? $" ({Length})" : "");

    /// <summary>Equal entries have the same number and direction.</summary>
    public override bool Equals(object? obj) => obj is GridEntry other && other.GetHashCode() == GetHashCode();

    public override int GetHashCode() => ClueAddress.GetHashCode();

    public int CompareTo(GridEntry? other) => ClueAddress.CompareTo(other?.ClueAddress);

    internal void AssignCells(Puzzle puzzle)
    {
        var step = Direction switch
        {
            GridDirection.Across => new Size(1, 0),
            GridDirection.Down => new Size(0, 1),
            _ => throw new InvalidGridDirectionException(Direction),
        };
        var cells = new List<GridCell>();
        for (var at = Origin; puzzle.FindCell(at) is { } cell; at += step)
        {
            cell.AssignEntry(this);
            cells.Add(cell);
        }
        Cells = [.. cells];
    }

    internal void AddReference(GridEntry entry, ClueReferenceDirection direction)
    {
        if (entry.Equals(this))
            return;
        directReferences ??= [];
        directReferences[entry] = directReferences.GetValueOrDefault(entry) | direction;
    }

    [GeneratedRegex(@"\([^A-Za-z()]+\)\z")]
    private static partial Regex EnumerationPattern();

    [GeneratedRegex("-(Across|Down)", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex DirectionPattern();

    [GeneratedRegex("([0-9]+)-")]
    private static partial Regex ClueNumberPattern();
}
