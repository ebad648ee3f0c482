using Engine;
using SkiaSharp;

namespace Norvo.UI.Widgets;

/// <summary>Text on a control. What is too long becomes smaller, then takes a second line, then ends in "…".</summary>
public sealed class Caption : Text
{
    public Caption(string content, TextStyle style) : base(content, style) { }

    protected override TextLayout LayOut(SKSize size)
    {
        var smallest = Math.Min(Style.Size, TextStyles.SmallestSize);
        var line = new TextLayout(Runs, Style with { SmallestSize = smallest }, size.Width, size.Height);
        return line.Overflows
            ? new(Runs, Style with { Size = smallest, Wrap = true, Ellipsis = true }, size.Width, size.Height)
            : line;
    }
}
