using Engine;
using SDL;
using static SDL.SDL_EventType;
using static SDL.SDL3;

namespace Tools.Road;

/// <summary>Puts into the window's queue what keyboard, mouse and window manager would.</summary>
public sealed unsafe class Hands(Stage stage)
{
    private static SDL_Window* Window
    {
        get
        {
            using var all = SDL_GetWindows()!;
            return all[0];
        }
    }

    /// <param name="name">What stands on the key: A, Return, Escape.</param>
    public void Press(string name)
    {
        foreach (var type in new[] { SDL_EVENT_KEY_DOWN, SDL_EVENT_KEY_UP })
            Send(new() { key = new() { type = type, key = SDL_GetKeyFromName(name) } });
    }

    /// <param name="node">Null for what has gone since the player saw it.</param>
    public void Click(Node? node)
    {
        if (node is null)
            return;
        var density = SDL_GetWindowPixelDensity(Window);
        var (x, y) = (node.Center.X / density, (stage.PixelSize.Y - node.Center.Y) / density);
        foreach (var type in new[] { SDL_EVENT_MOUSE_BUTTON_DOWN, SDL_EVENT_MOUSE_BUTTON_UP })
            Send(new() { button = new() { type = type, button = (byte)SDLButton.SDL_BUTTON_LEFT, x = x, y = y } });
    }

    public void Resize(int width, int height)
    {
        SDL_SetWindowSize(Window, width, height);
        SDL_SyncWindow(Window);
    }

    public void Minimise() => Send(new() { type = (uint)SDL_EVENT_WINDOW_MINIMIZED });

    public void Restore() => Send(new() { type = (uint)SDL_EVENT_WINDOW_RESTORED });

    public void Close() => Send(new() { type = (uint)SDL_EVENT_WINDOW_CLOSE_REQUESTED });

    private static void Send(SDL_Event happened) => SDL_PushEvent(&happened);
}
