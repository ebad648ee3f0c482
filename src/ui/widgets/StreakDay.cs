using Engine;
using SkiaSharp;

namespace Norvo.UI.Widgets;

/// <summary>A day of the streak: a ring of three arcs for the regular, the mini and the midi puzzle, with the day's
/// number inside, or a tick when all three are solved.</summary>
public sealed class StreakDay : Node
{
    public const float Side = 84;

    private const float RingWidth = 8;
    private const float Gap = 14;

    private static readonly SKColor Unsolved = new(0xDC, 0xD4, 0xF2);

    private readonly TextLayout number;
    private readonly PictureSource tick = Pictures.Get("icons/check");
    private readonly (bool IsSolved, SKColor Color)[] arcs;
    private readonly bool isToday;

    /// <param name="number">Null leaves the inside free.</param>
    /// <param name="day">The weekday gives the regular puzzle its colour.</param>
    public StreakDay(int? number, DayOfWeek day,
        bool regular = false, bool mini = false, bool midi = false, bool isToday = false)
    {
        this.isToday = isToday;
        arcs = [(regular, Palette.Of(day).Deep), (mini, Palette.Mini.Deep), (midi, Palette.Midi.Deep)];
        var style = TextStyles.Caption with
        {
            Weight = isToday ? 700 : 500, Horizontal = TextAlign.Center, Vertical = TextAlign.Center,
        };
        this.number = new($"{number}", style, Side, Side);
        SizeDelta = new(Side);
    }

    public bool IsComplete => arcs.All(arc => arc.IsSolved);

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var box = SKRect.Create(size);
        if (isToday)
        {
            var disc = box;
            disc.Inflate(-RingWidth, -RingWidth);
            canvas.FillRound(disc, Corners.Pill, Colors.Card);
        }
        for (var index = 0; index < arcs.Length; index++)
            canvas.DrawRingPart(box, RingWidth, index * 120 + Gap / 2, 120 - Gap,
                arcs[index].IsSolved ? arcs[index].Color : Unsolved, SKStrokeCap.Butt);
        if (IsComplete)
            tick.Draw(canvas, SKRect.Inflate(box, -size.Width * 0.27f, -size.Height * 0.27f), Palette.Midi.Deep);
        else
            number.Draw(canvas, new((size.Width - Side) / 2, (size.Height - Side) / 2));
    }
}
