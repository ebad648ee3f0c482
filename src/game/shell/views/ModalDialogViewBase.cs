/*
 * Couples a dialog's opening and closing with a fade of its backdrop. Open and Close start the
 * fade and then hand over to the base class, while Place turns the share shown into the scale of
 * the body.
 */
using Engine;
using Norvo.UI;
using Norvo.UI.Widgets;

namespace Tqv.UI.Views;

/// <summary>A pop-up: its body grows while the backdrop darkens what lies beneath.</summary>
public abstract class ModalDialogViewBase : DialogViewBase
{
    private Tween? fade;

    protected ModalDialogViewBase(PopupFrame frame)
    {
        Frame = frame;
        frame.Backdrop.Opacity = 0;
        Add(frame);
    }

    protected PopupFrame Frame { get; }

    protected override double OpenDuration => Motion.Popup;

    public override void Open(Action? opened)
    {
        // later: AdManager.ChangeBannerVisibility(false)
        Fade(Colors.BackdropOpacity, animateOpen);
        base.Open(opened);
    }

    public override void Close(Action? closed)
    {
        Fade(0, animateClose);
        base.Close(closed);
        // later: AdManager.ChangeBannerVisibility(true)
    }

    /// <summary>
    /// At 1 the body has its full size. Were Motion.PopupFrom 0.8, a share of 0.5 would give 0.8 +
    /// 0.2 * 0.5 = 0.9.
    /// </summary>
    protected override void Place(float shown) =>
        Frame.Body.Scale = new(Motion.PopupFrom + (1 - Motion.PopupFrom) * shown);

    private void Fade(float opacity, bool isAnimated)
    {
        var backdrop = Frame.Backdrop;
        // Two running fades would both write the opacity. The new one starts from the current
        // value, so closing midway through opening doesn't jump.
        fade?.Cancel();
        if (isAnimated && Stage is { } stage)
            fade = stage.Loop.Tweens.Run(
                backdrop, backdrop.Opacity, opacity, Motion.Backdrop, to => backdrop.Opacity = to, Curves.EaseOutQuad);
        else
            backdrop.Opacity = opacity;
    }
}
