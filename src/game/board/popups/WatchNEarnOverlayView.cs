/*
 * Offers a video with two buttons, which share one event whose argument tells the answer. The
 * constructor sets the texts for coins; InitializeForBoost replaces title and message and keeps
 * figure and buttons.
 */
using Norvo.UI.Gallery;
using Norvo.UI.Widgets;
using static Tqv.UI.Models.WatchNEarnOverlayModel;

namespace Tqv.UI.Views;

/// <summary>Offers a video: for coins, or on the board for a power-up.</summary>
public sealed class WatchNEarnOverlayView : ModalDialogViewBase
{
    public WatchNEarnOverlayView() : base(new SmallPopup("mirel/happy", "Free coins", "Watch a video to earn coins"))
    {
        Frame.Main = new("Watch", () => OnPopUpClosed?.Invoke(PopUpAction.watch))
        {
            IsMain = true, Icon = "icons/video", Components = [new ButtonSound()],
        };
        Frame.Second = new("Not now", () => OnPopUpClosed?.Invoke(PopUpAction.close))
        {
            IsMain = true, Kind = ActionButton.Look.Secondary, Components = [new ButtonSound()],
        };
    }

    public event Action<PopUpAction>? OnPopUpClosed;

    public void InitializeForBoost()
    {
        // Nothing in this view restores the texts for coins, so a view that was switched to a
        // boost stays one.
        Frame.Title = "Get a Boost";
        ((SmallPopup)Frame).Message = "Watch a video to get a boost";
    }

    internal static void Sample(WatchNEarnOverlayView view, Exhibit exhibit)
    {
        view.OnPopUpClosed += action => exhibit.Tell($"{action}");
        exhibit.Step("boost", view.InitializeForBoost);
    }
}
