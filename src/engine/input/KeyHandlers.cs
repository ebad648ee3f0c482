using SkiaSharp;

namespace Engine;

/// <summary>Hears keys while the focus that the player sees is on its node or below it, and on the node of the topmost
/// <see cref="KeyScope"/> or above that; true ends the key's way.</summary>
public interface IKeyHandler
{
    bool OnKey(KeyPress key);
}

/// <summary>Hears typed text, which is not the same as keys, in the same places, also from a focus that isn't seen.
/// </summary>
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

    /// <summary>Shows where the focus is, over all else; the origin is the node's top left corner.</summary>
    void DrawFocus(SKCanvas canvas, SKSize size) { }
}

/// <summary>A view onto more than fits.</summary>
public interface IScrollView
{
    /// <summary>Page Up, Page Down, Home or End; false if it can't go there.</summary>
    bool OnScrollKey(Key key);

    /// <summary>A control somewhere below it got the focus by keyboard.</summary>
    void BringIntoSight(Node node);
}

/// <summary>The system's clipboard, or one in memory.</summary>
public interface IClipboard
{
    string Text { get; set; }
}
