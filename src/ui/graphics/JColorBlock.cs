using SkiaSharp;

namespace Norvo.GameEngine.UI.Internal;

/// <summary>The tints of a control in its states, and how fast they change.</summary>
public struct JColorBlock
{
    public static JColorBlock defaultColorBlock => new()
    {
        normalColor = SKColors.White,
        highlightedColor = Gray(245, 255),
        pressedColor = Gray(200, 255),
        disabledColor = Gray(200, 128),
        colorMultiplier = 1,
        fadeDuration = 0.1f,
    };

    /// <summary>The name of this block within the skin <see cref="colorBlockSkinRef"/>.</summary>
    public string? colorBlockRef { get; set; }

    public string? colorBlockSkinRef { get; set; }

    public SKColorF normalColor { get; set; }

    public SKColorF highlightedColor { get; set; }

    public SKColorF pressedColor { get; set; }

    public SKColorF disabledColor { get; set; }

    public float colorMultiplier { get; set; }

    /// <summary>Seconds.</summary>
    public float fadeDuration { get; set; }

    /// <summary>Compares the four colours only.</summary>
    public static bool Equals(JColorBlock mine, JColorBlock other) =>
        mine.normalColor.Matches(other.normalColor)
        && mine.highlightedColor.Matches(other.highlightedColor)
        && mine.pressedColor.Matches(other.pressedColor)
        && mine.disabledColor.Matches(other.disabledColor);

    private static SKColorF Gray(byte level, byte alpha) => new SKColor(level, level, level, alpha);
}
