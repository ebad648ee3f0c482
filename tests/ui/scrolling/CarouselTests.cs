/*
 * Turns the pages of a carousel by drags, calls, focus and wheel, and checks which page lies in
 * view afterwards. The constructor lets the carousel settle before it adds the listeners, so the
 * list of events holds only what a test causes. PageInSight looks for a page exactly at the left
 * edge and gives -1 while the carousel stands between two, so tests run the loop until the
 * movement is over.
 */
using Engine;
using Norvo.GameEngine.UI;
using Norvo.UI.Widgets;
using SkiaSharp;

namespace Norvo.UI.Tests;

/// <summary>Four pages 600 wide, at the top left of the screen.</summary>
public class CarouselTests
{
    private readonly Loop loop = new();
    private readonly Stage stage;
    private readonly Carousel carousel;
    private readonly Node[] pages = [.. Enumerable.Range(0, 4).Select(_ => new Node())];
    private readonly List<string> told = [];

    public CarouselTests()
    {
        stage = new(loop, new(1080, 1920));
        carousel = new() { Box = SKRect.Create(0, 0, 600, 300), Pages = pages };
        stage.Default.Page.Add(carousel);
        loop.Run(0.1);
        carousel.Snap.OnSelectionChangeStartEvent.AddListener(() => told.Add("start"));
        carousel.Snap.OnSelectionPageChangedEvent.AddListener(page => told.Add($"page {page}"));
        carousel.Snap.OnSelectionChangeEndEvent.AddListener(page => told.Add($"end {page}"));
    }

    /// <summary>That of the only page in sight; it must lie exactly there.</summary>
    private int PageInSight => Array.FindIndex(pages, page => page.BoxIn(carousel).Left == 0);

    /// <summary>
    /// A hard swipe turns one page once the way passes 100, however long it is, and not before the
    /// first page. A fast swipe does so at 150, but 250 is too long for one: the nearest page then
    /// decides, with the border at half a page, 300, so 250 returns and 350 turns. Without either,
    /// only the nearest page counts.
    /// </summary>
    [Theory]
    [InlineData(true, false, 120, 1)]
    [InlineData(true, false, 590, 1)]
    [InlineData(true, false, 80, 0)]
    [InlineData(true, false, -300, 0)]
    [InlineData(false, true, 150, 1)]
    [InlineData(false, true, 250, 0)]
    [InlineData(false, true, 350, 1)]
    [InlineData(false, true, 90, 0)]
    [InlineData(false, false, 310, 1)]
    public void ADragTurnsAPageOrReturns(bool hard, bool fast, float way, int page)
    {
        (carousel.Snap.UseHardSwipe, carousel.Snap.UseFastSwipe, carousel.Snap.FastSwipeThreshold) = (hard, fast, 100);
        Drag(way);
        loop.Run(3);
        stage.AssertAtRest();

        Assert.Equal(page, PageInSight);
        Assert.Equal(page, carousel.Snap.CurrentPage);
        // A drag that returns still tells its start and end, but no change of page.
        Assert.Equal(page == 0 ? ["start", "end 0"] : ["start", "page 1", "end 1"], told);
        Assert.Equal(Enumerable.Range(0, 4).Select(dot => dot == page), Dots());
    }

    [Fact]
    public void PagesTurnWhenTold()
    {
        // There is no page before the first and none with index 4, so neither call may tell
        // anything or move.
        carousel.Snap.PreviousScreen();
        carousel.Snap.GoToScreen(4);
        Assert.Empty(told);
        carousel.Snap.GoToScreen(3);
        loop.Run(3);
        carousel.Snap.NextScreen();
        Assert.Equal(3, PageInSight);
        Assert.Equal(["start", "page 3", "end 3"], told);

        // Reset takes effect at once, without a run of the loop.
        carousel.Snap.Reset();
        Assert.Equal(0, PageInSight);
    }

    [Fact]
    public void TheFocusTurnsToItsPage()
    {
        pages[2].Add(new() { Box = SKRect.Create(10, 10, 100, 100), Components = [new JButton()] });
        // The focus goes to the button on a page out of sight, and the carousel has to follow it.
        stage.Keyboard.Press(new(Key.Tab));
        loop.Run(3);
        Assert.Equal(2, PageInSight);

        // Narrower pages lie at other offsets, so the carousel must line page 2 up again after the
        // change.
        carousel.SizeDelta = new(400, 300);
        loop.Run(0.1);
        Assert.Equal(2, PageInSight);
    }

    [Fact]
    public void OnePushOfTheWheelSidewaysTurnsOnePage()
    {
        stage.Pointer.Move(new(300, 1800));
        stage.Pointer.Scroll(new(1, 0));
        loop.Run(3);
        Assert.Equal(1, PageInSight);
    }

    /// <summary>
    /// The first child of a dot is its mark for the current page.
    /// </summary>
    private IEnumerable<bool> Dots() => carousel.Snap.Pagination!.Children.Select(dot => dot.Children[0].Active);

    private void Drag(float way)
    {
        stage.Pointer.Move(new(600, 1800));
        stage.Pointer.Move(new(300, 1800));
        stage.Pointer.Down(PointerButton.Left);
        // The first 11 units only make the press a drag, and way counts from there. A positive way
        // moves the pointer left, towards the next page: 120 goes from 300 over 289 to 169.
        stage.Pointer.Move(new(300 - 11 * Math.Sign(way), 1800));
        stage.Pointer.Move(new(300 - 11 * Math.Sign(way) - way, 1800));
        loop.Run(0.5);
        stage.Pointer.Up(PointerButton.Left);
    }
}
