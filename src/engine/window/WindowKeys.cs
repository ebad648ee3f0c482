/*
 * Turns an SDL keyboard event into the engine's KeyPress, finding the key by range or table and
 * reading the modifiers by platform.
 */
using SDL;

namespace Engine;

/// <summary>From the window system's keys to ours.</summary>
internal static class WindowKeys
{
    /// <summary>
    /// Read only for codes outside Find's ranges. Both Enter keys give the same Key, so callers
    /// can't tell them apart.
    /// </summary>
    private static readonly Dictionary<SDL_Keycode, Key> Named = new()
    {
        [SDL_Keycode.SDLK_RETURN] = Key.Enter,
        [SDL_Keycode.SDLK_KP_ENTER] = Key.Enter,
        [SDL_Keycode.SDLK_ESCAPE] = Key.Escape,
        [SDL_Keycode.SDLK_TAB] = Key.Tab,
        [SDL_Keycode.SDLK_SPACE] = Key.Space,
        [SDL_Keycode.SDLK_BACKSPACE] = Key.Backspace,
        [SDL_Keycode.SDLK_DELETE] = Key.Delete,
        [SDL_Keycode.SDLK_INSERT] = Key.Insert,
        [SDL_Keycode.SDLK_LEFT] = Key.Left,
        [SDL_Keycode.SDLK_RIGHT] = Key.Right,
        [SDL_Keycode.SDLK_UP] = Key.Up,
        [SDL_Keycode.SDLK_DOWN] = Key.Down,
        [SDL_Keycode.SDLK_HOME] = Key.Home,
        [SDL_Keycode.SDLK_END] = Key.End,
        [SDL_Keycode.SDLK_PAGEUP] = Key.PageUp,
        [SDL_Keycode.SDLK_PAGEDOWN] = Key.PageDown,
    };

    public static KeyPress From(SDL_KeyboardEvent pressed)
    {
        // On macOS, Command (GUI) counts as Control and Ctrl as System, so one check of Control
        // serves both Command+C and Ctrl+C.
        var (control, system) = OperatingSystem.IsMacOS()
            ? (SDL_Keymod.SDL_KMOD_GUI, SDL_Keymod.SDL_KMOD_CTRL)
            : (SDL_Keymod.SDL_KMOD_CTRL, SDL_Keymod.SDL_KMOD_GUI);
        // Each mask holds the left and right bits, so "!= 0" accepts either side.
        return new(
            Find(pressed.key),
            Shift: (pressed.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0,
            Control: (pressed.mod & control) != 0,
            Alt: (pressed.mod & SDL_Keymod.SDL_KMOD_ALT) != 0,
            IsRepeat: pressed.repeat,
            System: (pressed.mod & system) != 0);
    }

    /// <summary>
    /// SDLK_C lies 2 past SDLK_A and gives Key.A + 2, so Key must keep its letters, digits and F1
    /// to F12 consecutive. Unknown codes give default(Key).
    /// </summary>
    private static Key Find(SDL_Keycode code) => code switch
    {
        >= SDL_Keycode.SDLK_A and <= SDL_Keycode.SDLK_Z => Key.A + (int)(code - SDL_Keycode.SDLK_A),
        >= SDL_Keycode.SDLK_0 and <= SDL_Keycode.SDLK_9 => Key.D0 + (int)(code - SDL_Keycode.SDLK_0),
        >= SDL_Keycode.SDLK_F1 and <= SDL_Keycode.SDLK_F12 => Key.F1 + (int)(code - SDL_Keycode.SDLK_F1),
        _ => Named.GetValueOrDefault(code),
    };
}
