using System.Numerics;
using Engine;

namespace Norvo.GameEngine.UI;

/// <summary>How the view moves its content by itself: to a row when a drag ends, or to where it is told to
/// go.</summary>
public partial class JScrollView
{
    /// <summary>A drag that takes more seconds is no swipe.</summary>
    private const double LongestSwipe = 0.5;

    /// <summary>Share of the way to a row that is made in a second, were it always the same.</summary>
    private const float SnapSpeed = 7.5f;

    private JScrollViewElement? snapTarget;
    private JScrollViewElement? swipeStart;
    private double swipeTime;
    private Tween? glide;
    private float? queuedGlide;

    /// <summary>Raised with the entry to which the content goes after a drag.</summary>
    public event Action<JScrollViewElementData>? OnSnapped;

    /// <summary>From 0 at the start of the list to 1 at its end.</summary>
    private float ShareFromStart =>
        BufferAxis == Axis.Horizontal ? horizontalNormalizedPosition : 1 - verticalNormalizedPosition;

    public bool IsAtStart(float threshold) => ShareFromStart < threshold;

    public bool IsAtEnd(float threshold) => ShareFromStart > 1 - threshold;

    /// <summary>The row that begins nearest to the start of the view.</summary>
    public JScrollViewElement? GetClosestVisibleElement() =>
        GetVisibleElements().MinBy(each => Math.Abs(StartOf(each)));

    /// <summary>Brings an entry to the start of the view: at once, or gliding if it has a row.</summary>
    public void GoToElement(JScrollViewElementData entry, float duration)
    {
        if (!CanList("go to an element"))
            return;
        Interrupt();
        if (duration > 0 && IsWorking && GetVisibleElements().Find(each => each.Data == entry) is { } element)
            Glide(duration, share =>
            {
                if (element.Data == entry)
                    MoveInside(-WayTo(element) * share);
            });
        else
            cursor.ShiftCursorPosition(entry);
    }

    public void LerpToStart(float duration) => GlideTo(BufferAxis == Axis.Horizontal ? 0 : 1, duration);

    public void LerpToEnd(float duration) => GlideTo(BufferAxis == Axis.Horizontal ? 1 : 0, duration);

    private void GlideTo(float target, float duration)
    {
        Interrupt();
        if (!IsWorking)
        {
            queuedGlide = target;
            return;
        }
        Glide(duration, share =>
        {
            var present = GetNormalizedPosition(Along);
            SetNormalizedPosition(present + (target - present) * share, Along);
        });
    }

    private void StartQueuedGlide()
    {
        if (queuedGlide is not { } target)
            return;
        queuedGlide = null;
        GlideTo(target, 1);
    }

    private void Glide(float duration, Action<float> step) =>
        glide = Node.Stage!.Loop.Tweens.Run(Node, 0, 1, duration, step);

    /// <summary>Something else takes over.</summary>
    private void Interrupt()
    {
        glide?.Cancel();
        StopMovement();
    }

    private void BeginSwipe()
    {
        if (movementType != MovementType.Snap)
            return;
        swipeStart = GetClosestVisibleElement();
        swipeTime = Node.Stage!.Loop.Time;
    }

    private void EndSwipe(PointerEvent pointer)
    {
        var way = dragStart - viewRect.FromWorld(pointer.Position);
        var (travel, length) = horizontal ? (way.X, viewRect.Size.X) : (-way.Y, viewRect.Size.Y);
        snapTarget = GetClosestVisibleElement();
        if (snapTarget is null)
            return;
        if (Node.Stage!.Loop.Time - swipeTime < LongestSwipe && Math.Abs(travel) > length / 4)
        {
            var last = visibleElements.Count - 1;
            var from = visibleElements.IndexOf(swipeStart!);
            snapTarget = visibleElements[from < 0 ? last : Math.Clamp(from + Math.Sign(travel), 0, last)];
        }
        velocity = Vector2.Zero;
        OnSnapped?.Invoke(snapTarget.Data!);
    }

    /// <summary>One step to the row, and how far it was away.</summary>
    private Vector2 Snap(JScrollViewElement target, float seconds)
    {
        var way = WayTo(target);
        if (way.LengthSquared() < 0.005f || !visibleElements.Contains(target))
            snapTarget = null;
        else
            SetContentAnchoredPosition(place.Position - way * Math.Min(1, seconds * SnapSpeed));
        return way;
    }

    /// <summary>From the view's upper left corner to that of a row, as far as the content may move.</summary>
    private Vector2 WayTo(JScrollViewElement element)
    {
        var box = element.Node.BoxIn(viewRect);
        return new Vector2(box.Left, -box.Top) * Freedom;
    }
}
