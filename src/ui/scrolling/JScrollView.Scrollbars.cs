/*
 * Ties two optional scrollbars to the scroll view, both ways. A bar's onValueChanged sets the
 * normalized position, and when place has changed LateTick gives each bar its share and position
 * through UpdateScrollbars. Setters and changes of rectangle or children don't lay out at once but
 * mark the node; SetLayoutHorizontal then decides which bars need room, and MakeRoom takes it from
 * the viewport by margins. These decisions read place, so UpdateBounds has to follow each change
 * of size.
 */
using System.Numerics;
using Engine;

namespace Norvo.GameEngine.UI;

public partial class JScrollView : ILayoutController
{
    public enum ScrollbarVisibility
    {
        Permanent,

        /// <summary>Hidden while all fits.</summary>
        AutoHide,

        /// <summary>And the view takes its place then. For that both have to stand directly on the scroll view's
        /// node.</summary>
        AutoHideAndExpandViewport,
    }

    public Scrollbar? horizontalScrollbar
    {
        get;
        set
        {
            // The old bar has to be let go before the field changes, or it would go on scrolling
            // this view.
            field?.onValueChanged.RemoveListener(ScrollHorizontally);
            SetAndLayOut(ref field, value);
            field?.onValueChanged.AddListener(ScrollHorizontally);
        }
    }

    public Scrollbar? verticalScrollbar
    {
        get;
        set
        {
            field?.onValueChanged.RemoveListener(ScrollVertically);
            SetAndLayOut(ref field, value);
            field?.onValueChanged.AddListener(ScrollVertically);
        }
    }

    public ScrollbarVisibility horizontalScrollbarVisibility { get; set => SetAndLayOut(ref field, value); }

    public ScrollbarVisibility verticalScrollbarVisibility { get; set => SetAndLayOut(ref field, value); }

    /// <summary>Between the scrollbar and a view that makes room for it.</summary>
    public float horizontalScrollbarSpacing { get; set => SetAndLayOut(ref field, value); }

    public float verticalScrollbarSpacing { get; set => SetAndLayOut(ref field, value); }

    private bool IsHorizontalExpanding => IsExpanding(horizontalScrollbar, horizontalScrollbarVisibility);

    private bool IsVerticalExpanding => IsExpanding(verticalScrollbar, verticalScrollbarVisibility);

    void ILayoutController.SetLayoutHorizontal()
    {
        if (content is null || !(IsHorizontalExpanding || IsVerticalExpanding))
            return;
        // Beside each scrollbar less fits, so one may call for the other.
        var (isBelow, isBeside) = (false, false);
        // Starts without bars, so that room taken in an earlier pass doesn't count.
        MakeRoom(isBelow, isBeside);
        if (IsVerticalExpanding && vScrollingNeeded)
            MakeRoom(isBelow, isBeside = true);
        if (IsHorizontalExpanding && hScrollingNeeded)
            MakeRoom(isBelow = true, isBeside);
        // The lower bar has taken height. In a view of 100 by 100 with bars of 10 and no spacing,
        // a content of 120 by 95 fits in height at first, but not in the 90 that are left.
        if (IsVerticalExpanding && vScrollingNeeded && !isBeside)
            MakeRoom(isBelow, true);
    }

    /// <summary>
    /// SetLayoutHorizontal has settled both directions, as each depends on the other.
    /// </summary>
    void ILayoutController.SetLayoutVertical() { }

    protected override void OnRectangleChanged() => MakeRoomSoon();

    protected override void OnChildrenChanged() => MakeRoomSoon();

    /// <summary>
    /// With a bar or viewport elsewhere in the tree the bar merely hides, as with AutoHide. True
    /// also means that neither is null, on which MakeRoom relies.
    /// </summary>
    private bool IsExpanding(Scrollbar? bar, ScrollbarVisibility visibility) =>
        visibility == ScrollbarVisibility.AutoHideAndExpandViewport
        && bar?.Node.Parent == Node && viewport?.Parent == Node;

    private void MakeRoom(bool isBelow, bool isBeside)
    {
        var below = isBelow ? horizontalScrollbar!.Node.Size.Y + horizontalScrollbarSpacing : 0;
        var beside = isBeside ? verticalScrollbar!.Node.Size.X + verticalScrollbarSpacing : 0;
        viewport!.Margins = new(0, 0, beside, below);
        if (IsVerticalExpanding && horizontalScrollbar is not null)
            Stretch(horizontalScrollbar.Node, Vector2.UnitX, 0, beside);
        if (IsHorizontalExpanding && verticalScrollbar is not null)
            Stretch(verticalScrollbar.Node, Vector2.UnitY, below, 0);
        // The content may change its size with the view, and the next check in SetLayoutHorizontal
        // reads place.
        Node.Stage!.Layout.Rebuild(content!);
        UpdateBounds();

        // Spans the bar along the axis, less low and high at its ends, and leaves it as it is
        // across. Beside a vertical bar 20 wide with a spacing of 4, the horizontal one gets X
        // offsets of 0 and -24.
        static void Stretch(Node bar, Vector2 axis, float low, float high)
        {
            var across = Vector2.One - axis;
            bar.AnchorMin *= across;
            bar.AnchorMax = bar.AnchorMax * across + axis;
            bar.OffsetMin = bar.OffsetMin * across + axis * low;
            bar.OffsetMax = bar.OffsetMax * across - axis * high;
        }
    }

    /// <summary>The rows of a list don't tell how long it is, so one that has more entries shows no
    /// scrollbar.</summary>
    private void UpdateScrollbars(Vector2 offset)
    {
        // A view of 200 on a content of 800 gives 0.25; pulled 40 past an edge it is 160 / 800 =
        // 0.2, so the bar shrinks.
        var shares = cursor.Count > visibleElements.Count
            ? Vector2.One
            : Vector2.Clamp((place.View - Vector2.Abs(offset)) / (place.High - place.Low), Vector2.Zero, Vector2.One);
        horizontalScrollbar?.Show(shares.X, horizontalNormalizedPosition);
        verticalScrollbar?.Show(shares.Y, verticalNormalizedPosition);
    }

    private void UpdateScrollbarVisibility()
    {
        if (verticalScrollbar is not null && verticalScrollbarVisibility != ScrollbarVisibility.Permanent)
            verticalScrollbar.Node.Active = vScrollingNeeded;
        if (horizontalScrollbar is not null && horizontalScrollbarVisibility != ScrollbarVisibility.Permanent)
            horizontalScrollbar.Node.Active = hScrollingNeeded;
    }

    private void ScrollHorizontally(float value)
    {
        if (IsWorking)
            horizontalNormalizedPosition = value;
    }

    private void ScrollVertically(float value)
    {
        if (IsWorking)
            verticalNormalizedPosition = value;
    }

    /// <summary>
    /// Clearing hasRebuiltLayout makes EnsureLayoutHasRebuilt settle the layout and show the bars
    /// again, which a new bar needs even if the content stands still.
    /// </summary>
    private void SetAndLayOut<T>(ref T field, T value)
    {
        field = value;
        hasRebuiltLayout = false;
        MakeRoomSoon();
    }

    private void MakeRoomSoon()
    {
        if (IsWorking && (IsHorizontalExpanding || IsVerticalExpanding))
            Node.Stage!.Layout.Mark(Node);
    }
}
