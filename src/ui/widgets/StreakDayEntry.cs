using Engine;
using Norvo.UI.Widgets;
using SkiaSharp;

namespace Norvo.UI.Gallery;

public sealed class StreakDayEntry() : GalleryEntry("streak", "widgets")
{
    public override Node Build(Exhibit exhibit) => new Surface
    {
        SizeDelta = new(1016, 140), Color = Palette.Midi.Ground, Corners = Measures.RowCorner,
        Children =
        [
            .. Enum.GetValues<DayOfWeek>().Select(day => new StreakDay(
                (int)day + 14, day, regular: day <= DayOfWeek.Wednesday, mini: day is DayOfWeek.Sunday or DayOfWeek.Tuesday,
                midi: day is DayOfWeek.Sunday or DayOfWeek.Tuesday or DayOfWeek.Wednesday, isToday: day == DayOfWeek.Thursday)
            {
                Box = SKRect.Create(32 + (int)day * 144, 28, StreakDay.Side, StreakDay.Side),
            }),
        ],
    };
}
