namespace Tqv.Game.Core.Models;

/// <summary>In which order one goes through entries and their squares.</summary>
public enum SequenceNavigationStyle
{
    None = 0,

    /// <summary>All Across entries, then all Down entries.</summary>
    Bidirectional = 1,

    /// <summary>Only those of the direction in which one is.</summary>
    Unidirectional = 2,

    /// <summary>By clue number, Across before Down.</summary>
    Interleaved = 3,
}

public sealed partial class Puzzle
{
    private readonly EntryOrder across;
    private readonly EntryOrder down;
    private readonly EntryOrder acrossDown;
    private readonly EntryOrder interleaved;

    /// <summary>By clue number.</summary>
    public IReadOnlyCollection<GridEntry> AcrossEntries => across.Entries;

    public int AcrossEntriesCount => across.Entries.Count;

    /// <summary>By clue number.</summary>
    public IReadOnlyCollection<GridEntry> DownEntries => down.Entries;

    public int DownEntriesCount => down.Entries.Count;

    /// <summary>By clue number, Across before Down.</summary>
    public IReadOnlyCollection<GridEntry> InterleavedEntries => interleaved.Entries;

    public IReadOnlyCollection<GridEntry> EntriesAcrossDown => acrossDown.Entries;

    public int EntriesCount => interleaved.Entries.Count;

    private NavigationOrder<GridCell> CellsLeftToRight => field ??= new(allCells);

    private NavigationOrder<GridCell> CellsTopToBottom => field ??= new(allCells.OrderBy(cell => cell.Column));

    private Dictionary<ClueVector, GridEntry> EntriesByClue =>
        field ??= interleaved.Entries.ToDictionary(entry => entry.ClueAddress);

    /// <summary>The search behind all navigation: the nearest later item that satisfies the predicate. After the last
    /// one it goes on with the first; the item at which it starts is never the answer.</summary>
    public static T? GetNextListItem<T>(LinkedListNode<T>? startNode, Predicate<T>? predicate) =>
        Search(startNode, node => node.Next ?? node.List!.First!, predicate);

    public static T? GetPreviousListItem<T>(LinkedListNode<T>? startNode, Predicate<T>? predicate) =>
        Search(startNode, node => node.Previous ?? node.List!.Last!, predicate);

    /// <summary>The entry of that direction through the square, if there is one.</summary>
    public GridEntry? GetEntry(GridVector? gridAddress) =>
        gridAddress is null ? null : FindCell(gridAddress.Origin)?.GetEntry(gridAddress.Direction);

    public GridEntry? GetEntry(ClueVector clueAddress) => EntriesByClue.GetValueOrDefault(clueAddress);

    public GridEntry GetFirstEntry() => interleaved.Entries.First();

    public GridEntry GetLastEntry() => interleaved.Entries.Last();

    public GridEntry? GetNextEntry(GridEntry currentEntry, SequenceNavigationStyle navigationStyle,
        Predicate<GridEntry>? predicate) =>
        GetSequenceEntry(currentEntry, SequenceDirection.Next, navigationStyle, predicate);

    public GridEntry? GetPreviousEntry(GridEntry currentEntry, SequenceNavigationStyle navigationStyle,
        Predicate<GridEntry>? predicate) =>
        GetSequenceEntry(currentEntry, SequenceDirection.Previous, navigationStyle, predicate);

    public GridEntry? GetSequenceEntry(GridEntry currentEntry, SequenceDirection navigationDirection,
        SequenceNavigationStyle navigationStyle, Predicate<GridEntry>? predicate) =>
        GetOrder(navigationStyle, currentEntry.Direction)?.Entries.Find(currentEntry, navigationDirection, predicate);

    public GridVector? GetNextVector(GridVector currentVector, SequenceNavigationStyle navigationStyle,
        Predicate<GridVector>? predicate) =>
        GetSequenceVector(currentVector, SequenceDirection.Next, navigationStyle, predicate);

    public GridVector? GetPreviousVector(GridVector currentVector, SequenceNavigationStyle navigationStyle,
        Predicate<GridVector>? predicate) =>
        GetSequenceVector(currentVector, SequenceDirection.Previous, navigationStyle, predicate);

    /// <summary>Goes square by square through the entries, so a square that two entries cross is met twice.</summary>
    public GridVector? GetSequenceVector(GridVector currentVector, SequenceDirection navigationDirection,
        SequenceNavigationStyle navigationStyle, Predicate<GridVector>? predicate) =>
        GetOrder(navigationStyle, currentVector.Direction)?.Vectors.Find(currentVector, navigationDirection, predicate);

    /// <summary>Goes through the white squares row by row, or column by column for <see cref="GridDirection.Down"/>.
    /// </summary>
    public GridCell? GetSequenceCell(GridCell currentCell, SequenceDirection navigationDirection,
        GridDirection gridDirection, Predicate<GridCell>? predicate)
    {
        var order = gridDirection switch
        {
            GridDirection.Across => CellsLeftToRight,
            GridDirection.Down => CellsTopToBottom,
            _ => throw new ArgumentException($"Invalid GridDirection: {gridDirection}"),
        };
        return order.Find(currentCell, navigationDirection, predicate);
    }

    private static T? Search<T>(LinkedListNode<T>? start, Func<LinkedListNode<T>, LinkedListNode<T>> step,
        Predicate<T>? predicate)
    {
        if (start is null)
            return default;
        for (var node = step(start); node != start; node = step(node))
            if (predicate is null || predicate(node.Value))
                return node.Value;
        return default;
    }

    private EntryOrder? GetOrder(SequenceNavigationStyle style, GridDirection direction) => style switch
    {
        SequenceNavigationStyle.None => null,
        SequenceNavigationStyle.Bidirectional => acrossDown,
        SequenceNavigationStyle.Unidirectional => direction == GridDirection.Across ? across : down,
        SequenceNavigationStyle.Interleaved => interleaved,
        _ => throw new ArgumentException($"Invalid SequenceNavigationStyle: {style}"),
    };
}
