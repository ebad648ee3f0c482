/*
 * Holds one StageView at a time inside a scrolling area with a bar below and a bar beside it. The
 * constructor sets up the bars and the scroll view once. Open then swaps the content: the scroll
 * view's content is the only record of the last window, so Open destroys that before it adds the
 * next.
 */
using Engine;
using Norvo.GameEngine.UI;

namespace Norvo.UI.Gallery;

/// <summary>Where the window of the open entry stands. When that is too large it can be moved.</summary>
internal sealed class StageRoom : Surface
{
    private readonly Scrollbar below = new();
    private readonly Scrollbar beside = new();
    private readonly JScrollView scroll;

    public StageRoom()
    {
        Color = Colors.Mist;
        Corners = Measures.CardCorner;
        ClipCorner = Measures.CardCorner;
        Children =
        [
            new()
            {
                Order = 1, AnchorMax = new(1, 0), Pivot = new(0.5f, 0),
                SizeDelta = new(0, Scrollbar.Width), Components = [below],
            },
            new()
            {
                Order = 1, AnchorMin = new(1, 0), AnchorMax = new(1), Pivot = new(1, 0.5f),
                SizeDelta = new(Scrollbar.Width, 0), Components = [beside],
            },
        ];
        // Both bars hide themselves while the window fits. They are the same objects that the two
        // child nodes carry, so the scroll view steers what those nodes show.
        scroll = Attach(new JScrollView
        {
            horizontal = true, movementType = JScrollView.MovementType.Clamped,
            horizontalScrollbar = below, horizontalScrollbarVisibility = JScrollView.ScrollbarVisibility.AutoHide,
            verticalScrollbar = beside, verticalScrollbarVisibility = JScrollView.ScrollbarVisibility.AutoHide,
        });
    }

    /// <summary>Opens a new window in place of the last one.</summary>
    public StageView Open()
    {
        // Null before the first Open. Afterwards it is the view that the last call returned, so a
        // caller must not go on using that one.
        scroll.content?.Destroy();
        var view = new StageView { Anchor = new(0.5f) };
        Add(view);
        scroll.content = view;
        return view;
    }
}
