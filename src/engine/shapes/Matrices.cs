using SkiaSharp;

namespace Engine;

/// <summary>What Skia does too, without the call into it for what is not turned: a frame does it for every node.
/// </summary>
internal static class Matrices
{
    /// <summary>First the inner one, then the outer one.</summary>
    public static SKMatrix Around(this in SKMatrix outer, in SKMatrix inner) => IsUpright(outer) && IsUpright(inner)
        ? new(
            outer.ScaleX * inner.ScaleX, 0, outer.ScaleX * inner.TransX + outer.TransX,
            0, outer.ScaleY * inner.ScaleY, outer.ScaleY * inner.TransY + outer.TransY,
            0, 0, 1)
        : outer.PreConcat(inner);

    public static SKRect Map(this in SKMatrix matrix, SKRect box) => IsUpright(matrix)
        ? new(
            box.Left * matrix.ScaleX + matrix.TransX, box.Top * matrix.ScaleY + matrix.TransY,
            box.Right * matrix.ScaleX + matrix.TransX, box.Bottom * matrix.ScaleY + matrix.TransY)
        : matrix.MapRect(box);

    private static bool IsUpright(in SKMatrix matrix) => matrix is { SkewX: 0, SkewY: 0, ScaleX: > 0, ScaleY: > 0 };
}
