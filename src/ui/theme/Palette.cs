using SkiaSharp;

namespace Norvo.UI;

/// <summary>Three tones of one hue: a puzzle's ground, its hills and art, and its title.</summary>
public sealed record Palette(SKColor Ground, SKColor Mid, SKColor Deep)
{
    public static readonly Palette Mini = Of("F9ECDA", "E9A765", "9A5212");
    public static readonly Palette Midi = Of("F4F0FF", "A99BE0", "5A4A9E");

    private static readonly Palette[] Days =
    [
        Of("FBE8B8", "E6AE3C", "755000"),
        Of("FADCE3", "E38BA4", "8F2D50"),
        Of("FFDCCB", "EE9069", "94401B"),
        Of("D9ECCF", "82B873", "33662F"),
        Of("E5DAF6", "A98AD9", "5C3C96"),
        Of("D2E7F7", "72AEDB", "1F5A88"),
        Of("CDECE6", "5FBDB0", "14665D"),
    ];

    /// <summary>The palette of a regular puzzle, by the weekday of its date.</summary>
    public static Palette Of(DayOfWeek day) => Days[(int)day];

    private static Palette Of(string ground, string mid, string deep) =>
        new(Colors.Hex(ground), Colors.Hex(mid), Colors.Hex(deep));
}
