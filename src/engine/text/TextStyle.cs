using SkiaSharp;

namespace Engine;

/// <summary>Where text lies in its box: <see cref="Start"/> is left or top.</summary>
public enum TextAlign { Start, Center, End }

/// <summary>How a text looks and how it uses its box.</summary>
public sealed record TextStyle
{
    public float Size { get; init; } = 32;

    /// <summary>From 400 (regular) to 900 (black).</summary>
    public int Weight { get; init; } = 400;

    public bool Italic { get; init; }

    public SKColor Color { get; init; } = SKColors.Black;

    public TextAlign Horizontal { get; init; }

    public TextAlign Vertical { get; init; }

    /// <summary>Goes on in a new line where the box ends.</summary>
    public bool Wrap { get; init; }

    /// <summary>Ends in "…" what the box can't hold; otherwise it reaches over the edge.</summary>
    public bool Ellipsis { get; init; }

    /// <summary>Text that the box can't hold shrinks down to this size; null keeps its size.</summary>
    public float? SmallestSize { get; init; }

    /// <summary>From line to line, as a multiple of the size.</summary>
    public float LineHeight { get; init; } = 1.3f;

    /// <summary>All digits take the same room, so that a number stands still while it counts.</summary>
    public bool FixedDigits { get; init; }

    /// <summary>Shows a sign for each character that the game's font lacks, in place of looking in others.</summary>
    public bool OwnFontOnly { get; init; }
}
