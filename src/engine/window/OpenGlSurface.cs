/*
 * Draws each frame into a picture of its own on the graphics device and copies it to the window's
 * framebuffer to be shown. Create makes the context and answers null when a step fails, so that
 * the caller can choose another surface. Begin makes the picture anew when the size changes, and
 * must have run before Snapshot or Present. The drawing relies on the context that Create made
 * current.
 */
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine;

/// <summary>Draws with the graphics processor.</summary>
internal sealed unsafe class OpenGlSurface : DrawSurface
{
    private const uint Rgba8 = 0x8058;
    private const uint Maker = 0x1F00;
    private const uint Device = 0x1F01;
    private const uint Driver = 0x1F02;

    private readonly SDL_Window* window;
    private readonly SDL_GLContextState* context;
    private readonly GRGlInterface gl;
    private readonly GRContext skia;
    private GRBackendRenderTarget? target;
    private SKSurface? surface;

    /// <summary>The window's own pixels are gone once they are shown, so the picture is kept here.</summary>
    private SKSurface? picture;

    private OpenGlSurface(SDL_Window* window, SDL_GLContextState* context, GRGlInterface gl, GRContext skia)
    {
        this.window = window;
        this.context = context;
        this.gl = gl;
        this.skia = skia;
    }

    public override GraphicsFacts Graphics
    {
        get
        {
            // The names come from the current context, and a null pointer from glGetString becomes
            // a null string.
            var name = (delegate* unmanaged<uint, byte*>)SDL_GL_GetProcAddress("glGetString"u8);
            return new(Read(Maker), Read(Device), Read(Driver));

            string? Read(uint what) => Marshal.PtrToStringUTF8((nint)name(what));
        }
    }

    /// <summary>A machine without a graphics device would only imitate one, slower than drawing into memory.</summary>
    public static bool MayExist => !OperatingSystem.IsLinux() || Directory.Exists("/dev/dri");

    /// <summary>Null where there is no usable context.</summary>
    public static OpenGlSurface? Create(SDL_Window* window)
    {
        var context = SDL_GL_CreateContext(window);
        if (context is null)
            return null;
        SDL_GL_MakeCurrent(window, context);
        SDL_GL_SetSwapInterval(1);
        // Its form with a loader function crashes.
        var gl = GRGlInterface.Create();
        var skia = gl is null ? null : GRContext.CreateGl(gl);
        // The new object takes over the context and both Skia objects and releases them in
        // Dispose; without it they are released below.
        if (skia is not null)
            return new(window, context, gl!, skia);
        gl?.Dispose();
        SDL_GL_DestroyContext(context);
        return null;
    }

    public override SKCanvas Begin(int width, int height, out bool isBlank)
    {
        isBlank = picture is null || target!.Width != width || target.Height != height;
        if (isBlank)
        {
            picture?.Dispose();
            surface?.Dispose();
            target?.Dispose();
            // Framebuffer 0 is the window's own. The 8 stencil bits match what Window.Open asks of
            // SDL before it creates the window.
            target = new(width, height, sampleCount: 0, stencilBits: 8, new GRGlFramebufferInfo(0, Rgba8));
            surface = SKSurface.Create(skia, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
            picture = SKSurface.Create(skia, budgeted: false, new SKImageInfo(width, height, SKColorType.Rgba8888));
            if (surface is null || picture is null)
                throw new InvalidOperationException("The graphics device gave no surface to draw on.");
        }
        return picture!.Canvas;
    }

    public override SKImage Snapshot() => picture!.Snapshot();

    public override void Present(SKRectI[] areas)
    {
        // The areas are not needed: after a swap the window's pixels can't be relied on, so the
        // whole picture is copied each time.
        surface!.Canvas.DrawSurface(picture!, 0, 0);
        surface.Flush();
        skia.Flush();
        SDL_GL_SwapWindow(window);
    }

    public override void Dispose()
    {
        // Skia's surfaces go before the Skia context, and the GL context goes last because
        // releasing them still needs it.
        picture?.Dispose();
        surface?.Dispose();
        target?.Dispose();
        skia.Dispose();
        gl.Dispose();
        SDL_GL_DestroyContext(context);
    }
}
