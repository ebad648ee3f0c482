using Norvo.UI.Widgets;

namespace Tqv.UI.Views;

/// <summary>Tells the player what went wrong.</summary>
public sealed class ErrorPopUp : ModalDialogViewBase
{
    private readonly SmallPopup popup;

    public ErrorPopUp() : this(new("mirel/oops", "That didn't work"))
    {
    }

    private ErrorPopUp(SmallPopup popup) : base(popup)
    {
        this.popup = popup;
        popup.Main = new("OK", OnOkayPressed) { IsMain = true };
    }

    public void Initialize(string message)
    {
        popup.Message = message;
        Open(null);
    }

    public void OnOkayPressed() => Close(null);
}
