using Tqv.Game.Core.IO;

namespace Tqv.Game.Managers;

/// <summary>Knows the player's daily puzzles by date, to suggest some of them.</summary>
public sealed class ExploreCardsManager(LocalDatabaseManger database)
{
    private Dictionary<DateTime, PuzzleRecord>? puzzlesByPublishedDate;

    // later: LoadPuzzleCards, once HomeSections has the explore and continue sections, with the limits of HomePageCards

    /// <summary>They are read anew when somebody asks for one: there may be thousands.</summary>
    public void LoadPuzzles() => puzzlesByPublishedDate = null;

    /// <param name="publishedDate">The stored one.</param>
    public PuzzleRecord? GetPuzzle(DateTime publishedDate) =>
        (puzzlesByPublishedDate ??= Read()).GetValueOrDefault(publishedDate);

    private Dictionary<DateTime, PuzzleRecord> Read()
    {
        var records = new Dictionary<DateTime, PuzzleRecord>();
        foreach (var record in PuzzleRecord.SelectPuzzlesByQualifier(
            database.TqvDatabase, $"WHERE source_moniker = {DailyPuzzleAgent.Moniker}"))
            if (record.Published is { } date)
                records[date] = record;
        return records;
    }
}
