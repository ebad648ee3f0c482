/*
 * Shows the question whether to leave the puzzle and passes each button on as an event. It neither
 * closes itself nor touches the board: that is left to the subscriber.
 */
using Norvo.UI.Gallery;
using Norvo.UI.Widgets;

namespace Tqv.UI.Views;

public sealed class ExitPuzzleOverlayView : ModalDialogViewBase
{
    public ExitPuzzleOverlayView()
        : base(new SmallPopup("mirel/write", "Leave this puzzle?", "Your letters and your time are kept."))
    {
        Frame.Main = new("Leave", HandleYesPressed) { IsMain = true };
        Frame.Second = new("Stay", HandleNoPressed) { Kind = ActionButton.Look.Secondary, IsMain = true };
    }

    public event Action? OnYesPressed;

    public event Action? OnNoPressed;

    /// <summary>
    /// Does nothing while nobody has subscribed.
    /// </summary>
    public void HandleYesPressed() => OnYesPressed?.Invoke();

    public void HandleNoPressed() => OnNoPressed?.Invoke();

    /// <summary>
    /// Only reports the answers to the exhibit, so the view can be shown without its controller or
    /// a running puzzle.
    /// </summary>
    internal static void Sample(ExitPuzzleOverlayView view, Exhibit exhibit)
    {
        view.OnYesPressed += () => exhibit.Tell("leave");
        view.OnNoPressed += () => exhibit.Tell("stay");
    }
}
