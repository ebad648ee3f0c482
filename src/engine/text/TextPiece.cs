using SkiaSharp;

namespace Engine;

/// <summary>A stretch of a text with one face, size and colour.</summary>
internal sealed record TextPiece(int Start, ShapedText Shape, float Size, SKColor? Color)
{
    public int End => Start + Shape.Advances.Length;
}
