/*
 * Shows a small popup with one button for a missing network or for something that failed because
 * of it. Initialize picks the text and the caption, and can be called again to change them; the
 * button raises ContinuePressed in either case.
 */
using Norvo.UI.Gallery;
using Norvo.UI.Widgets;

namespace Tqv.UI.Views;

public sealed class NoInternetConnectionView : ModalDialogViewBase
{
    private const string GenericFail = "Velloran is out of reach just now. Please check your network.";
    private const string PuzzleDownloadFail = "The puzzle could not be downloaded. Please check your network.";

    public NoInternetConnectionView() : base(new SmallPopup("mirel/unplugged", "No connection")) =>
        Frame.Main = new("Try again", () => ContinuePressed?.Invoke()) { IsMain = true };

    public event Action? ContinuePressed;

    /// <param name="message">Only for the case that isn't generic; empty for a puzzle that didn't come.</param>
    public void Initialize(bool showGeneric, string message)
    {
        ((SmallPopup)Frame).Message = showGeneric ? GenericFail : message.Length > 0 ? message : PuzzleDownloadFail;
        // Only the generic case offers another try. For the others, a message that isn't empty is
        // shown as it is, and an empty one becomes the text about the puzzle download.
        Frame.Main!.Caption = showGeneric ? "Try again" : "OK";
    }

    internal static void Sample(NoInternetConnectionView view, Exhibit exhibit)
    {
        view.ContinuePressed += () => exhibit.Tell("continue");
        view.Initialize(true, "");
        exhibit.Step("a puzzle", () => view.Initialize(false, ""));
        exhibit.Step("a message", () => view.Initialize(false, Utility.ErrorMessages.ChatUnavailable));
    }
}
