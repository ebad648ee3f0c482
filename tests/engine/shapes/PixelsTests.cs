/*
 * Draws a stage of 405 by 720 pixels into a bitmap and judges it by the set of colors that come
 * out. The tests change the nodes under the stage's default page, call Draw and look at the
 * result. The steps within one test share a stage, so NeedsFrame tells what the last draw has left
 * to do. xUnit makes a new instance for each case, and with it a new stage.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine.Tests;

public class PixelsTests
{
    private readonly Stage stage = new(new(), new(405, 720)) { Background = SKColors.White };

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void StraightEdgesAreSharpUnlessTheyMove(bool keepsDrawing)
    {
        var card = new Node
        {
            Box = SKRect.Create(101, 203, 333, 222), KeepsDrawing = keepsDrawing,
            Children =
            [
                new Surface
                {
                    Margins = new(7, 7, 7, 7), Color = SKColors.Black, Outline = 3, OutlineColor = SKColors.Blue,
                },
            ],
        };
        stage.Default.Page.Add(card);
        // An edge between two pixels would be blended and add a color of its own, so exactly these
        // three mean that no edge is smoothed.
        HashSet<SKColor> sharp = [SKColors.White, SKColors.Black, SKColors.Blue];

        Assert.Equal(sharp, Draw());
        Assert.False(stage.NeedsFrame);

        foreach (var moving in new[] { card, card.Children[0] })
        {
            // The first draw after the change is smoothed and asks for another frame; the second
            // finds the node at rest and is sharp again.
            moving.Scale = new(0.913f);
            Assert.True(Draw().Count > sharp.Count);
            Assert.True(stage.NeedsFrame);
            Assert.Equal(sharp, Draw());
            Assert.False(stage.NeedsFrame);
        }

        // By a whole pixel.
        card.AnchoredPosition += new Vector2(0, 1 / stage.Default.ScaleFactor);
        // One pixel is 1 / ScaleFactor units, so the edges stay on the pixel grid and no second
        // frame is needed.
        Assert.Equal(sharp, Draw());
        Assert.False(stage.NeedsFrame);
    }

    [Fact]
    public void TheThinnestLineShows()
    {
        for (var top = 0; top < 10; top++)
        {
            var line = new Surface { Box = SKRect.Create(0, top, 100, 1), Color = SKColors.Black };
            stage.Default.Page.Add(line);
            Assert.Contains(SKColors.Black, Draw());
            // Without this, the line of an earlier round could supply the black pixel.
            line.Destroy();
        }
    }

    private HashSet<SKColor> Draw()
    {
        using var bitmap = new SKBitmap((int)stage.PixelSize.X, (int)stage.PixelSize.Y);
        using var canvas = new SKCanvas(bitmap);
        stage.Draw(canvas);
        return [.. bitmap.Pixels];
    }
}
