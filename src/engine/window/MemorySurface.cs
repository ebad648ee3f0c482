/*
 * Lets Skia draw straight into the memory that SDL keeps for the window, so that no copy lies
 * between them. Begin must come first, as it makes the Skia surface that Snapshot and Present use.
 * Present then hands SDL the changed rectangles to show.
 */
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine;

/// <summary>Draws into memory where there is no graphics device.</summary>
internal sealed unsafe class MemorySurface(SDL_Window* window) : DrawSurface
{
    private SKSurface? surface;
    private nint pixels;
    private (int Width, int Height, int RowBytes) shape;

    public override SKCanvas Begin(int width, int height, out bool isBlank)
    {
        var memory = SDL_GetWindowSurface(window);
        if (memory is null)
            throw new InvalidOperationException($"The window gave no surface to draw on: {SDL_GetError()}");
        var current = (memory->w, memory->h, memory->pitch);
        // SDL may replace its memory, for example when the window is resized; a Skia surface on
        // the former address would write to memory that is gone. The size comes from SDL, not from
        // the arguments.
        isBlank = surface is null || pixels != memory->pixels || shape != current;
        if (isBlank)
        {
            surface?.Dispose();
            (pixels, shape) = (memory->pixels, current);
            var colors =
                memory->format is SDL_PixelFormat.SDL_PIXELFORMAT_XBGR8888 or SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888
                ? SKColorType.Rgba8888
                : SKColorType.Bgra8888;
            surface = SKSurface.Create(new(memory->w, memory->h, colors, SKAlphaType.Opaque), pixels, memory->pitch);
        }
        return surface!.Canvas;
    }

    public override SKImage Snapshot() => surface!.Snapshot();

    public override void Present(SKRectI[] areas)
    {
        // Skia's pending drawing must be in the memory before SDL reads it.
        surface!.Flush();
        var rectangles = stackalloc SDL_Rect[areas.Length];
        var count = 0;
        // The window may have shrunk since the stage has heard of it, and an area outside would end the program.
        foreach (var each in areas)
            if (SKRectI.Intersect(each, SKRectI.Create(shape.Width, shape.Height)) is { IsEmpty: false } area)
                rectangles[count++] = new() { x = area.Left, y = area.Top, w = area.Width, h = area.Height };
        SDL_UpdateWindowSurfaceRects(window, rectangles, count);
    }

    public override void Dispose() => surface?.Dispose();
}
