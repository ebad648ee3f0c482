/*
 * Moves a long page within a smaller view by drag, throw, wheel, keys, focus and scrollbar, and
 * checks how far it has scrolled. The page can scroll from 0 to 2000 - 500 = 1500. Tests give
 * points from the upper left corner of the screen, and At turns them into the pointer's
 * coordinates, which count from the bottom. Rest runs the loop long enough for any throw or spring
 * here to end, so a test calls it before it reads a final place.
 */
using System.Numerics;
using Engine;
using Norvo.GameEngine.UI;
using Norvo.GameEngine.UI.Components;
using SkiaSharp;

namespace Norvo.UI.Tests;

/// <summary>A page of 400 x 2000 in a view of 400 x 500 at the top left of the screen.</summary>
public class ScrollViewTests
{
    private readonly Loop loop = new();
    private readonly Stage stage;
    private readonly Node content = new() { Box = SKRect.Create(0, 0, 400, 2000) };
    private readonly JScrollView view;

    public ScrollViewTests()
    {
        stage = new(loop, new(1080, 1920));
        view = new() { content = content };
        stage.Default.Page.Add(new()
        {
            Box = SKRect.Create(0, 0, 400, 500), ClipCorner = 0, Children = [content], Components = [view],
        });
        // A tick without time sets the stage up but moves nothing.
        loop.Tick(0);
    }

    /// <summary>How far the content's upper edge lies above the view's.</summary>
    private float Scrolled => -content.Box.Top;

    [Theory]
    [InlineData(JScrollView.MovementType.Elastic, -49.55f)]
    [InlineData(JScrollView.MovementType.Clamped, 0)]
    [InlineData(JScrollView.MovementType.Unrestricted, -100)]
    public void AnEdgeGivesAndTheContentSpringsBackOntoIt(JScrollView.MovementType type, float past)
    {
        view.movementType = type;
        // The first 11 units only begin the drag, so the content is pulled 100 past its start. The
        // elastic value agrees with 500 * (1 - 1 / (100 * 0.55 / 500 + 1)) = 49.55: the further
        // the pull, the less it gives.
        Drag(new(200, 100), new(200, 111), new(200, 211));
        Assert.Equal(past, Scrolled, 0.01);

        stage.Pointer.Up(PointerButton.Left);
        Rest();

        Assert.Equal(type == JScrollView.MovementType.Unrestricted ? past : 0, Scrolled);
    }

    [Fact]
    public void AContentThatIsLetGoRunsOnAndComesToRest()
    {
        view.velocity = new(0, 1000);
        loop.Run(1);
        // The speed falls to 0.135 of itself each second. Added up to the end, 1000 / -ln 0.135 is
        // about 499, which gives the range below.
        Assert.Equal(135, view.velocity.Y, 1);
        Rest();
        Assert.InRange(Scrolled, 490, 510);

        view.velocity = new(0, 8000);
        // At this speed the way would be about 4000, so the content overshoots its end at 1500 and
        // has to spring back onto it exactly.
        loop.Run(0.6);
        Assert.True(Scrolled > 1500, "It runs past the end.");
        Rest();
        Assert.Equal(1500, Scrolled);
    }

    [Fact]
    public void ADragThrowsTheContent()
    {
        Press(new(200, 400));
        for (var step = 0; step < 15; step++)
        {
            // The pointer climbs 20 per tick, which scrolls the page on, so the speed at release
            // is positive.
            stage.Pointer.Move(At(new(200, 400 - step * 20)));
            loop.Tick(Loop.SecondsPerTick);
        }
        stage.Pointer.Up(PointerButton.Left);
        Assert.InRange(view.velocity.Y, 900, 1200);

        // A new press has to stop the content at once, before any tick.
        Press(new(200, 400));
        Assert.Equal(Vector2.Zero, view.velocity);
    }

    [Theory]
    [InlineData(-1, 120)]
    [InlineData(-3, 360)]
    [InlineData(-0.25f, 30)]
    [InlineData(-99, 1500)]
    [InlineData(5, 0)]
    public void TheWheelMovesTheContentByItsSteps(float notches, float way)
    {
        stage.Pointer.Move(At(new(200, 200)));
        stage.Pointer.Scroll(new(0, notches));
        Rest();
        // One notch is 120 and parts of a notch count in proportion. Large turns stop at the ends,
        // at 1500 or at 0.
        Assert.Equal(way, Scrolled, 0.01);
    }

    [Fact]
    public void KeysScrollByPagesAndToTheEnds()
    {
        stage.Pointer.Move(At(new(200, 200)));
        // A page is 450, nine tenths of the view, and the fourth one stops at 1500 instead of
        // 1800. Each key is pressed only when the comparison reads its result, so the presses
        // follow one another in this order, each starting where the last one ended.
        Assert.Equal([450, 900, 1350, 1500, 1050, 0, 1500], new[]
        {
            Key.PageDown, Key.PageDown, Key.PageDown, Key.PageDown, Key.PageUp, Key.Home, Key.End,
        }.Select(key =>
        {
            stage.Keyboard.Press(new(key));
            Rest();
            return MathF.Round(Scrolled, 2);
        }));
        // At the end the key moves nothing, and the view reports that it did not use it.
        Assert.False(((IScrollView)view).OnScrollKey(Key.PageDown));
    }

    [Fact]
    public void AControlWithTheFocusComesIntoSight()
    {
        var button = new Node { Box = SKRect.Create(0, 900, 100, 100), Components = [new JButton()] };
        content.Add(button);
        stage.Keyboard.Press(new(Key.Tab));
        Rest();
        Assert.Equal(button, stage.Keyboard.ShownFocus);
        // The button's lower edge is at 1000. It comes to lie above the lower edge of the view
        // with a margin of Space3.
        Assert.Equal(1000 + Measures.Space3 - 500, Scrolled, 0.01);
    }

    [Fact]
    public void ADragPastAnEndIsToldOnce()
    {
        var told = new List<string>();
        view.OnStartBoundaryExceeded += () => told.Add("start");
        view.OnEndBoundaryExceeded += () => told.Add("end");
        Drag(new(200, 10), new(200, 30), new(200, 400));
        // The content is held beyond its edge for several ticks, which must not tell the event
        // again.
        loop.Run(0.1);
        stage.Pointer.Up(PointerButton.Left);
        Rest();
        // 0 is the lower end of the page here, so the second drag pulls past the end straight
        // away.
        view.verticalNormalizedPosition = 0;
        Drag(new(200, 490), new(200, 470), new(200, 10));
        loop.Run(0.1);

        Assert.Equal(["start", "end"], told);
    }

    [Fact]
    public void AScrollbarShowsAndSetsThePlace()
    {
        var bar = new Scrollbar();
        view.Node.Add(new() { Box = SKRect.Create(376, 0, 24, 500), Components = [bar] });
        view.verticalScrollbar = bar;
        view.verticalScrollbarVisibility = JScrollView.ScrollbarVisibility.AutoHide;
        view.verticalNormalizedPosition = 0.5f;
        loop.Run(0.1);
        // The handle's size is the share in sight, 500 / 2000.
        Assert.Equal((0.25f, 0.5f), (bar.size, bar.value));

        // The press lands on the middle of the bar, where the handle lies. The pointer then goes
        // far beyond the bar, but the page stops at its end.
        Drag(new(388, 250), new(388, 260), new(388, 10_000));
        loop.Run(0.1);
        Assert.Equal(1500, Scrolled);

        // A page shorter than the view needs no bar, so it is hidden.
        content.SizeDelta = new(400, 300);
        loop.Run(0.1);
        Assert.False(bar.Node.Active);
    }

    [Fact]
    public void AViewMakesRoomForTheScrollbarsThatItNeeds()
    {
        // Giving the content to the viewport takes it out of the view's own node.
        var viewport = new Node { Children = [content] };
        view.Node.Add(viewport);
        view.viewport = viewport;
        var bar = new Scrollbar();
        view.Node.Add(new()
        {
            AnchorMin = new(1, 0), AnchorMax = new(1, 1), SizeDelta = new(24, 0), Components = [bar],
        });
        view.verticalScrollbar = bar;
        view.verticalScrollbarSpacing = 6;
        view.verticalScrollbarVisibility = JScrollView.ScrollbarVisibility.AutoHideAndExpandViewport;
        loop.Run(0.1);
        // The bar takes 24 and its spacing 6 from the width of 400. Once the page fits, the
        // viewport gets both back.
        Assert.Equal(new(370, 500), viewport.Size);

        content.SizeDelta = new(400, 300);
        loop.Run(0.1);
        Assert.Equal(new(400, 500), viewport.Size);
    }

    [Theory]
    [InlineData(true, 60, 5, 60, 0)]
    [InlineData(true, 5, 60, 0, 60)]
    [InlineData(true, 60, 60, 60, 0)]
    [InlineData(false, 5, 60, 0, 60)]
    public void ADragAcrossANestedViewMovesTheOuterOne(bool isTold, float left, float up, float inner, float outer)
    {
        var strip = new Node { Box = SKRect.Create(0, 0, 2000, 300) };
        // One kind is told its outer view through SetParent; the other has to find it without
        // help.
        NestedScrollView nested = isTold ? new JNestedScrollViewOptimized() : new JNestedScrollView();
        (nested.content, nested.horizontal, nested.vertical) = (strip, true, false);
        (nested as JNestedScrollViewOptimized)?.SetParent(view);
        content.Add(new() { Box = SKRect.Create(0, 100, 400, 300), Children = [strip], Components = [nested] });

        // The first stretch settles which view moves, and only the second one is measured. When
        // both directions are equal, the nested view, which scrolls sideways, keeps the drag.
        Drag(new(300, 300), new(300 - left, 300 - up), new(300 - left - inner, 300 - up - outer));

        Assert.Equal((inner, outer), (-strip.Box.Left, Scrolled));
        stage.Pointer.Up(PointerButton.Left);
        // The pointer is still over the nested view, which cannot scroll up or down, so the notch
        // of 120 has to reach the outer one.
        stage.Pointer.Scroll(new(0, -1));
        Rest();
        Assert.Equal((inner, outer + 120), (-strip.Box.Left, Scrolled));
    }

    private static Vector2 At(Vector2 point) => new(point.X, 1920 - point.Y);

    private void Press(Vector2 point)
    {
        stage.Pointer.Move(At(point));
        stage.Pointer.Down(PointerButton.Left);
    }

    /// <summary>Presses at the first point; the way to the second one only makes it a drag.</summary>
    private void Drag(Vector2 from, Vector2 begin, Vector2 to)
    {
        Press(from);
        stage.Pointer.Move(At(begin));
        stage.Pointer.Move(At(to));
    }

    private void Rest()
    {
        // Eight seconds outlast the longest movement here; the check then makes sure that nothing
        // is still on its way.
        loop.Run(8);
        stage.AssertAtRest();
    }
}
