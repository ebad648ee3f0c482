using Norvo.UI.Widgets;
using Tqv.Game.Core.IO;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers;
using static Tqv.Core.PuzzleManager;

namespace Tqv.UI.Models;

/// <summary>How the pop-ups before and after a puzzle name it.</summary>
public sealed record PuzzleHeading(DailyDate Date, string Author)
{
    public string Title => Date.Size switch
    {
        ShowPuzzleGridType.mini => "Mini Puzzle",
        ShowPuzzleGridType.midi => "Midi Puzzle",
        _ => DailyPuzzleAgent.GetPuzzleDisplayName(Date.Real.DayOfWeek),
    };

    public string Byline => DailyPuzzleAgent.FormatDate(Date.Real) + (Author == "" ? "" : $" by {Author}");

    public PuzzleKind Kind => WeekDayHelper.GetKind(Date);

    // later: StarterPuzzle, which has no date
    public static PuzzleHeading Of(Puzzle puzzle) =>
        new(DailyDate.FromStored(puzzle.Description.Published!.Value), puzzle.Description.Author);

    /// <summary>For the gallery: a puzzle of the week of March 22, 2026.</summary>
    internal static PuzzleHeading Sample(ShowPuzzleGridType size, DayOfWeek day, bool isLong = false) => new(
        new(new DateTime(2026, 3, 22).AddDays((int)day), size),
        isLong ? "Maximiliana Featherstonehaugh-Cholmondeley and Bartholomew Wolfeschlegel" : "Ada Winslow");
}
