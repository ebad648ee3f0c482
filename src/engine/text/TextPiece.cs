namespace Engine;

/// <summary>A stretch of a text on one line with one face and size, or a picture.</summary>
/// <param name="Shape">Null for a picture.</param>
internal sealed record TextPiece(int Start, int End, TextRun Run, float Size, ShapedText? Shape);
