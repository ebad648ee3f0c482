using Tqv.Utility;
using static Tqv.Core.PuzzleManager;

namespace Tqv.Game.Core.Models;

/// <summary>Says which daily puzzle is meant. All sizes share one calendar, so minis and midis are stored, requested
/// and named under dates centuries before the real ones; nobody else adds or takes away those years.</summary>
public readonly record struct DailyDate(DateTime Real, ShowPuzzleGridType Size)
{
    public DateTime Stored => Real.AddYears(GetYearsToStored(Size));

    public static DailyDate FromStored(DateTime stored)
    {
        var size = stored.Year < 1500 ? ShowPuzzleGridType.mini
            : stored.Year < 2000 ? ShowPuzzleGridType.midi
            : ShowPuzzleGridType.regular;
        return new DailyDate(stored.AddYears(-GetYearsToStored(size)), size);
    }

    public override string ToString() => $"{TimeUtils.DateString(Real)} ({Size})";

    private static int GetYearsToStored(ShowPuzzleGridType size) => size switch
    {
        ShowPuzzleGridType.mini => CurrentDateToMinis,
        ShowPuzzleGridType.midi => CurrentDateToMidis,
        _ => 0,
    };
}
