using Engine;
using Norvo.UI;
using Norvo.UI.Widgets;

namespace Tqv.UI.Views;

public enum MessageState { Show, Hide, ShowAndHide }

public enum MessageType { Loading, Feedback }

/// <summary>Shows one short message over all else.</summary>
public sealed class ToastManager : Node
{
    /// <summary>From the middle of the window to where it hides neither grid nor pop-up.</summary>
    private const float Down = 700;

    private Tween? fade;

    /// <summary>Runs as long as the message has its time.</summary>
    private Routine? passing;

    public ToastManager()
    {
        Margins = default;
        Opacity = 0;
    }

    /// <summary>A message that comes while another has its time takes over what is left of that.</summary>
    /// <param name="seconds">For how long it can be read; nobody reads one faster than a toast's usual time.</param>
    /// <param name="type">What is loading has a spinner until it is hidden.</param>
    public void ShowMessage(MessageState state, string text, float seconds, MessageType type)
    {
        if (state == MessageState.Hide)
        {
            DisbleMessage();
            return;
        }
        var isWaiting = state == MessageState.Show && type == MessageType.Loading;
        Write(text, isWaiting);
        if (state == MessageState.ShowAndHide && passing is not null)
            return;
        // A wait that is over at once needs no sign, which would only flash.
        EnableMessage(delay: isWaiting ? Motion.ToastFade : 0);
        if (state == MessageState.ShowAndHide)
            passing = Stage!.Loop.Routines.Start(Pass(Math.Max(seconds, Motion.ToastStay)), this);
    }

    public void EnableMessage(double delay = 0)
    {
        // later: AdManager.ChangeBannerVisibility(false)
        StopPassing();
        Active = true;
        Fade(1, null, delay);
    }

    public void DisbleMessage()
    {
        StopPassing();
        fade?.Cancel();
        Opacity = 0;
        Active = false;
        // later: AdManager.ChangeBannerVisibility(true)
    }

    public bool CheckToastActive() => Active;

    private void Write(string text, bool isWaiting)
    {
        foreach (var old in Children.ToArray())
            old.Destroy();
        Add(new Toast(text, isWaiting ? new Spinner { Color = Colors.On } : null)
        {
            Anchor = new(0.5f), AnchoredPosition = new(0, -Down),
        });
    }

    private IEnumerator<Wait?> Pass(double seconds)
    {
        yield return Wait.Seconds(Motion.ToastFade + seconds);
        passing = null;
        Fade(0, DisbleMessage);
    }

    private void StopPassing()
    {
        passing?.Stop();
        passing = null;
    }

    private void Fade(float opacity, Action? then, double delay = 0)
    {
        fade?.Cancel();
        fade = Stage!.Loop.Tweens.Run(
            this, Opacity, opacity, Motion.ToastFade, to => Opacity = to, delay: delay, ended: hasArrived =>
            {
                if (hasArrived)
                    then?.Invoke();
            });
    }
}
