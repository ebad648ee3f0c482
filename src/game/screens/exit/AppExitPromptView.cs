/*
 * Asks in a small pop-up whether to quit; its two buttons come only with Initialize, which must
 * therefore be called before the player can answer.
 */
using Norvo.UI.Gallery;
using Norvo.UI.Widgets;

namespace Tqv.UI.Views;

public sealed class AppExitPromptView() : ModalDialogViewBase(
    new SmallPopup("mirel/wave", "Quit the game?", "Everything is saved. See you soon!"))
{
    public void Initialize(Action yesClicked, Action noClicked)
    {
        Frame.Second = new("Stay", noClicked) { Kind = ActionButton.Look.Secondary, IsMain = true };
        Frame.Main = new("Quit", yesClicked) { IsMain = true };
    }

    internal static void Sample(AppExitPromptView view, Exhibit exhibit) =>
        view.Initialize(() => exhibit.Tell("quit"), () => exhibit.Tell("stay"));
}
