using SkiaSharp;

namespace Engine;

/// <summary>What a window draws on.</summary>
internal abstract class DrawSurface : IDisposable
{
    public virtual GraphicsFacts Graphics => default;

    /// <summary>A canvas of this many pixels for the next frame.</summary>
    public abstract SKCanvas Begin(int width, int height);

    /// <summary>What was drawn last.</summary>
    public abstract SKImage Snapshot();

    /// <summary>Shows what was drawn.</summary>
    public abstract void Present();

    public abstract void Dispose();
}
