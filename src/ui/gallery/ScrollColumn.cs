/*
 * Stacks rows from the top in a content node, which a scroll view moves within a clipped viewport.
 * Setting Rows replaces them and stacks the new ones; whoever shows, hides or resizes a row later
 * has to call Stack.
 */
using System.Numerics;
using Engine;
using Norvo.GameEngine.UI;

namespace Norvo.UI.Gallery;

/// <summary>Nodes of any height below each other, as wide as the column. What doesn't fit scrolls.</summary>
internal sealed class ScrollColumn : Node
{
    private readonly Node content = new() { AnchorMin = Vector2.UnitY, AnchorMax = Vector2.One, Pivot = new(0.5f, 1) };
    private readonly float gap;

    public ScrollColumn(float gap)
    {
        this.gap = gap;
        var bar = new Scrollbar();
        Children =
        [
            new() { Margins = default, ClipCorner = 0, Children = [content] },
            new()
            {
                AnchorMin = Vector2.UnitX, AnchorMax = Vector2.One, Pivot = new(0, 0.5f), SizeDelta = new(Scrollbar.Width, 0),
                Components = [bar],
            },
        ];
        // Needs the children set before, as the first of them is the viewport.
        Attach(new JScrollView { content = content, viewport = Children[0], verticalScrollbar = bar });
    }

    public IReadOnlyList<Node> Rows
    {
        get => content.Children;
        set
        {
            // Goes through a copy, since destroying a row can change the list of children. Old
            // rows are gone afterwards and can't be handed in again.
            foreach (var row in content.Children.ToArray())
                row.Destroy();
            foreach (var row in value)
            {
                (row.AnchorMin, row.AnchorMax, row.Pivot) = (Vector2.UnitY, Vector2.One, new(0.5f, 1));
                content.Add(row);
            }
            Stack();
        }
    }

    /// <summary>Places the rows anew, after some were shown or hidden.</summary>
    public void Stack()
    {
        var top = 0f;
        foreach (var row in content.Children.Where(row => row.Active))
        {
            row.AnchoredPosition = new(0, -top);
            top += row.SizeDelta.Y + gap;
        }
        // Takes off the gap after the last row: heights 40 and 60 with gap 10 give 120 - 10 = 110.
        // Without rows, Max keeps it at 0.
        content.SizeDelta = new(0, Math.Max(0, top - gap));
    }
}
