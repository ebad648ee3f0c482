using Tqv.Game.Core.Models;

namespace Tqv.Game.Core.IO;

/// <summary>Trusts the date that it is told, not the one in the document.</summary>
public class DatedJsonPuzzleLoader(string sourceMoniker) : JsonPuzzleLoader(sourceMoniker)
{
    /// <summary>The date under which the puzzle is stored.</summary>
    public DateTime? Date { get; set; }

    protected override void CompleteDescription(PuzzleDescription description)
    {
        description.Published = Date;
        description.Copyright = Date is { } date ? $"©{DailyDate.FromStored(date).Real.Year} Norvo" : "© Norvo";
    }
}
