/*
 * A small modal pop-up with one OK button that closes it; Initialize sets the message and opens
 * it, so one instance can show several messages in turn.
 */
using Norvo.UI.Widgets;

namespace Tqv.UI.Views;

/// <summary>Tells the player what went wrong.</summary>
public sealed class ErrorPopUp : ModalDialogViewBase
{
    public ErrorPopUp() : base(new SmallPopup("mirel/oops", "That didn't work")) =>
        Frame.Main = new("OK", OnOkayPressed) { IsMain = true, Components = [new ButtonSound()] };

    public void Initialize(string message)
    {
        ((SmallPopup)Frame).Message = message;
        Open(null);
    }

    public void OnOkayPressed() => Close(null);
}
