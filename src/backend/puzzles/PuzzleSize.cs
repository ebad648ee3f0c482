namespace LocalBackend.Puzzles;

/// <summary>The three daily puzzles. They share one calendar of stored dates: those of a mini lie 1000 years and those
/// of a midi 500 years before the real ones.</summary>
public sealed record PuzzleSize(string Name, int Side, DateOnly FirstDate, int YearsEarlier)
{
    public static readonly PuzzleSize Regular = new("regular", 15, new DateOnly(2012, 10, 1), 0);
    public static readonly PuzzleSize Midi = new("midi", 11, new DateOnly(2022, 10, 1), 500);
    public static readonly PuzzleSize Mini = new("mini", 5, new DateOnly(2022, 3, 2), 1000);

    public static readonly PuzzleSize[] All = [Regular, Midi, Mini];

    public DateOnly Stored(DateOnly date) => date.AddYears(-YearsEarlier);

    /// <summary>The size and the real date behind a stored date, or none before the first puzzles.</summary>
    public static (PuzzleSize Size, DateOnly Date)? OfStored(DateOnly stored)
    {
        foreach (var size in All)
        {
            if (stored < size.Stored(size.FirstDate) || stored.Year + size.YearsEarlier > DateOnly.MaxValue.Year)
                continue;
            var date = stored.AddYears(size.YearsEarlier);
            return size.Stored(date) == stored ? (size, date) : null;
        }
        return null;
    }

    public override string ToString() => Name;
}
