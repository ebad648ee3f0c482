/*
 * Reports each step of a drag to its own signals and to static events, then passes the pointer
 * event on as JGesture's switches allow. OnBeginDrag has to come first, because it sets the
 * positions that OnDrag measures from.
 */
using System.Numerics;
using Engine;

namespace Norvo.GameEngine.UI.Gestures;

/// <summary>A drag with the way of each of its steps.</summary>
public sealed class JGestureDrag : JGesture, IDragHandler
{
    public class DragEvent : Signal<DragEventData>;

    private Vector2 start;
    private Vector2 last;

    /// <summary>Raised by every gesture of this kind.</summary>
    public static event Action<PointerEvent>? BeginDragEventFired;

    /// <summary>
    /// Being static, it holds its subscribers until they unsubscribe.
    /// </summary>
    public static event Action<PointerEvent>? DragEventFired;

    public static event Action<PointerEvent>? EndDragEventFired;

    public Signal OnBeginDragEvent { get; set; } = new();

    public DragEvent OnDragEvent { get; set; } = new();

    public Signal OnEndDragEvent { get; set; } = new();

    public void OnBeginDrag(PointerEvent eventData)
    {
        start = last = eventData.Position;
        OnBeginDragEvent.Invoke();
        BeginDragEventFired?.Invoke(eventData);
        ForwardEvents<IDragHandler>(handler => handler.OnBeginDrag(eventData));
    }

    public void OnDrag(PointerEvent eventData)
    {
        // The delta is taken against last, which moves on only afterwards: going from x 100 to 110
        // to 115 gives 10, then 5.
        OnDragEvent.Invoke(new(start, eventData.Position, eventData.Position - last));
        DragEventFired?.Invoke(eventData);
        last = eventData.Position;
        ForwardEvents<IDragHandler>(handler => handler.OnDrag(eventData));
    }

    public void OnEndDrag(PointerEvent eventData)
    {
        EndDragEventFired?.Invoke(eventData);
        OnEndDragEvent.Invoke();
        ForwardEvents<IDragHandler>(handler => handler.OnEndDrag(eventData));
    }
}
