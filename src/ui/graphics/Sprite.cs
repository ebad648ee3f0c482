using System.Numerics;
using Engine;

namespace Norvo.GameEngine.UI;

/// <summary>A picture, and how an image may stretch or repeat it.</summary>
public sealed record Sprite(PictureSource Picture)
{
    /// <param name="name">Of a file in the game's art, such as "icons/close".</param>
    public Sprite(string name) : this(Pictures.Get(name)) { }

    /// <summary>Its edges, which keep their shape while the middle is stretched or repeated.</summary>
    public SpriteBorder Border { get; init; }

    /// <summary>100 make a pixel of the picture as large as a unit of the canvas.</summary>
    public float PixelsPerUnit { get; init; } = 100;

    public Vector2 Size => new(Picture.Size.Width, Picture.Size.Height);

    public static implicit operator Sprite(string name) => new(name);
}

/// <summary>Widths at the four edges, in pixels of the picture.</summary>
public readonly record struct SpriteBorder(float Left, float Bottom, float Right, float Top)
{
    public SpriteBorder(float all) : this(all, all, all, all) { }

    internal bool IsEmpty => this == default;
}
