using Tqv.Utility;
using static Tqv.Game.Core.IO.PuzzleDatabase;

namespace Tqv.Game.Core.IO;

/// <summary>Holds the place of a puzzle of which only the progress is known, until its file is fetched.</summary>
public abstract class PuzzleProxy
{
    public string SourceMoniker { get; set; } = "";

    /// <summary>The stored date, which for minis and midis is not the real one.</summary>
    public DateTime? Published { get; set; }

    public string Title { get; set; } = "";

    /// <summary>0 to 100.</summary>
    public int CompletionPercent { get; set; }

    /// <summary>Seconds of play.</summary>
    public int Elapsed { get; set; }

    public DateTime? CompletedUTC { get; set; }

    public DateTime? SavedUTC { get; set; }

    public DateTime? AcquiredUTC { get; set; }

    public bool Purchased { get; set; }

    public bool PaymentDue { get; set; }

    /// <summary>Fills the columns of the row. A derived class adds the digest of the puzzle's URN and, as what marks a
    /// placeholder, the server's record.</summary>
    public virtual void SetParameters(Dictionary<PuzzleColumn, object?> parameters)
    {
        parameters[PuzzleColumn.source_moniker] = SourceMoniker;
        parameters[PuzzleColumn.published_date] = Published is { } date ? TimeUtils.DateString(date) : "";
        parameters[PuzzleColumn.title] = Title;
        parameters[PuzzleColumn.acquired_datetime_UTC] = TextOf(AcquiredUTC);
        parameters[PuzzleColumn.saved_datetime_UTC] = TextOf(SavedUTC);
        parameters[PuzzleColumn.completed_datetime_UTC] = TextOf(CompletedUTC);
        parameters[PuzzleColumn.timer_elapsed] = Elapsed;
        parameters[PuzzleColumn.purchased] = Purchased;
        parameters[PuzzleColumn.payment_due] = PaymentDue;
        // With a hundred squares the percent are the share.
        parameters[PuzzleColumn.grid_count_white] = 100;
        parameters[PuzzleColumn.grid_count_filled_correct] = CompletionPercent;
        parameters[PuzzleColumn.grid_width] = 0;
        parameters[PuzzleColumn.grid_height] = 0;
        parameters[PuzzleColumn.grid_selection] = "";
        parameters[PuzzleColumn.grid_data_size] = 0;
        parameters[PuzzleColumn.grid_data] = Array.Empty<byte>();
    }

    private static string TextOf(DateTime? time) => time is { } value ? TimeUtils.DateTimeString(value) : "";
}
