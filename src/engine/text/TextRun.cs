using SkiaSharp;

namespace Engine;

/// <summary>A part of a text that may look different; what is null is as in the <see cref="TextStyle"/>.</summary>
public sealed record TextRun(string Text)
{
    /// <summary>A picture among the letters, as high as they are; it keeps its own colours unless the run has
    /// one.</summary>
    public TextRun(PictureSource picture) : this("\uFFFC") => Picture = picture;

    public SKColor? Color { get; init; }

    public int? Weight { get; init; }

    public float? Size { get; init; }

    public bool? Italic { get; init; }

    public bool Underline { get; init; }

    /// <summary>How far it stands above the line.</summary>
    public float Rise { get; init; }

    /// <summary>What <see cref="TextLayout.LinkAt"/> answers on it.</summary>
    public string? Link { get; init; }

    public PictureSource? Picture { get; }

    public static implicit operator TextRun(string text) => new(text);
}
