/*
 * Draws two lines through the same points, one with sharp corners and one led through a spline,
 * and a whole number of the exhibit sets how many points both get.
 */
using System.Numerics;
using Engine;
using Norvo.UI;
using Norvo.UI.Gallery;

namespace Tqv.UI.Views;

/// <summary>The same points with sharp corners above and with smooth ones below.</summary>
public sealed class UILineEntry() : GalleryEntry("thick-line", "views")
{
    /// <summary>
    /// The fourth repeats the third; SetPoints drops it, so counts 3 and 4 draw the same lines.
    /// </summary>
    private static readonly Vector2[] Points =
        [new(-300, -80), new(-100, 80), new(60, -60), new(60, -60), new(300, 60)];

    public override Node Build(Exhibit exhibit)
    {
        var sharp = new UILine { Anchor = new(0.5f), AnchoredPosition = new(0, 160) };
        // The spline needs more than two points, so at count 2 this one is straight too.
        var smooth = new UILine { Anchor = new(0.5f), AnchoredPosition = new(0, -160), CubicSplinePoints = 40 };
        foreach (var line in new[] { sharp, smooth })
            line.SetColor(Colors.Selection.Focus);
        exhibit.Value("points", Points.Length, count =>
        {
            sharp.SetPoints(Points.Take((int)count));
            smooth.SetPoints(Points.Take((int)count));
        }, 0, Points.Length, isWhole: true);
        return new() { SizeDelta = new(700, 600), Children = [sharp, smooth] };
    }
}
