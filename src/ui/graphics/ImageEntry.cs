/*
 * Builds a page of captioned rows that show JImage in its types. Build adds the rows from top to
 * bottom, and Row finds its place from the last child of the page, so the order of calls is the
 * order on the page. The filled rows come from the FillMethod enum itself, with Origins supplying
 * one image for each starting point.
 */
using Engine;
using Norvo.GameEngine.UI;
using SkiaSharp;

namespace Norvo.UI.Gallery;

/// <summary>The ways in which an image shows its sprite.</summary>
public sealed class ImageEntry() : GalleryEntry("images", "graphics")
{
    private const float Width = 180;
    private const float Height = 156;
    private const float Gap = Measures.Space2;

    /// <summary>
    /// One sprite shared by the sliced and tiled samples; its border is what slicing keeps in
    /// shape.
    /// </summary>
    private static readonly Sprite Framed = new("days/midi") { Border = new(24) };

    public override Node Build(Exhibit exhibit)
    {
        var page = new Node { Margins = default };
        Row(page, "simple", new("items/gift-box"), new("icons/gift", Colors.Fir), new() { color = Colors.Sun });
        Row(page, "any shape, its own", new("mirel/happy"), new("mirel/happy") { preserveAspect = true });
        Row(page, "sliced",
            new(Framed) { type = JImage.Type.Sliced }, new(Framed) { type = JImage.Type.Sliced, fillCenter = false });
        Row(page, "tiled",
            new("icons/star", Colors.Amber) { type = JImage.Type.Tiled }, new(Framed) { type = JImage.Type.Tiled });
        foreach (var method in Enum.GetValues<JImage.FillMethod>())
            Row(page, $"{method}", [.. Origins(method)]);
        return page;
    }

    private static IEnumerable<JImage> Origins(JImage.FillMethod method)
    {
        // Bars can start from two sides, the radial methods from four corners or sides.
        var origins = method is JImage.FillMethod.Horizontal or JImage.FillMethod.Vertical ? 2 : 4;
        // In the initializer fillMethod must come before fillOrigin, because a new method sets the
        // origin back to 0.
        for (var origin = 0; origin < origins; origin++)
            yield return new("days/saturday")
            {
                type = JImage.Type.Filled, fillMethod = method, fillOrigin = origin, fillAmount = 0.7f,
            };
    }

    private static void Row(Node page, string name, params JImage[] images)
    {
        // The first row starts at the margin, later ones below the last child. Caption and images
        // share Height, so it does not matter which of them came last.
        var top = page.Children is [.., var last] ? last.Box.Bottom + Gap : Measures.Space4;
        page.Add(new Text(name, TextStyles.Caption) { Box = SKRect.Create(Measures.Space4, top, 240, Height) });
        for (var column = 0; column < images.Length; column++)
            page.Add(new Surface
            {
                Box = SKRect.Create(280 + column * (Width + Gap), top, Width, Height), Color = Colors.Card,
                Children = [new() { Margins = default, Components = [images[column]] }],
            });
    }
}
