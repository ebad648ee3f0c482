/*
 * Compares, multiplies and blends colours channel by channel in floating point, alpha included,
 * without clamping the results.
 */
using SkiaSharp;

namespace Norvo.GameEngine.UI.Internal;

public static class ColorMath
{
    public static readonly SKColorF White = SKColors.White;
    public static readonly SKColorF Clear = new(0, 0, 0, 0);

    /// <summary>The same to the eye, and after any arithmetic.</summary>
    public static bool Matches(this SKColorF color, SKColorF other)
    {
        var (red, green, blue, alpha) =
            (color.Red - other.Red, color.Green - other.Green, color.Blue - other.Blue, color.Alpha - other.Alpha);
        // The squared distance over four channels, so colours match within 0.00001. A single step
        // of 1/255 in one channel gives about 0.000015 and still counts as a difference.
        return red * red + green * green + blue * blue + alpha * alpha < 1e-10f;
    }

    public static SKColorF Times(this SKColorF color, SKColorF other) =>
        new(color.Red * other.Red, color.Green * other.Green, color.Blue * other.Blue, color.Alpha * other.Alpha);

    public static SKColorF Times(this SKColorF color, float factor) =>
        color.Times(new SKColorF(factor, factor, factor, factor));

    /// <summary>
    /// A share of 0 gives the colour itself and 1 the target; values beyond that overshoot.
    /// </summary>
    public static SKColorF Towards(this SKColorF color, SKColorF target, float share) =>
        new(color.Red + (target.Red - color.Red) * share, color.Green + (target.Green - color.Green) * share,
            color.Blue + (target.Blue - color.Blue) * share, color.Alpha + (target.Alpha - color.Alpha) * share);
}
