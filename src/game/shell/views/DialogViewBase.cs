using System.Numerics;
using Engine;
using Norvo.UI;
using Tqv.Utility;

namespace Tqv.UI.Views;

/// <summary>A screen. It covers the whole window, slides in from the right and out to the right.</summary>
public abstract class DialogViewBase : ViewBase
{
    /// <summary>False shows it at once.</summary>
    public bool animateOpen = true;

    /// <summary>False hides it at once.</summary>
    public bool animateClose = true;

    private Node? page;
    private float shown;
    private bool isClosing;
    private Tween? way;
    private Action? whenClosed;

    protected DialogViewBase()
    {
        Margins = default;
        Attach(new KeyScope());
    }

    /// <summary>It could be seen whole for the first time.</summary>
    public Trigger DialogOpened { get; } = new();

    /// <summary>Where a screen places what it shows: upright in the middle of the window, which the view itself covers.
    /// </summary>
    protected Node Page
    {
        get
        {
            if (page is null)
                Add(page = new() { Anchor = new(0.5f), SizeDelta = Canvas.UprightPage });
            return page;
        }
    }

    /// <summary>Seconds of the whole way in.</summary>
    protected virtual double OpenDuration => Motion.ScreenSlide;

    protected virtual double CloseDuration => OpenDuration;

    /// <summary>Turns back a view that is closing. One that is open or opening stays as it is, and
    /// <paramref name="opened"/> isn't called.</summary>
    public virtual void Open(Action? opened)
    {
        if (IsVisible && !isClosing)
            return;
        isClosing = IsDeaf = false;
        whenClosed = null;
        Active = true;
        Go(1, animateOpen ? OpenDuration : 0, () =>
        {
            DialogOpened.Fire();
            opened?.Invoke();
        });
    }

    /// <summary>Turns back a view that is opening. From now on neither pointer nor keys reach it.
    /// <paramref name="closed"/> is called in any case, at once if the view can't be seen.</summary>
    public virtual void Close(Action? closed)
    {
        whenClosed += closed;
        if (isClosing && IsVisible)
            return;
        isClosing = IsDeaf = true;
        Go(0, animateClose && IsVisible ? CloseDuration : 0, Hide);
    }

    /// <summary>Puts it somewhere on its way: 0 is out of sight, 1 in place. A view that fades instead sets its opacity
    /// here.</summary>
    protected virtual void Place(float shown)
    {
        if (Parent is not { } parent)
            return;
        var toRightEdge = parent.Size.X * (1 - AnchorMax.X) - OffsetMax.X;
        AnchoredPosition += new Vector2(toRightEdge + (1 - shown) * Size.X, 0);
    }

    /// <param name="wholeWay">Seconds; 0 for no motion.</param>
    private void Go(float target, double wholeWay, Action arrived)
    {
        way?.Cancel();
        var seconds = wholeWay * Math.Abs(target - shown);
        Move(seconds > 0 ? shown : target);
        if (seconds > 0)
            way = Stage!.Loop.Tweens.Run(this, shown, target, seconds, Move, ended: hasArrived =>
            {
                if (hasArrived || !IsAlive)
                    arrived();
            });
        else
            arrived();
    }

    private void Move(float to)
    {
        shown = to;
        Place(to);
    }

    private void Hide()
    {
        isClosing = false;
        Active = false;
        var waiting = whenClosed;
        whenClosed = null;
        waiting?.Invoke();
    }
}
