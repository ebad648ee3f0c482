/*
 * Walks the default layer and then the overlay, and outlines each active node while it remembers
 * the smallest one under the pointer. The thick outline and the tag come after the walk, so they
 * lie over the thin ones. Without a node under the pointer both are left out.
 */
using Engine;
using SkiaSharp;

namespace Norvo.UI.Gallery;

/// <summary>The rectangles of all nodes on a stage, with name and size of the smallest one under the pointer.</summary>
internal static class Outlines
{
    private const float LetterSize = 15;

    public static void Draw(SKCanvas canvas, Stage stage)
    {
        Node? smallest = null;
        foreach (var layer in new[] { stage.Default, stage.Overlay })
            Visit(layer);
        if (smallest is null)
            return;
        var box = smallest.ToScreen.MapRect(SKRect.Create(smallest.Size.X, smallest.Size.Y));
        canvas.OutlineRound(box, 0, 2, Colors.Brick);
        var size = smallest.Size;
        DrawTag(canvas, $"{NodeTitle.Of(smallest)}  {size.X:0.#} x {size.Y:0.#}", box, stage.PixelSize.X);

        void Visit(Node node)
        {
            if (!node.Active)
                return;
            canvas.OutlineRound(
                node.ToScreen.MapRect(SKRect.Create(node.Size.X, node.Size.Y)), 0, 1, Colors.Brick.WithAlpha(100));
            // Areas are in each node's own units, before any scale. At equal areas the node met
            // first stays, so a parent wins over a child that fills it.
            if (node.Contains(stage.Pointer.Position) && (smallest is null || Area(node) < Area(smallest)))
                smallest = node;
            foreach (var child in node.Children)
                Visit(child);
        }
    }

    private static float Area(Node node) => node.Size.X * node.Size.Y;

    /// <summary>Above the box, or in it at the upper edge of the window.</summary>
    private static void DrawTag(SKCanvas canvas, string words, SKRect box, float width)
    {
        var text = new TextLayout(words, new() { Size = LetterSize, Color = Colors.Card });
        var tag = SKRect.Create(text.Size.Width + 16, text.Size.Height + 4);
        // The inner Max keeps the upper bound from falling below 0 when the tag is wider than the
        // window, where Clamp would throw.
        tag.Location = new(
            Math.Clamp(box.Left, 0, Math.Max(0, width - tag.Width)), Math.Max(0, box.Top - tag.Height - 4));
        canvas.FillRound(tag, 6, Colors.Ink);
        text.Draw(canvas, new(tag.Left + 8, tag.Top + 2));
    }
}
