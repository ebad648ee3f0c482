using Engine;

namespace Tqv.UI.Views;

/// <summary>Lies unseen over a screen and takes all its keys and clicks. Escape is a key like any other here.</summary>
/// <param name="pressed">Hears each new press.</param>
internal sealed class AnyInput(Action pressed) : Node, IKeyHandler, IPointerDownHandler
{
    public bool OnKey(KeyPress key)
    {
        // Who only switches to another window wants to find everything as it was.
        if (key is { IsRepeat: false, Alt: false, System: false, Control: false })
            pressed();
        return true;
    }

    public void OnPointerDown(PointerEvent pointer) => pressed();
}
