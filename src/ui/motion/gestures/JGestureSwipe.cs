/*
 * Remembers where and when a drag began and judges the whole of it at its end, by length, time and
 * main direction. At most one of the four signals is raised, and the steps between are only passed
 * on. Time comes from the stage's loop, so the node must be on a stage while it is dragged.
 */
using System.Numerics;
using Engine;

namespace Norvo.GameEngine.UI.Gestures;

/// <summary>A quick drag in one of four directions, told when it ends.</summary>
public sealed class JGestureSwipe : JGesture, IDragHandler
{
    public class SwipeEvent : Signal<SwipeEventData>;

    private Vector2 start;
    private double startTime;

    /// <summary>Pixels; a swipe is longer.</summary>
    public float MinDragAmount { get; set; } = 50;

    /// <summary>Seconds; a swipe is shorter.</summary>
    public float MaxPointerDownTime { get; set; } = 0.75f;

    public SwipeEvent OnSwipeLeft { get; set; } = new();

    public SwipeEvent OnSwipeRight { get; set; } = new();

    public SwipeEvent OnSwipeUp { get; set; } = new();

    public SwipeEvent OnSwipeDown { get; set; } = new();

    private double Now => Node.Stage!.Loop.Time;

    public void OnBeginDrag(PointerEvent eventData)
    {
        (start, startTime) = (eventData.Position, Now);
        ForwardEvents<IDragHandler>(handler => handler.OnBeginDrag(eventData));
    }

    public void OnDrag(PointerEvent eventData) => ForwardEvents<IDragHandler>(handler => handler.OnDrag(eventData));

    public void OnEndDrag(PointerEvent eventData)
    {
        // The straight way from start to end counts, not the path. With the defaults, (100, 100)
        // to (160, 130) in 0.3 seconds is about 67 pixels long and more sideways than upwards, so
        // OnSwipeRight is raised. Exactly 50 pixels or 0.75 seconds is no swipe.
        var way = eventData.Position - start;
        if (Now - startTime < MaxPointerDownTime && way.Length() > MinDragAmount)
            EventFor(DragEventData.DirectionOf(way)).Invoke(new(start, eventData.Position));
        ForwardEvents<IDragHandler>(handler => handler.OnEndDrag(eventData));
    }

    /// <summary>
    /// The last arm also takes None, which needs a way shorter than 0.00001 pixels.
    /// </summary>
    private SwipeEvent EventFor(DragEventData.Direction direction) => direction switch
    {
        DragEventData.Direction.Left => OnSwipeLeft,
        DragEventData.Direction.Right => OnSwipeRight,
        DragEventData.Direction.Up => OnSwipeUp,
        _ => OnSwipeDown,
    };
}

/// <summary>Pixels of the screen, y upwards.</summary>
public class SwipeEventData(Vector2 start, Vector2 end)
{
    public Vector2 SwipeStartPosition { get; set; } = start;

    public Vector2 SwipeEndPosition { get; set; } = end;
}
