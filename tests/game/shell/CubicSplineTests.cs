/*
 * Checks CubicSpline by single values and by points spread along a line.
 */
using System.Numerics;
using Tqv.Utility;

namespace Tqv.Tests.Shell;

public class CubicSplineTests
{
    /// <summary>
    /// The first half is 1.5x - 0.5x³, so 0.5 gives 0.75 - 0.0625 = 0.6875.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.5f, 0.6875f)]
    [InlineData(1, 1)]
    [InlineData(1.5f, 0.6875f)]
    [InlineData(2, 0)]
    public void A_curve_goes_through_its_points_and_has_no_corner(float x, float expected) =>
        Assert.Equal(expected, new CubicSpline([0, 1, 2], [0, 1, 0]).Eval(x), 0.0001f);

    /// <summary>
    /// The line is 15 long, so four points lie 5 apart.
    /// </summary>
    [Fact]
    public void Points_along_a_line_lie_at_equal_distances() => Assert.Equal(
        [new(0, 0), new(3, 4), new(6, 8), new(9, 12)],
        CubicSpline.FitParametric([new(0, 0), new(6, 8), new(9, 12)], 4).Select(point => Vector2.Round(point)));
}
