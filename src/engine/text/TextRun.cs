using SkiaSharp;

namespace Engine;

/// <summary>A part of a text that may look different; what is null is as in the <see cref="TextStyle"/>.</summary>
public sealed record TextRun(string Text)
{
    public SKColor? Color { get; init; }

    public int? Weight { get; init; }

    public float? Size { get; init; }

    public bool? Italic { get; init; }

    public static implicit operator TextRun(string text) => new(text);
}
