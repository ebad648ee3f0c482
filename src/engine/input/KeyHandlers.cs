namespace Engine;

/// <summary>Hears keys while the focus is on its node or below it; true ends the key's way upwards.</summary>
public interface IKeyHandler
{
    bool OnKey(KeyPress key);
}

/// <summary>Hears typed text, which is not the same as keys, while the focus is on its node or below it.</summary>
public interface ITextHandler
{
    bool OnText(string text);
}

/// <summary>A control that the Tab key can reach.</summary>
public interface IFocusable
{
    bool CanFocus { get; }

    /// <summary><paramref name="byKeyboard"/> tells whether the player has to see where the focus is.</summary>
    void OnFocus(bool focused, bool byKeyboard);
}

/// <summary>The system's clipboard, or one in memory.</summary>
public interface IClipboard
{
    string Text { get; set; }
}
