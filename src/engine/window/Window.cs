using System.Diagnostics;
using System.Numerics;
using System.Threading;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine;

/// <summary>Where a window stands and how large it is, in the units of the desktop.</summary>
public readonly record struct WindowPlace(int? X, int? Y, int Width, int Height);

/// <summary>The native window: it feeds the stage with what the player does, gives the loop its ticks, and draws when
/// something changed.</summary>
public sealed unsafe class Window : IDisposable
{
    public const int SmallestWidth = 405;
    public const int SmallestHeight = 720;

    private readonly Stage stage;
    private readonly Loop loop;
    private readonly Lifecycle lifecycle;
    private readonly SDL_Window* window;
    private readonly SDL_EventType wakeEvent;
    private DrawSurface surface;
    private int isWakePending;
    private bool isClosing;

    private Window(Stage stage, Lifecycle lifecycle, SDL_Window* window)
    {
        this.stage = stage;
        this.lifecycle = lifecycle;
        this.window = window;
        loop = stage.Loop;
        surface = (OpenGlSurface.MayExist ? OpenGlSurface.Create(window) : null)
            ?? (DrawSurface)new MemorySurface(window);
        wakeEvent = (SDL_EventType)SDL_RegisterEvents(1);
        loop.Woken = Wake;
        stage.Keyboard.Clipboard = new WindowClipboard();
        SDL_StartTextInput(window);
        Resize();
    }

    /// <summary>Frames drawn so far.</summary>
    public int FrameCount { get; private set; }

    /// <summary>Called after each frame that is on the screen.</summary>
    public Action? Drawn { get; set; }

    public WindowPlace Place
    {
        get
        {
            int x, y, width, height;
            SDL_GetWindowPosition(window, &x, &y);
            SDL_GetWindowSize(window, &width, &height);
            return new(x, y, width, height);
        }
    }

    public ScreenFacts Screen
    {
        get
        {
            var display = SDL_GetDisplayForWindow(window);
            var mode = SDL_GetDesktopDisplayMode(display);
            using var displays = SDL_GetDisplays();
            return new(
                stage.PixelSize,
                mode is null ? default : new Vector2(mode->w, mode->h) * mode->pixel_density,
                SDL_GetWindowPixelDensity(window),
                SDL_GetWindowDisplayScale(window),
                mode is null ? 0 : mode->refresh_rate,
                displays?.Count ?? 0,
                surface.Graphics);
        }
    }

    private bool NeedsFrame => stage.NeedsFrame && !lifecycle.IsPaused;

    /// <summary>Opens a window for the stage. Without a display it answers null and one clear sentence.</summary>
    public static Window? Open(string title, WindowPlace place, Stage stage, Lifecycle lifecycle, out string error)
    {
        error = "";
        // The program closes itself on a signal, in order.
        SDL_SetHint("SDL_NO_SIGNAL_HANDLERS"u8, "1"u8);
        // Memory goes to the screen as it is; through an imitated graphics device it would cost a second at the start.
        SDL_SetHint("SDL_FRAMEBUFFER_ACCELERATION"u8, "0"u8);
        // SDL would look for Wayland first, at some cost and with a line on standard error.
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is null or "")
            SDL_SetHint("SDL_VIDEO_DRIVER"u8, "x11"u8);
        // With it a very short click arrives twice wherever a window manager looks at each press first.
        SDL_SetHint("SDL_VIDEO_X11_XINPUT2"u8, "0"u8);
        SDL_SetAppMetadata(title, null, title.ToLowerInvariant());
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
        {
            error = $"There is no display to open a window on ({SDL_GetError()}).";
            return null;
        }

        var flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY
            | SDL_WindowFlags.SDL_WINDOW_HIDDEN;
        if (OpenGlSurface.MayExist)
        {
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
            flags |= SDL_WindowFlags.SDL_WINDOW_OPENGL;
        }
        var window = SDL_CreateWindow(title, place.Width, place.Height, flags);
        if (window is null)
            window = SDL_CreateWindow(title, place.Width, place.Height, flags & ~SDL_WindowFlags.SDL_WINDOW_OPENGL);
        if (window is null)
        {
            error = $"The window could not be opened ({SDL_GetError()}).";
            SDL_Quit();
            return null;
        }
        SDL_SetWindowMinimumSize(window, SmallestWidth, SmallestHeight);
        if (place is { X: { } x, Y: { } y } && IsOnSomeDisplay(x, y))
            SDL_SetWindowPosition(window, x, y);
        return new(stage, lifecycle, window);
    }

    /// <summary>Ticks and draws until the window is closed.</summary>
    public void Run()
    {
        loop.Tick(0);
        Draw();
        SDL_ShowWindow(window);

        var last = Stopwatch.GetTimestamp();
        var next = Loop.SecondsPerTick;
        while (!isClosing)
        {
            var passed = Stopwatch.GetElapsedTime(last).TotalSeconds;
            var isUrgent = HandleEvents(Math.Max(0, next - passed));
            passed = Stopwatch.GetElapsedTime(last).TotalSeconds;
            if (!isUrgent && passed < next)
                continue;

            last = Stopwatch.GetTimestamp();
            // A tick that came late makes the next wait shorter, so that there are sixty a second.
            next = isUrgent ? Loop.SecondsPerTick : Math.Max(0, 2 * Loop.SecondsPerTick - Math.Max(passed, next));
            loop.Tick(passed);
            FollowInput();
            if (NeedsFrame)
                Draw();
            else if (!isUrgent && Rest(ref last))
                next = NeedsFrame ? 0 : Loop.SecondsPerTick;
        }
    }

    internal SKImage Snapshot() => surface.Snapshot();

    /// <summary>Ends <see cref="Run"/> as the window's own button does; any thread may call it.</summary>
    public void Close() => loop.Post(() => isClosing = true);

    public void Dispose()
    {
        loop.Woken = null;
        surface.Dispose();
        SDL_DestroyWindow(window);
        SDL_Quit();
    }

    private static bool IsOnSomeDisplay(int x, int y)
    {
        using var displays = SDL_GetDisplays();
        for (var index = 0; index < (displays?.Count ?? 0); index++)
        {
            SDL_Rect area;
            if (SDL_GetDisplayUsableBounds(displays![index], &area)
                && x >= area.x && y >= area.y && x < area.x + area.w - 50 && y < area.y + area.h - 50)
                return true;
        }
        return false;
    }

    /// <summary>Sleeps from one thing that is due to the next, until something happens. The time of the sleep is given
    /// out before that is handled.</summary>
    /// <param name="last">When the last tick was.</param>
    /// <returns>False when there was no time for it.</returns>
    private bool Rest(ref long last)
    {
        var begun = last;
        for (var isWoken = false; !isWoken && !NeedsFrame && loop.SecondsOfRest > Loop.SecondsPerTick;)
        {
            isWoken = SDL_WaitEventTimeout(null, (int)(loop.SecondsOfRest * 1000));
            var now = Stopwatch.GetTimestamp();
            loop.CatchUp(Stopwatch.GetElapsedTime(last, now).TotalSeconds);
            last = now;
        }
        return last != begun;
    }

    private void Wake()
    {
        if (Interlocked.Exchange(ref isWakePending, 1) == 1)
            return;
        var wake = new SDL_Event { type = (uint)wakeEvent };
        SDL_PushEvent(&wake);
    }

    private void Draw()
    {
        var canvas = surface.Begin((int)stage.PixelSize.X, (int)stage.PixelSize.Y, out var isBlank);
        if (isBlank)
            stage.ForgetPicture();
        if (stage.DrawChanges(canvas) is { Length: > 0 } areas)
            surface.Present(areas);
        FrameCount++;
        Drawn?.Invoke();
    }

    /// <summary>Tells the window system what the stage wants of pointer and typing.</summary>
    private void FollowInput()
    {
        if (stage.Pointer.IsHidden == SDL_CursorVisible())
            _ = stage.Pointer.IsHidden ? SDL_HideCursor() : SDL_ShowCursor();
        // Another screen has the keys only when something else is to be seen.
        if (stage.NeedsFrame && stage.Keyboard.WantsText != SDL_TextInputActive(window))
            _ = stage.Keyboard.WantsText ? SDL_StartTextInput(window) : SDL_StopTextInput(window);
    }

    /// <summary>Waits for the first event, then takes all there are. True when one of them wants its tick at once.
    /// </summary>
    private bool HandleEvents(double wait)
    {
        SDL_Event happened;
        // Rounded up: waiting for 0 milliseconds again and again would be spinning.
        if (!SDL_WaitEventTimeout(&happened, (int)Math.Ceiling(wait * 1000)))
            return false;
        var isUrgent = false;
        do
        {
            try
            {
                isUrgent |= Handle(happened);
            }
            catch (Exception exception)
            {
                EngineConsole.Exception(exception);
            }
        }
        while (SDL_PollEvent(&happened));
        return isUrgent;
    }

    private bool Handle(SDL_Event happened)
    {
        switch ((SDL_EventType)happened.type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
            case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                isClosing = true;
                return true;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                lifecycle.SetPaused(true);
                return true;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
            case SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED:
                lifecycle.SetPaused(false);
                stage.ForgetPicture();
                return true;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                stage.ForgetPicture();
                return true;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
            case SDL_EventType.SDL_EVENT_WINDOW_SAFE_AREA_CHANGED:
                Resize();
                return true;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                stage.Pointer.Leave();
                return false;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                stage.Pointer.Move(ToPixels(happened.motion.x, happened.motion.y));
                return false;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN:
                stage.Pointer.Move(ToPixels(happened.button.x, happened.button.y));
                if (ButtonOf(happened.button) is { } down)
                    stage.Pointer.Down(down);
                return true;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                stage.Pointer.Move(ToPixels(happened.button.x, happened.button.y));
                if (ButtonOf(happened.button) is { } up)
                    stage.Pointer.Up(up);
                return true;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                stage.Pointer.Scroll(new(happened.wheel.x, happened.wheel.y));
                return true;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                stage.Keyboard.Press(WindowKeys.From(happened.key));
                return true;
            case SDL_EventType.SDL_EVENT_KEY_UP:
                stage.Keyboard.Release(WindowKeys.From(happened.key).Key);
                return true;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                stage.Keyboard.ReleaseAll();
                return true;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                stage.Keyboard.Type(happened.text.GetText() ?? "");
                return true;
            default:
                if (happened.type != (uint)wakeEvent)
                    return false;
                Volatile.Write(ref isWakePending, 0);
                return true;
        }
    }

    private static PointerButton? ButtonOf(SDL_MouseButtonEvent button) => button.Button switch
    {
        SDLButton.SDL_BUTTON_LEFT => PointerButton.Left,
        SDLButton.SDL_BUTTON_RIGHT => PointerButton.Right,
        SDLButton.SDL_BUTTON_MIDDLE => PointerButton.Middle,
        _ => null,
    };

    private Vector2 ToPixels(float x, float y)
    {
        var density = SDL_GetWindowPixelDensity(window);
        return new(x * density, stage.PixelSize.Y - y * density);
    }

    private void Resize()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        SDL_Rect safe;
        var density = SDL_GetWindowPixelDensity(window);
        if (SDL_GetWindowSafeArea(window, &safe))
            stage.HiddenEdges = (safe.y * density, height - (safe.y + safe.h) * density);
        stage.Resize(new(width, height));
    }
}
