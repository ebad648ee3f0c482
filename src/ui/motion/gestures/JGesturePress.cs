/*
 * Follows one press of the left button and lets subclasses act on it through OnPressed and
 * OnReleased. Enter and exit keep isPointerInside, down and up keep press, and IsHeld joins the
 * two. Events of the other buttons are still passed on, but change nothing here.
 */
using Engine;

namespace Norvo.GameEngine.UI.Gestures;

/// <summary>What gestures of one press in place have in common.</summary>
public abstract class JGesturePress : JGesture, IPointerEnterHandler, IPointerExitHandler, IPointerDownHandler,
    IPointerUpHandler
{
    private PointerEvent? press;
    private bool isPointerInside;

    /// <summary>Still held on the node, and not moved away from where it began.</summary>
    protected bool IsHeld => press is { IsDragging: false } && isPointerInside;

    public void OnPointerEnter(PointerEvent eventData)
    {
        isPointerInside = true;
        ForwardEventToTargets<IPointerEnterHandler>(handler => handler.OnPointerEnter(eventData));
    }

    public void OnPointerExit(PointerEvent eventData)
    {
        isPointerInside = false;
        ForwardEventToTargets<IPointerExitHandler>(handler => handler.OnPointerExit(eventData));
    }

    public void OnPointerDown(PointerEvent eventData)
    {
        if (eventData.Button == PointerButton.Left)
        {
            // Stored before OnPressed, so that a subclass can rely on IsHeld from there on.
            press = eventData;
            OnPressed();
        }
        ForwardEvents<IPointerDownHandler>(handler => handler.OnPointerDown(eventData));
    }

    public void OnPointerUp(PointerEvent eventData)
    {
        if (eventData.Button == PointerButton.Left)
        {
            // IsHeld reads press, so this check must precede the clearing below. Leaving the node
            // and coming back still counts, as long as no drag is under way.
            if (IsHeld)
                OnReleased(Node.Stage!.Loop.Time - eventData.PressTime);
            press = null;
        }
        ForwardEvents<IPointerUpHandler>(handler => handler.OnPointerUp(eventData));
    }

    protected virtual void OnPressed() { }

    /// <summary>Released where it was pressed, after so many seconds.</summary>
    protected virtual void OnReleased(double seconds) { }

    /// <summary>
    /// The pointer may already be over the node, so the state is asked for and not awaited from an
    /// enter event.
    /// </summary>
    protected override void OnEnabled() => isPointerInside = Node.Stage!.Pointer.IsOver(Node);

    /// <summary>
    /// A release that comes after this no longer counts as one in place.
    /// </summary>
    protected override void OnDisabled() => press = null;
}
