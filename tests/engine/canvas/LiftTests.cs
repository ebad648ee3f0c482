/*
 * Checks that a Lift component brings a node above others without moving it in the tree, for
 * drawing and, if asked, for the pointer. Both tests read the result through Under, which draws
 * the whole stage and returns the colour and the hit node at one point.
 */
using SkiaSharp;

namespace Engine.Tests;

public class LiftTests
{
    private readonly Stage stage = new(new(), new(1080, 1920));

    [Fact]
    public void ALiftedNodeShowsThroughAVeilWhereItStands()
    {
        var button = new Surface { Box = SKRect.Create(10, 10, 100, 100), Color = SKColors.Red, BlocksPointer = true };
        var veil = new Surface { Margins = default, Color = SKColors.Black, BlocksPointer = true };
        stage.Default.Page.Add(new() { Box = SKRect.Create(200, 300, 500, 500), Children = [button] });
        stage.Default.Page.Add(veil);
        Assert.Equal((SKColors.Black, veil), Under(250, 350));

        var lift = button.Attach(new Lift(2));
        // Drawing and hitting are separate: the button is seen above the veil, but the veil gets
        // the pointer until AnswersPointer is set.
        Assert.Equal((SKColors.Red, veil), Under(250, 350));
        lift.AnswersPointer = true;
        Assert.Equal((SKColors.Red, button), Under(250, 350));
        Assert.Equal((SKColors.Black, veil), Under(350, 350));

        lift.Enabled = false;
        Assert.Equal((SKColors.Black, veil), Under(250, 350));
    }

    [Fact]
    public void OfTwoLiftedNodesTheHigherOneLiesOnTop()
    {
        // The highest order stands in the middle, so neither the first nor the last added node
        // could win by its place.
        foreach (var (color, order) in new[] { (SKColors.Red, 3), (SKColors.Green, 4), (SKColors.Blue, 2) })
            stage.Default.Page.Add(new Surface { Margins = default, Color = color, Components = [new Lift(order)] });

        Assert.Equal(SKColors.Green, Under(5, 5).Color);
    }

    private (SKColor Color, Node? Node) Under(int x, int y)
    {
        using var bitmap = new SKBitmap(1080, 1920);
        using var canvas = new SKCanvas(bitmap);
        stage.Draw(canvas);
        // Bitmap rows count from the top, while Hit counts y from the bottom, hence 1920 - y.
        return (bitmap.GetPixel(x, y), stage.Hit(new(x, 1920 - y)));
    }
}
