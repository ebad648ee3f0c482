using Microsoft.Data.Sqlite;
using Tqv.SQLite;
using Tqv.Utility;
using static Tqv.Game.Core.IO.PuzzleDatabase;

namespace Tqv.Game.Core.IO;

/// <summary>A stored puzzle as lists show it: without its grid, and as it was when it was read.</summary>
public sealed class PuzzleRecord
{
    private static readonly PuzzleColumn[] SelectColumns =
    [
        PuzzleColumn.id,
        PuzzleColumn.source_moniker,
        PuzzleColumn.published_date,
        PuzzleColumn.acquired_datetime_UTC,
        PuzzleColumn.saved_datetime_UTC,
        PuzzleColumn.completed_datetime_UTC,
        PuzzleColumn.title,
        PuzzleColumn.grid_count_white,
        PuzzleColumn.grid_count_filled_correct,
        PuzzleColumn.grid_count_filled_incorrect,
        PuzzleColumn.grid_count_filled_revealed,
        PuzzleColumn.timer_elapsed,
        PuzzleColumn.purchased,
        PuzzleColumn.urn_digest,
        PuzzleColumn.sync_data,
        PuzzleColumn.coin_reward,
        PuzzleColumn.payment_due,
    ];

    private readonly DateTimeLazy published;
    private readonly WorldDateTimeLazy acquired;
    private readonly WorldDateTimeLazy saved;
    private readonly WorldDateTimeLazy completed;

    private PuzzleRecord(SqliteDataReader row)
    {
        ID = row.GetInt32(0);
        SourceMoniker = row.GetString(1);
        published = new(row.GetString(2));
        acquired = new(row.GetString(3), DateTimeKind.Utc);
        saved = new(row.GetString(4), DateTimeKind.Utc);
        completed = new(row.GetString(5), DateTimeKind.Utc);
        Title = row.GetString(6);
        CompletionPercent = (float)(row.GetInt32(8) + row.GetInt32(9) + row.GetInt32(10)) / row.GetInt32(7);
        Elapsed = row.GetInt32(11);
        Purchased = bool.Parse(row.GetString(12));
        URN_Digest = row.GetString(13);
        SyncData = row.GetString(14);
        CoinReward = row.GetInt32(15);
        PaymentDue = !IsCompleted && bool.Parse(row.GetString(16));
    }

    public int ID { get; }

    public string SourceMoniker { get; }

    /// <summary>The stored date, which for minis and midis is not the real one.</summary>
    public DateTime? Published => published.ReferenceDateTime;

    public string Title { get; }

    /// <summary>The share of filled squares, from 0 to 1.</summary>
    public float CompletionPercent { get; }

    /// <summary>Seconds of play.</summary>
    public int Elapsed { get; }

    public DateTime? AcquiredLocal => acquired.LocalDateTime;

    public string AcquiredUTCStr => acquired.ReferenceDateTimeString;

    public DateTime? SavedLocal => saved.LocalDateTime;

    public string SavedUTCStr => saved.ReferenceDateTimeString;

    public DateTime? CompletedLocal => completed.LocalDateTime;

    public string CompletedUTCStr => completed.ReferenceDateTimeString;

    public bool IsCompleted => CompletedUTCStr != "";

    public bool Purchased { get; }

    public string URN_Digest { get; }

    /// <summary>What the server knows of a puzzle whose file isn't here; else empty.</summary>
    public string SyncData { get; }

    /// <summary>Only the server's progress is known, and there is no grid to load.</summary>
    public bool IsProxy => SyncData != "";

    public int CoinReward { get; }

    public bool PaymentDue { get; }

    /// <param name="qualifier">What follows the table's name, such as <c>$"WHERE title = {title}"</c>; null for all
    /// puzzles.</param>
    public static List<PuzzleRecord> SelectPuzzlesByQualifier(
        TqvDatabase database, FormattableString? qualifier = null) =>
        database.Read($"SELECT {SelectColumns} FROM puzzle {qualifier ?? $""}", row => new PuzzleRecord(row));

    public override string ToString() =>
        $"[PuzzleRecord: ID={ID}, Source={SourceMoniker}, "
        + $"Published={(Published is { } date ? TimeUtils.DateString(date) : "n/a")}, Title={Title}]";
}
