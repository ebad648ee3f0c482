/*
 * Puts a clock picture before a formatted time and sizes itself to both. Setting either Seconds or
 * FontSize changes the text and then runs Arrange, so the size is up to date when the setter
 * returns.
 */
using Engine;
using Norvo.UI;
using SkiaSharp;
using Tqv.Utility;

namespace Tqv.UI.Views;

/// <summary>A clock and a time, as wide as they are. While it counts only the digits change.</summary>
public sealed class TimeLabel : Node
{
    private const float Gap = 14;

    private readonly Picture clock;
    private readonly Text digits = new("", TextStyles.Title with { Vertical = TextAlign.Center, FixedDigits = true });

    public TimeLabel(SKColor clockColor)
    {
        Children = [clock = new("icons/clock", clockColor), digits];
        // Goes through the setter to give the label its text and size from the start.
        Seconds = 0;
    }

    public int Seconds
    {
        set
        {
            digits.Content = TimeUtils.FormatElapsedSeconds(value);
            Arrange();
        }
    }

    public float FontSize
    {
        set
        {
            digits.Style = digits.Style with { Size = value };
            Arrange();
        }
    }

    private void Arrange()
    {
        var text = digits.Layout.PreferredSize;
        // The clock follows the type size: at 52 its side is 41.6 rounded to 42, and the digits
        // begin at 56.
        var (width, side) = (MathF.Ceiling(text.Width), MathF.Round(digits.Style.Size * 0.8f));
        clock.Box = SKRect.Create(0, (text.Height - side) / 2, side, side);
        digits.Box = SKRect.Create(side + Gap, 0, width, text.Height);
        SizeDelta = new(side + Gap + width, text.Height);
    }
}
