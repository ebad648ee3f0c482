namespace Engine;

/// <summary>How a tween runs from 0 to 1.</summary>
public static class Curves
{
    public static float Linear(float t) => t;

    public static float EaseIn(float t) => t * t * t;

    public static float EaseOut(float t) => 1 - EaseIn(1 - t);

    /// <summary>Slows down less than <see cref="EaseOut"/>.</summary>
    public static float EaseOutQuad(float t) => t * (2 - t);

    public static float EaseInOut(float t) => t < 0.5f ? 4 * t * t * t : 1 - 4 * EaseIn(1 - t);

    /// <summary>Lingers longer at both ends than <see cref="EaseInOut"/>.</summary>
    public static float EaseInOutQuart(float t) => t < 0.5f ? 8 * MathF.Pow(t, 4) : 1 - 8 * MathF.Pow(1 - t, 4);

    /// <summary>Grows past its size to 1.15 and settles: how an earned star appears.</summary>
    public static float Pop(float t) =>
        t < 0.7f ? 1.15f * EaseOut(t / 0.7f) : 1.15f - 0.15f * EaseInOut((t - 0.7f) / 0.3f);
}
