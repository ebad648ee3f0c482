/*
 * Checks drawing by changes, where a stage repaints only the damaged parts of a picture that stays
 * from frame to frame. Both tests go through DrawChanges, which draws on the one bitmap the class
 * keeps. The first compares the returned rectangles with expected ones. The second makes random
 * changes and compares the kept picture with one drawn whole on a fresh bitmap.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine.Tests;

public sealed class DrawChangesTests : IDisposable
{
    private readonly Stage stage = new(new(), new(540, 960));
    private readonly SKBitmap kept = new(540, 960);

    public void Dispose() => kept.Dispose();

    [Fact]
    public void OnlyWhatChangedInSightIsDrawn()
    {
        var (square, hidden) = (Square(100, 100), Square(600, 600));
        // Much taller than the clipping node that holds it, so moving it may damage no more than
        // the clip's 100 by 200.
        var rows = Square(0, 0);
        rows.SizeDelta = new(100, 5000);
        stage.Default.Page.Add(new Surface
        {
            Margins = default, Color = SKColors.Beige,
            Children =
            [
                square, new() { Active = false, Children = [hidden] },
                new() { Box = SKRect.Create(800, 1000, 100, 200), ClipCorner = 0, Children = [rows] },
            ],
        });
        // The first drawing covers the new content; without it the rectangles below would not show
        // the later changes alone.
        DrawChanges();

        square.Color = hidden.Color = SKColors.Red;
        rows.AnchoredPosition += new Vector2(0, 50);

        // The scale is 540 / 1080 = 0.5, and each side gets 2 pixels more. The square at 100 to
        // 200 becomes 50 to 100, thus 48 to 102; the clip at 800, 1000 becomes 400, 500 to 450,
        // 600. The hidden square adds nothing.
        Assert.Equal([new(48, 48, 102, 102), new(398, 498, 452, 602)], DrawChanges());
    }

    [Fact]
    public void AfterAnyChangesThePictureEqualsAWholeOne()
    {
        // The fixed seed repeats the same changes on each run, so a frame number in a failure can
        // be reached again.
        var random = new Random(1);
        List<Node> nodes = [stage.Default.Page];
        Action<Node>[] changes =
        [
            node => node.AnchoredPosition += new Vector2(random.Next(-90, 90), random.Next(-90, 90)),
            node => node.SizeDelta = new(random.Next(50, 400), random.Next(50, 400)),
            node => node.Active = !node.Active || random.Next(2) == 0,
            node => node.Opacity = random.Next(3) / 2f,
            node => node.Order = random.Next(3),
            node => node.ClipCorner = node.ClipCorner is null ? 0 : null,
            node => ((Surface)node).Shadow = new(random.Next(60), 8, SKColors.Black),
            node => (node.Find<Lift>() ?? node.Attach(new Lift(0))).Enabled = random.Next(2) == 0,
            node => stage.Default.Page.Add(node),
            node => node.Destroy(),
        ];
        for (var frame = 0; frame < 300; frame++)
        {
            var square = Square(random.Next(300), random.Next(300));
            square.Color = new((uint)random.Next() | 0xFF000000);
            nodes[random.Next(nodes.Count)].Add(square);
            nodes.Add(square);
            for (var count = 0; count < 3 && nodes.Count > 1; count++)
            {
                // Index 0 is the page, which must stay; the nodes after it are squares, so the
                // cast to Surface holds.
                changes[random.Next(changes.Length)](nodes[random.Next(1, nodes.Count)]);
                // A destroyed node must leave the list before the next pick or the next Add.
                nodes.RemoveAll(node => !node.IsAlive);
            }
            while (stage.NeedsFrame)
                DrawChanges();

            using var whole = new SKBitmap(kept.Info);
            using var canvas = new SKCanvas(whole);
            stage.Draw(canvas);
            Assert.True(whole.GetPixelSpan().SequenceEqual(kept.GetPixelSpan()), $"Frame {frame} differs.");
        }
    }

    private static Surface Square(float left, float top) =>
        new() { Box = SKRect.Create(left, top, 100, 100), Color = SKColors.Blue };

    private SKRectI[] DrawChanges()
    {
        using var canvas = new SKCanvas(kept);
        return stage.DrawChanges(canvas);
    }
}
