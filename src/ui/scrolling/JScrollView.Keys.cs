using System.Numerics;
using Engine;
using Norvo.UI;

namespace Norvo.GameEngine.UI;

/// <summary>The wheel, keys, and the control that has the keyboard's focus: they tell how far the content has to go,
/// and it glides there.</summary>
public partial class JScrollView : IScrollView
{
    /// <summary>Units for each step of a mouse wheel.</summary>
    private const float WheelStep = 120;

    /// <summary>Share of the way ahead that is made in a second, were it always the same.</summary>
    private const float GlideSpeed = 16;

    /// <summary>What a page keeps of the one before.</summary>
    private const float PageOverlap = 0.1f;

    private Vector2 wayAhead;

    public virtual void OnScroll(PointerEvent pointer)
    {
        if (content is null || isDragging)
            return;
        var notches = pointer.Scroll;
        if (!horizontal && Math.Abs(notches.X) > Math.Abs(notches.Y))
            notches.Y = -notches.X;
        else if (!vertical && Math.Abs(notches.Y) > Math.Abs(notches.X))
            notches.X = -notches.Y;
        var way = -notches * WheelStep * scrollSensitivity * Freedom;
        TakeOver();
        UpdateBounds();
        // A touchpad leads the content itself. The steps of a wheel are so wide that the eye would lose the line.
        if (Math.Abs(notches.X) < 1 && Math.Abs(notches.Y) < 1)
            MoveInside(way);
        else
            wayAhead += way;
    }

    bool IScrollView.OnScrollKey(Key key)
    {
        if (!vertical || content is null)
            return false;
        UpdateBounds();
        var isDown = key is Key.PageDown or Key.End;
        var isFar = key is Key.Home or Key.End;
        var room = isDown ? -place.Low.Y - wayAhead.Y : place.High.Y - place.View.Y + wayAhead.Y;
        if (BufferAxis == Axis.Vertical && HasMoreEntries(atStart: !isDown))
            room = float.PositiveInfinity;
        if (room < Nothing)
            return false;

        if (float.IsInfinity(room) && isFar)
        {
            if (isDown)
                JumpToEnd();
            else
                JumpToStart();
            return true;
        }
        TakeOver();
        var way = isFar ? room : Math.Min(room, place.View.Y * (1 - PageOverlap));
        wayAhead.Y += isDown ? way : -way;
        return true;
    }

    void IScrollView.BringIntoSight(Node node)
    {
        if (content is null)
            return;
        EnsureLayoutHasRebuilt();
        var box = node.BoxIn(viewRect);
        box.Offset(wayAhead.X, -wayAhead.Y);
        var way = new Vector2(Way(box.Left, box.Right, viewRect.Size.X), -Way(box.Top, box.Bottom, viewRect.Size.Y));
        if (way * Freedom == Vector2.Zero)
            return;
        TakeOver();
        wayAhead += way * Freedom;

        static float Way(float low, float high, float length) =>
            low >= 0 && high <= length ? 0
            : low < 0 || high - low > length ? Measures.Space3 - low
            : length - Measures.Space3 - high;
    }

    /// <summary>Ends all movement but its own kind.</summary>
    private void TakeOver()
    {
        glide?.Cancel();
        velocity = Vector2.Zero;
        snapTarget = null;
    }

    private void GoAhead(float seconds)
    {
        var step = wayAhead * Math.Min(1, GlideSpeed * seconds);
        if ((wayAhead - step).Length() < 0.5f)
            step = wayAhead;
        wayAhead = CalculateOffset(step) == Vector2.Zero ? wayAhead - step : Vector2.Zero;
        MoveInside(step);
    }

    /// <summary>Moves the content, but not past its edges.</summary>
    private void MoveInside(Vector2 way) => SetContentAnchoredPosition(place.Position + way + CalculateOffset(way));
}
