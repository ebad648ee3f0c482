using SkiaSharp;

namespace Engine;

/// <summary>What a raised surface throws on the ground: moved down and blurred, in canvas units.</summary>
public readonly record struct Shadow(float Down, float Blur, SKColor Color);
