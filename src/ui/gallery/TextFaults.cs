using Engine;
using Norvo.GameEngine.UI;
using SkiaSharp;

namespace Norvo.UI.Gallery;

/// <summary>Finds texts that leave their place: their own box, the ground that they stand on, or the window. Smaller
/// letters and "…" are fine, and so is what a scroll view hides.</summary>
public static class TextFaults
{
    /// <summary>Pixels that rounding may take.</summary>
    private const float Tolerance = 1.5f;

    public static IEnumerable<string> On(Stage stage) =>
        new[] { stage.Default, stage.Overlay }.SelectMany(In);

    private static IEnumerable<string> In(Node node)
    {
        if (!node.Active || node.Opacity <= 0)
            return [];
        return TextsOn(node)
            .Where(text => !string.IsNullOrWhiteSpace(text.Words) && Leaves(node, text.Layout))
            .Select(text => $"\"{text.Words}\" leaves its place in {NodeTitle.Of(HolderOf(node))}")
            .Concat(node.Children.SelectMany(In));
    }

    private static IEnumerable<(string? Words, TextLayout Layout)> TextsOn(Node node)
    {
        if (node is Text own)
            yield return (own.Content, own.Layout);
        foreach (var component in node.Components)
            if (component is JText { IsWorking: true } text)
                yield return (text.text, text.Layout);
    }

    private static bool Leaves(Node node, TextLayout layout)
    {
        if (layout.Overflows)
            return true;
        var letters = node.ToScreen.MapRect(LettersOf(layout));
        for (var above = node; above is not null; above = above.Parent)
        {
            if (above.Find<IScrollView>() is not null)
                return false;
            if (above is not Canvas && above.ClipCorner is null && !HasGround(above))
                continue;
            var ground = above.ToScreen.MapRect(SKRect.Create(above.Size.X, above.Size.Y));
            ground.Inflate(Tolerance, Tolerance);
            // What lies wholly beside a ground is a label for it.
            return !ground.Contains(letters) && ground.IntersectsWith(letters);
        }
        return false;
    }

    /// <summary>From the top of the capitals to the last baseline.</summary>
    private static SKRect LettersOf(TextLayout layout)
    {
        const float capitals = 0.7f;
        var lines = layout.Lines;
        return new(
            lines.Min(line => line.Left), lines[0].Baseline - capitals * layout.FontSize,
            lines.Max(line => line.Left + line.Width), lines[^1].Baseline);
    }

    private static bool HasGround(Node node) =>
        node is Surface { Color.Alpha: > 0 } or Surface { Outline: > 0 }
        || node.Components.Any(each => each is JGraphic and not JText && each.IsWorking);

    /// <summary>The nearest node above that others know by its class.</summary>
    private static Node HolderOf(Node node)
    {
        while (node.Parent is { } parent && IsNameless(node))
            node = parent;
        return node;
    }

    private static bool IsNameless(Node node) =>
        node is Text || !node.GetType().IsPublic || node.GetType() == typeof(Node);
}
