/*
 * Lays out seven days, numbered 14 to 20, whose solved puzzles follow from the day's index. Days 0
 * and 2 have all three and show a tick, day 3 has two, day 1 has one and the rest none.
 */
using Engine;
using Norvo.UI.Widgets;
using SkiaSharp;

namespace Norvo.UI.Gallery;

/// <summary>A week with every number of solved puzzles.</summary>
public sealed class StreakDayEntry() : GalleryEntry("streak", "widgets")
{
    /// <summary>
    /// Days before this index count the regular puzzle as solved.
    /// </summary>
    private const int Today = 4;

    public override Node Build(Exhibit exhibit) => new Surface
    {
        SizeDelta = new(1016, 140), Color = Palette.Midi.Ground, Corners = Measures.RowCorner,
        Children =
        [
            .. Enumerable.Range(0, 7).Select(day => new StreakDay(
                day + 14, (DayOfWeek)day, regular: day < Today, mini: day is 0 or 2, midi: day is 0 or 2 or 3,
                isToday: day == Today)
            {
                Box = SKRect.Create(32 + day * 144, 28, StreakDay.Side, StreakDay.Side),
            }),
        ],
    };
}
