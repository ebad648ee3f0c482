using Engine;
using Norvo.UI;

namespace Tqv.UI.Views;

/// <summary>Keeps pointer and keys from everything beneath, behind a veil that may be clear.</summary>
public sealed class ScreenBlock : Surface, IKeyHandler, ITextHandler
{
    public ScreenBlock()
    {
        Margins = default;
        Color = Colors.Night;
        BlocksPointer = true;
        Attach(new KeyScope { IsPopup = true });
    }

    public void SetOpacity(float opacity) => Color = Color.WithAlpha((byte)MathF.Round(opacity * 255));

    public void SetState(bool state, float opacity)
    {
        Active = state;
        SetOpacity(state ? opacity : 0);
    }

    public bool OnKey(KeyPress key) => true;

    public bool OnText(string text) => true;
}
