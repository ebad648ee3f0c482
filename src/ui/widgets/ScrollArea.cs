using System.Numerics;
using Engine;
using Norvo.GameEngine.UI;

namespace Norvo.UI.Widgets;

/// <summary>Shows a part of a content that is too high, and lets the player scroll it. The content's height counts; its
/// width is that of the area.</summary>
public sealed class ScrollArea : Node
{
    private Node? content;

    public ScrollArea()
    {
        ClipCorner = 0;
        var bar = new Scrollbar();
        View = new()
        {
            verticalScrollbar = bar, verticalScrollbarVisibility = JScrollView.ScrollbarVisibility.AutoHide,
        };
        Add(new()
        {
            Order = 1, AnchorMin = Vector2.UnitX, AnchorMax = Vector2.One, Pivot = new(1, 0.5f),
            SizeDelta = new(Scrollbar.Width, 0), Components = [bar],
        });
        Attach(View);
    }

    public JScrollView View { get; }

    public Node? Content
    {
        get => content;
        set
        {
            content?.Destroy();
            View.content = content = value;
            if (value is null)
                return;
            value.AnchorMin = Vector2.UnitY;
            value.AnchorMax = Vector2.One;
            value.Pivot = new(0.5f, 1);
            value.SizeDelta = new(0, value.SizeDelta.Y);
            value.AnchoredPosition = Vector2.Zero;
            Add(value);
        }
    }
}
