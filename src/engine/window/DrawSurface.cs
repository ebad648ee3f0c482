using SkiaSharp;

namespace Engine;

/// <summary>What a window draws on.</summary>
internal abstract class DrawSurface : IDisposable
{
    public virtual GraphicsFacts Graphics => default;

    /// <summary>A canvas of this many pixels for the next frame. It holds the last one, unless it is blank.</summary>
    public abstract SKCanvas Begin(int width, int height, out bool isBlank);

    /// <summary>What was drawn last.</summary>
    public abstract SKImage Snapshot();

    /// <summary>Shows the picture, of which these rectangles are new.</summary>
    public abstract void Present(SKRectI[] areas);

    public abstract void Dispose();
}
