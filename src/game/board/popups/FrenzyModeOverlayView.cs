/*
 * Shows a fixed message with one button and only raises ONClose when that is pressed, so a
 * subscriber has to react to it.
 */
using Norvo.UI.Gallery;
using Norvo.UI.Widgets;

namespace Tqv.UI.Views;

/// <summary>Tells where the letters of the first frenzy came from.</summary>
public sealed class FrenzyModeOverlayView : ModalDialogViewBase
{
    /// <summary>
    /// The lambda reads ONClose at the press, so handlers added after construction are called too.
    /// </summary>
    public FrenzyModeOverlayView() : base(new SmallPopup(
        "mirel/cheer", "Frenzy!", "Now and then a right word throws free letters into the grid.")) =>
        Frame.Main = new("Keep going", () => ONClose?.Invoke()) { IsMain = true, Components = [new ButtonSound()] };

    public event Action? ONClose;

    internal static void Sample(FrenzyModeOverlayView view, Exhibit exhibit) =>
        view.ONClose += () => exhibit.Tell("close");
}
