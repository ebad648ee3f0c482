namespace Engine;

/// <summary>A line of a <see cref="TextLayout"/>: its characters and where they lie in the box. Spaces at its end take
/// no part in <paramref name="Width"/>.</summary>
/// <param name="IsCut">It ends in "…" in place of the rest.</param>
public sealed record TextLine(
    int Start, int End, float Left, float Top, float Width, float Height, float Baseline, bool IsCut = false);
