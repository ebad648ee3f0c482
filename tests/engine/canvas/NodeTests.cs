/*
 * Checks nodes on a stage: how anchors, scale and rotation place them, when components are told of
 * their life, and when drawing is needed or left out. A stage is built on the loop it shares with
 * the test, so loop ticks drive the components and a drawing settles what NeedsFrame says. Witness
 * writes down the calls a component gets, and Counting counts the drawings of a node.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine.Tests;

public class NodeTests
{
    private readonly Loop loop = new();
    private readonly Stage stage;

    public NodeTests() => stage = new(loop, new(1080, 1920));

    [Fact]
    public void ARectangleHangsOnItsAnchors()
    {
        var parent = new Node { Box = SKRect.Create(100, 200, 400, 300) };
        stage.Default.Page.Add(parent);
        // Anchors and offsets count y from the bottom, a Box from the top. In the 400 by 300
        // parent the anchors span 400 by 150; the offsets leave 400 - 10 - 30 = 360 by 150 - 20 =
        // 130. The upper edge is 150 above the bottom, so the Box's top is 300 - 150 = 150.
        var stretched = new Node
        {
            AnchorMin = Vector2.Zero, AnchorMax = new(1, 0.5f), OffsetMin = new(10, 20), OffsetMax = new(-30, 0),
        };
        parent.Add(stretched);

        Assert.Equal(new(360, 130), stretched.Size);
        Assert.Equal(SKRect.Create(10, 150, 360, 130), stretched.Box);
        parent.SizeDelta = new(500, 500);
        Assert.Equal(new(460, 230), stretched.Size);
        // Margins run left, top, right, bottom: in 500 by 500 they leave 500 - 1 - 3 = 496 by 500
        // - 2 - 4 = 494.
        stretched.Margins = new(1, 2, 3, 4);
        Assert.Equal(SKRect.Create(1, 2, 496, 494), stretched.Box);
    }

    [Fact]
    public void APointOfTheScreenIsFoundThroughScaleAndTurn()
    {
        var node = new Node { Box = SKRect.Create(100, 100, 200, 100), Rotation = 90, Scale = new(2) };
        stage.Default.Page.Add(node);

        // Its middle is at (200, 150); turned left, its right end points up.
        var right = node.FromScreen(new(200, 1920 - 150 + 180));

        // 180 above the middle is 180 / 2 = 90 along the node's own width, so x is 100 + 90 = 190
        // and y stays at the middle, 50. The point 210 above gives 105, beyond the half width of
        // 100.
        Assert.Equal(190, right.X, 0.01);
        Assert.Equal(50, right.Y, 0.01);
        Assert.True(node.Contains(new(200, 1920 - 150 + 180)));
        Assert.False(node.Contains(new(200, 1920 - 150 + 210)));
    }

    [Fact]
    public void ComponentsHearOfTheirLifeInOrder()
    {
        var seen = new List<string>();
        var node = new Node { Box = SKRect.Create(0, 0, 10, 10), Components = [new Witness(seen)] };
        stage.Default.Page.Add(node);
        loop.Tick(0.1);
        loop.Tick(0.1);
        node.Active = false;
        loop.Tick(0.1);
        stage.Clear();

        // Joining the page gives the first three calls, and "start" waits for the first tick. The
        // third tick leaves no trace because the node is inactive by then.
        Assert.Equal(["created", "enabled", "parent", "start", "tick", "size", "tick", "disabled", "destroyed"], seen);
        Assert.False(node.IsAlive);
    }

    [Fact]
    public void AFrameIsAskedForOnlyWhenSomethingChanged()
    {
        var node = new Node { Box = SKRect.Create(0, 0, 10, 10) };
        stage.Default.Page.Add(new Node { Children = [node], KeepsDrawing = true });
        using var surface = SKSurface.Create(new SKImageInfo(10, 10));
        stage.Draw(surface.Canvas);

        loop.Tick(0.1);
        // Writing the value a node already has must not cost a frame.
        node.Opacity = 1;
        Assert.False(stage.NeedsFrame);
        node.Opacity = 0.5f;
        Assert.True(stage.NeedsFrame);
    }

    /// <summary>
    /// An upright page is 1080 by 1920 at the smaller of width / 1080 and height / 1920: for 400 by
    /// 900 that is 0.370 rather than 0.469. A wide page is 1600 high and as wide as the window's
    /// shape makes it, 1600 / 900 * 1600. The last row may be wide, but 1000 by 900 still gets the
    /// upright page.
    /// </summary>
    [Theory]
    [InlineData(540, 960, false, 0.5f, 1080, 1920)]
    [InlineData(405, 720, false, 0.375f, 1080, 1920)]
    [InlineData(400, 900, false, 400 / 1080f, 1080, 1920)]
    [InlineData(1600, 900, false, 900 / 1920f, 1080, 1920)]
    [InlineData(1600, 900, true, 900 / 1600f, 1600 / 900f * 1600, 1600)]
    [InlineData(1000, 900, true, 900 / 1920f, 1080, 1920)]
    public void ACanvasFitsItsPageIntoAnyWindow(
        int width, int height, bool mayBeWide, float scale, float pageWidth, float pageHeight)
    {
        stage.Default.Shape = mayBeWide ? CanvasShape.WideIfPossible : CanvasShape.Upright;
        stage.Resize(new(width, height));

        Assert.Equal(scale, stage.Default.ScaleFactor, 0.0001);
        Assert.Equal(pageWidth, stage.Default.Page.Size.X, 0.01);
        Assert.Equal(pageHeight, stage.Default.Page.Size.Y, 0.01);
        // The canvas fills the window's width even where the page does not: at 1600 by 900 the
        // upright page takes only about 506 pixels.
        Assert.Equal(width, stage.Default.Size.X * scale, 0.01);
    }

    [Fact]
    public void WhatTellsItsReachIsLeftOutWhileItIsOutOfSight()
    {
        // The clip ends at 100. With a reach of 10 the near node starts at 95, inside it, and the
        // far one at 105, outside.
        var (near, far) = (
            new Counting { Box = SKRect.Create(0, 105, 50, 50) }, new Counting { Box = SKRect.Create(0, 115, 50, 50) });
        near.Reach = far.Reach = 10;
        stage.Default.Page.Add(new() { Box = SKRect.Create(0, 0, 100, 100), ClipCorner = 0, Children = [near, far] });
        using var surface = SKSurface.Create(new SKImageInfo(1080, 1920));
        stage.Draw(surface.Canvas);

        Assert.Equal((true, false), (near.Drawn > 0, far.Drawn > 0));
    }

    private sealed class Witness(List<string> seen) : Component, ITicking
    {
        protected override void OnCreated() => seen.Add("created");
        protected override void OnEnabled() => seen.Add("enabled");
        protected override void OnStart() => seen.Add("start");
        protected override void OnDisabled() => seen.Add("disabled");
        protected override void OnDestroyed() => seen.Add("destroyed");
        protected internal override void OnParentChanged() => seen.Add("parent");
        protected internal override void OnRectangleChanged() => seen.Add("size");
        public void Tick(double seconds) => seen.Add("tick");
    }

    /// <summary>
    /// Overrides Draw without painting, so the count tells whether the stage called it at all.
    /// </summary>
    private sealed class Counting : Node
    {
        public int Drawn { get; private set; }

        protected override void Draw(SKCanvas canvas, SKSize size) => Drawn++;
    }
}
