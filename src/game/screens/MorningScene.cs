using Engine;
using Norvo.UI;
using SkiaSharp;

namespace Tqv.UI.Views;

/// <summary>The valley in the morning, with Mirel behind the name of the game. It reaches all edges of the window.
/// </summary>
public sealed class MorningScene : Node
{
    /// <summary>How far the sky reaches down the page.</summary>
    private const float SkyHeight = 820;

    private readonly Picture mirel;

    /// <param name="pose">Name of the picture of Mirel.</param>
    public MorningScene(string pose)
    {
        Margins = default;
        mirel = new(pose) { Box = SKRect.Create(264, 422, 552, 598) };
        Add(new()
        {
            Anchor = new(0.5f), SizeDelta = Canvas.UprightPage,
            Children =
            [
                new Picture("scenes/morning") { Box = SKRect.Create(-2020, 0, 5120, Canvas.UprightPage.Y) },
                mirel,
                new Picture("scenes/name") { Box = SKRect.Create(64, 910, 952, 126) },
            ],
        });
    }

    public string Pose { set => mirel.Source = Pictures.Get(value); }

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var top = (size.Height - Canvas.UprightPage.Y) / 2;
        canvas.FillRound(SKRect.Create(size), default, Colors.Paper);
        canvas.FillRound(SKRect.Create(size.Width, Math.Max(top, 0) + 1), default, Colors.Sky);
        canvas.FillGradient(SKRect.Create(0, top, size.Width, SkyHeight), Colors.Sky, Colors.Paper);
    }
}
