namespace Engine;

/// <summary>The keys that mean something besides the text they type.</summary>
public enum Key
{
    None,
    Enter,
    Escape,
    Tab,
    Space,
    Backspace,
    Delete,
    Insert,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    PageUp,
    PageDown,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    D0, D1, D2, D3, D4, D5, D6, D7, D8, D9,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
}

/// <summary>A key that went down. <paramref name="Control"/> is the command key on a Mac, and <paramref name="System"/>
/// the other one that is there for shortcuts.</summary>
public readonly record struct KeyPress(Key Key, bool Shift = false, bool Control = false, bool Alt = false,
    bool IsRepeat = false, bool System = false);
