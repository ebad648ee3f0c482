using Tqv.Game.Core.Models;
using Tqv.Utility;

namespace Tqv.Game.Core.IO;

public partial class DailyPuzzleAgent
{
    /// <summary>Names each puzzle after the date under which it is stored.</summary>
    public class DailyPuzzlePuzzleLoader(string sourceMoniker) : DatedJsonPuzzleLoader(sourceMoniker)
    {
        protected override void CompleteDescription(PuzzleDescription description)
        {
            base.CompleteDescription(description);
            var date = Date is { } stored ? TimeUtils.DateString(stored) : "";
            description.URN = PuzzleDescription.GetPuzzleURN(SourceMoniker, date);
        }
    }
}
