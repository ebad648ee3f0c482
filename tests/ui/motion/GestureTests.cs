/*
 * Plays tap, long press, swipe and drag gestures with a simulated pointer on a node of 200 x 200.
 * Place puts the gestures on the stage, Move steers the pointer by offsets from the node's centre,
 * and ticks of the loop let time pass while the button is down. Listeners write what they are told
 * into one list, whose content and order are then compared.
 */
using Engine;
using Norvo.GameEngine.UI.Gestures;
using SkiaSharp;

namespace Norvo.UI.Tests;

public class GestureTests
{
    private readonly Loop loop = new();
    private readonly Stage stage;
    private readonly List<string> seen = [];

    public GestureTests()
    {
        stage = new(loop, new(1080, 1920));
        // The pointer must lie on the node before a test presses the button.
        Move(0, 0);
    }

    [Theory]
    [InlineData(0.4, 0, "tap")]
    [InlineData(0.6, 0, "")]
    [InlineData(0.1, 20, "")]
    [InlineData(0.1, 300, "")]
    [InlineData(1.1, 0, "long")]
    [InlineData(1.1, 20, "")]
    public void ATapIsShortAndALongPressIsToldWhileItIsHeld(double seconds, int way, string expected)
    {
        var (tap, hold) = (new JGestureTap(), new JGestureLongPress());
        tap.OnTap.AddListener(() => seen.Add("tap"));
        hold.OnLongPress.AddListener(() => seen.Add("long"));
        Place(tap, hold);

        stage.Pointer.Down(PointerButton.Left);
        // A way of 20 is taken back at once, so the pointer is released where it was pressed and
        // yet the gesture is lost. At 300 it stays outside the node.
        Move(way, 0);
        if (way < 100)
            Move(0, 0);
        for (double passed = 0; passed < seconds; passed += 0.1)
            loop.Tick(0.1);
        // Checking before the release shows that the long press is told during the hold; the check
        // at the end shows that letting go adds no tap.
        if (expected == "long")
            Assert.Equal(["long"], seen);
        stage.Pointer.Up(PointerButton.Left);

        Assert.Equal(expected, string.Join(", ", seen));
    }

    [Theory]
    [InlineData(40, 40, 0.1, "right")]
    [InlineData(-40, 40, 0.1, "left")]
    [InlineData(0, 60, 0.1, "up")]
    [InlineData(10, -60, 0.1, "down")]
    [InlineData(50, 0, 0.1, "")]
    [InlineData(60, 0, 0.8, "")]
    public void ASwipeIsQuickAndLongEnough(float x, float y, double seconds, string expected)
    {
        var swipe = new JGestureSwipe();
        swipe.OnSwipeLeft.AddListener(_ => seen.Add("left"));
        swipe.OnSwipeRight.AddListener(_ => seen.Add("right"));
        swipe.OnSwipeUp.AddListener(_ => seen.Add("up"));
        swipe.OnSwipeDown.AddListener(_ => seen.Add("down"));
        Place(swipe);

        // With no threshold the move by 1 already begins the drag, so the way from there to the
        // release is exactly x and y.
        stage.Pointer.DragThreshold = 0;
        stage.Pointer.Down(PointerButton.Left);
        Move(1, 0);
        for (double passed = 0; passed < seconds; passed += 0.1)
            loop.Tick(0.1);
        Move(1 + x, y);
        stage.Pointer.Up(PointerButton.Left);

        // The length of the whole way counts, not that of one axis: 40 and 40 make about 57 and
        // are enough, while 50 is not. When both axes are equal, the horizontal one gives the
        // direction.
        Assert.Equal(expected, string.Join(", ", seen));
    }

    [Fact]
    public void ADragTellsItsStepsAndPassesThemOn()
    {
        var (inner, outer) = (new JGestureDrag { ForwardEventsToParents = true }, new JGestureDrag());
        inner.OnDragEvent.AddListener(step => seen.Add($"{step.DragDirection} {step.DragDelta.Length()}"));
        outer.OnDragEvent.AddListener(_ => seen.Add("outer"));
        Place(outer).Add(new() { Margins = default, Components = [inner] });

        stage.Pointer.Down(PointerButton.Left);
        Move(20, 0);
        Move(20, 15);
        stage.Pointer.Up(PointerButton.Left);

        // The first move only begins the drag and has no direction or length. Each step reaches
        // the inner listener first and then, passed on, the outer one.
        Assert.Equal(["None 0", "outer", "Up 15", "outer"], seen);
    }

    private Node Place(params Component[] components)
    {
        var node = new Node { Box = SKRect.Create(0, 0, 200, 200), Components = components };
        stage.Default.Page.Add(node);
        return node;
    }

    /// <summary>
    /// The node's centre is 100 below the top of a screen 1920 high, and the pointer counts from
    /// the bottom, so y is 1820 there and grows upwards.
    /// </summary>
    private void Move(float x, float y) => stage.Pointer.Move(new(100 + x, 1820 + y));
}
