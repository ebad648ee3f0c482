namespace Engine;

/// <summary>The radii of a rectangle's corners. Radii that don't fit are made smaller, so <see cref="Pill"/> gives
/// half circles at any height.</summary>
public readonly record struct Corners(float TopLeft, float TopRight, float BottomRight, float BottomLeft)
{
    public static readonly Corners Pill = 10_000;

    public static Corners Top(float radius) => new(radius, radius, 0, 0);

    public static Corners Bottom(float radius) => new(0, 0, radius, radius);

    /// <summary>Those of a line that runs this far outside of the same rectangle.</summary>
    public Corners Grow(float by) => new(TopLeft + by, TopRight + by, BottomRight + by, BottomLeft + by);

    public static implicit operator Corners(float radius) => new(radius, radius, radius, radius);
}
