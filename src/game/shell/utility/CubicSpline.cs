using System.Numerics;

namespace Tqv.Utility;

/// <summary>A smooth curve through points with rising x. At both ends it runs on straight.</summary>
public sealed class CubicSpline
{
    private readonly float[] x;
    private readonly float[] y;

    /// <summary>The slopes of the curve at its points.</summary>
    private readonly float[] slopes;

    /// <param name="x">At least two.</param>
    public CubicSpline(float[] x, float[] y)
    {
        (this.x, this.y) = (x, y);
        slopes = FitSlopes();
    }

    /// <summary>As many points as wanted, at equal distances along a smooth line through the given ones.</summary>
    public static Vector2[] FitParametric(IReadOnlyList<Vector2> points, int count)
    {
        var distances = new float[points.Count];
        for (var index = 1; index < distances.Length; index++)
            distances[index] = distances[index - 1] + Vector2.Distance(points[index - 1], points[index]);
        var across = new CubicSpline(distances, [.. points.Select(point => point.X)]);
        var up = new CubicSpline(distances, [.. points.Select(point => point.Y)]);
        return
        [
            .. Enumerable.Range(0, count).Select(index => distances[^1] * index / (count - 1))
                .Select(distance => new Vector2(across.Eval(distance), up.Eval(distance))),
        ];
    }

    public float Eval(float at)
    {
        var index = Array.BinarySearch(x, at);
        var from = Math.Clamp(index < 0 ? ~index - 1 : index, 0, x.Length - 2);
        var (width, height) = (x[from + 1] - x[from], y[from + 1] - y[from]);
        var share = (at - x[from]) / width;
        var rest = 1 - share;
        return rest * y[from] + share * y[from + 1]
            + share * rest * (rest * (slopes[from] * width - height) + share * (height - slopes[from + 1] * width));
    }

    /// <summary>Each slope depends on its neighbours only, so one way there and one back solve all equations.</summary>
    private float[] FitSlopes()
    {
        var last = x.Length - 1;
        var factors = new float[x.Length];
        var solved = new float[x.Length];
        for (var index = 0; index <= last; index++)
        {
            var before = index == 0 ? 0 : 1 / (x[index] - x[index - 1]);
            var after = index == last ? 0 : 1 / (x[index + 1] - x[index]);
            var bend = 3 * ((index == 0 ? 0 : (y[index] - y[index - 1]) * before * before)
                + (index == last ? 0 : (y[index + 1] - y[index]) * after * after));
            var (factor, value) = index == 0 ? (0, 0) : (factors[index - 1], solved[index - 1]);
            var divisor = 2 * (before + after) - factor * before;
            factors[index] = after / divisor;
            solved[index] = (bend - value * before) / divisor;
        }
        for (var index = last - 1; index >= 0; index--)
            solved[index] -= factors[index] * solved[index + 1];
        return solved;
    }
}
