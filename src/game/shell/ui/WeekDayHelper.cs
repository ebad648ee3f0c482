using Engine;
using Norvo.UI.Widgets;
using SkiaSharp;
using Tqv.Game.Core.Models;
using static Tqv.Core.PuzzleManager;

namespace Tqv.Game.Managers;

/// <summary>How a puzzle looks: a regular one as its weekday does, minis and midis always the same. An index is a
/// weekday, from 0 for Sunday.</summary>
public static class WeekDayHelper
{
    /// <summary>Palette and icon together, as the widgets take them.</summary>
    public static PuzzleKind GetKind(int index, ShowPuzzleGridType gridType = ShowPuzzleGridType.regular) =>
        gridType switch
        {
            ShowPuzzleGridType.mini => PuzzleKind.Mini,
            ShowPuzzleGridType.midi => PuzzleKind.Midi,
            _ => PuzzleKind.Of((DayOfWeek)(index % 7)),
        };

    public static PuzzleKind GetKind(DailyDate date) => GetKind((int)date.Real.DayOfWeek, date.Size);

    public static SKColor GetThemeColour(int index, ShowPuzzleGridType gridType) =>
        GetKind(index, gridType).Palette.Ground;

    public static PictureSource GetThemeIcon(int index, ShowPuzzleGridType gridType) =>
        Pictures.Get(GetKind(index, gridType).Icon);

    public static SKColor GetTextColor(int index) => GetKind(index).Palette.Deep;

    /// <summary>An earned star; it is the same on all days.</summary>
    public static PictureSource GetStarImages(int index) => Pictures.Get("items/star");

    public static PictureSource GetThemedPuzzleIcon() => Pictures.Get("days/themed");

    public static PictureSource GetStarterPuzzleIcon() => Pictures.Get("days/starter");
}
