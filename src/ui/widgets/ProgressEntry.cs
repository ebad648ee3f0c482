/*
 * Shows a bar, a circle and a spinner together, with one control and two steps that give bar and
 * circle the same value.
 */
using Engine;
using Norvo.UI.Widgets;
using SkiaSharp;

namespace Norvo.UI.Gallery;

public sealed class ProgressEntry() : GalleryEntry("progress", "widgets")
{
    public override Node Build(Exhibit exhibit)
    {
        var bar = new ProgressBar { Box = SKRect.Create(0, 0, 640, 20) };
        var circle = new ProgressCircle { Box = SKRect.Create(0, 60, 96, 96) };
        exhibit.Value("progress", 0.6f, value => bar.Value = circle.Value = value);
        // The bar would be 6.4 wide here, so its minimum of 20, its height, takes over.
        exhibit.Step("one percent", () => bar.Value = circle.Value = 0.01f);
        exhibit.Step("all", () => bar.Value = circle.Value = 1);
        var spinner = new Spinner { Box = SKRect.Create(160, 64, 88, 88) };
        return new() { SizeDelta = new(640, 156), Children = [bar, circle, spinner] };
    }
}
