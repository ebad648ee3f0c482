/*
 * Keeps flags for pointer, press, drag and focus, turns them into a selection state and shows that
 * through tints, sprites or animations. The handlers change the flags first and then call
 * EvaluateAndTransitionToSelectionState, which works out currentSelectionState and hands it, or
 * Disabled in its place, to DoStateTransition. A press also starts a routine that watches for a
 * drag, and a drag rules out the click on release. Enabled controls stand in a list for each
 * thread, in which the arrow keys look for the nearest one in their direction.
 */
using System.Numerics;
using Engine;
using Norvo.GameEngine.UI.Internal;
using Norvo.UI;
using SkiaSharp;
using PointerEventData = Engine.PointerEvent;

namespace Norvo.GameEngine.UI;

/// <summary>The base of all controls. It knows whether the pointer is over it, presses it or drags it away, shows that
/// through its transitions, and answers the keyboard. Its click is <see cref="OnPointerUpEvent"/>.</summary>
public class JSelectable : Component, IPointerDownHandler, IPointerUpHandler, IPointerEnterHandler, IPointerExitHandler,
    IFocusable, IKeyHandler
{
    public enum SelectionState { Normal, Highlighted, Pressed, Disabled }

    public class PointerEvent : Signal;

    /// <summary>One list for each main thread: tests run several side by side.</summary>
    [ThreadStatic] private static List<JSelectable>? enabledControls;

    private List<JTransition>? ownTransitions;
    private bool isSwitchedOn = true;
    /// <summary>
    /// The last answer of DoGroupsAllowInteraction, renewed on enabling and whenever a canvas group
    /// changes, so that IsInteractable need not search the nodes above.
    /// </summary>
    private bool groupsAllowInteraction = true;

    /// <summary>Raised after the click of any control.</summary>
    public static event Action<PointerEventData>? OnPointerUpFired;

    public static event Action<PointerEventData>? OnPointerDownFired;

    /// <summary>Raised for every state that is shown, also if it is the same again.</summary>
    public event Action<SelectionState>? OnSelectionStateChanged;

    /// <summary>In the order in which they were enabled.</summary>
    public static IReadOnlyList<JSelectable> allSelectables => enabledControls ??= [];

    public PointerEvent OnPointerDownEvent { get; set; } = new();

    /// <summary>The click: pressed and released on the control, without a drag between.</summary>
    public PointerEvent OnPointerUpEvent { get; set; } = new();

    public List<JTransition>? Transitions
    {
        get => ownTransitions;
        set
        {
            if (SetPropertyUtility.SetClass(ref ownTransitions, value))
                OnSetProperty();
        }
    }

    /// <summary>Its own switch; canvas groups above can forbid it too: see <see cref="IsInteractable"/>.</summary>
    public bool interactable
    {
        get => isSwitchedOn;
        set
        {
            if (SetPropertyUtility.SetStruct(ref isSwitchedOn, value))
                OnSetProperty();
        }
    }

    /// <summary>What the pointer does to it, never <see cref="SelectionState.Disabled"/>: that only shows.</summary>
    public SelectionState currentSelectionState { get; private set; }

    public bool isPointerInside { get; set; }

    public bool isPointerDown { get; set; }

    /// <summary>It has the focus, seen or not.</summary>
    public bool hasSelection { get; set; }

    /// <summary>The press has moved too far to be a click.</summary>
    public bool isDragging { get; set; }

    public JAnimator? animator => Node.Find<JAnimator>();

    /// <summary>The shape around which the focus is shown.</summary>
    public Corners FocusCorners { get; set; } = Corners.Pill;

    /// <summary>Tab and the arrows pass it by, because a real key does the same.</summary>
    public bool IsForPointerOnly { get; init; }

    bool IFocusable.CanFocus => IsInteractable() && !IsForPointerOnly;

    public virtual bool IsInteractable() => groupsAllowInteraction && isSwitchedOn;

    public bool IsPressed() => IsWorking && isPointerInside && isPointerDown;

    /// <summary>Something happens to the control, or would if the button were released, and it isn't pressed.</summary>
    public bool IsHighlighted(PointerEventData? eventData)
    {
        if (!IsWorking || IsPressed())
            return false;
        // Focus changes bring no pointer event, so only the pointer's place counts for them.
        if (eventData is null)
            return isPointerInside;
        var isPressedHere = eventData.Pressed == Node;
        // A press that began here and was moved outside still highlights the control. With the
        // button up here, a pointer over it highlights it only if no other node is being pressed.
        return isPointerDown
            ? !isPointerInside && isPressedHere
            : isPointerInside && (isPressedHere || eventData.Pressed is null);
    }

    /// <summary>
    /// The drag is asked first, because a dragged press is still down and inside and would
    /// otherwise count as Pressed.
    /// </summary>
    public void UpdateSelectionState(PointerEventData? eventData) =>
        currentSelectionState = isDragging ? SelectionState.Normal
            : IsPressed() ? SelectionState.Pressed
            : IsHighlighted(eventData) ? SelectionState.Highlighted
            : SelectionState.Normal;

    public void EvaluateAndTransitionToSelectionState(PointerEventData? eventData)
    {
        if (!IsWorking)
            return;
        UpdateSelectionState(eventData);
        InternalEvaluateAndTransitionToSelectionState(false);
    }

    public virtual void DoStateTransition(SelectionState state, bool instant)
    {
        // Raised before the checks below, so a listener such as JCustomTransition hears of the
        // state even if there are no transitions or the node is hidden.
        OnSelectionStateChanged?.Invoke(state);
        if (ownTransitions is null || !IsAttached || !Node.IsVisible)
            return;
        foreach (var transition in ownTransitions)
        {
            var (triggers, sprites, colors) = (transition.animationTriggers, transition.spriteState, transition.colors);
            var (trigger, sprite, color) = state switch
            {
                SelectionState.Highlighted =>
                    (triggers.highlightedTrigger, sprites.highlightedSprite, colors.highlightedColor),
                SelectionState.Pressed => (triggers.pressedTrigger, sprites.pressedSprite, colors.pressedColor),
                SelectionState.Disabled => (triggers.disabledTrigger, sprites.disabledSprite, colors.disabledColor),
                _ => (triggers.normalTrigger, null, colors.normalColor),
            };
            Show(transition, trigger, sprite, color.Times(colors.colorMultiplier), instant);
        }
    }

    /// <summary>Forgets pointer and focus, and looks as if nothing had ever been tinted.</summary>
    public virtual void InstantClearState()
    {
        // Leaves isDragging and currentSelectionState as they are: the next press resets the one,
        // OnEnabled the other.
        isPointerInside = isPointerDown = hasSelection = false;
        foreach (var transition in ownTransitions ?? [])
            Show(transition, transition.animationTriggers.normalTrigger, null, ColorMath.White, instant: true);
    }

    public virtual void OnPointerDown(PointerEventData eventData)
    {
        if (eventData.Button != PointerButton.Left)
            return;
        if (IsInteractable())
            Select();
        // Noted even if the control can't be used; only the focus and the events below depend on
        // that. OnPointerUp asks IsInteractable afresh.
        isPointerDown = true;
        // A control that was hidden in the middle of a drag has heard of no end.
        isDragging = false;
        EvaluateAndTransitionToSelectionState(eventData);
        // The routine runs only while isPointerDown is set and isDragging is not, so both must be
        // settled before it starts.
        Node.Stage?.Loop.Routines.Start(CheckForDragging(eventData), Node);
        if (!IsInteractable() || !isPointerInside)
            return;
        OnPointerDownEvent.Invoke();
        OnPointerDownFired?.Invoke(eventData);
    }

    public virtual void OnPointerUp(PointerEventData eventData)
    {
        if (eventData.Button != PointerButton.Left)
            return;
        if (!isDragging && !eventData.IsDragging && isPointerInside && IsInteractable())
        {
            OnPointerUpEvent.Invoke();
            OnPointerUpFired?.Invoke(eventData);
        }
        // Cleared only after the click has been decided, since isDragging has a say in it.
        isPointerDown = isDragging = false;
        EvaluateAndTransitionToSelectionState(eventData);
    }

    public virtual void OnPointerEnter(PointerEventData eventData)
    {
        isPointerInside = true;
        EvaluateAndTransitionToSelectionState(eventData);
    }

    public virtual void OnPointerExit(PointerEventData eventData)
    {
        // Leaves isPointerDown set, so a held press that comes back inside looks Pressed again.
        isPointerInside = isDragging = false;
        EvaluateAndTransitionToSelectionState(eventData);
    }

    public virtual void OnSelect(PointerEventData? eventData)
    {
        hasSelection = true;
        EvaluateAndTransitionToSelectionState(eventData);
    }

    public virtual void OnDeselect(PointerEventData? eventData)
    {
        hasSelection = false;
        EvaluateAndTransitionToSelectionState(eventData);
    }

    void IFocusable.OnFocus(bool focused, bool byKeyboard)
    {
        if (focused)
            OnSelect(null);
        else
            OnDeselect(null);
    }

    /// <summary>Gives it the focus, seen only if the player sees one already.</summary>
    public virtual void Select()
    {
        if (Node.Stage?.Keyboard is { } keyboard)
            keyboard.SetFocus(Node, byKeyboard: keyboard.ShownFocus is not null);
    }

    public virtual void OnSubmit() { }

    public virtual bool OnKey(KeyPress key)
    {
        if (key.Control || key.Alt)
            return false;
        if (key.Key is Key.Enter or Key.Space)
        {
            if (IsInteractable())
                Submit();
            // The key counts as used even if the control can't be; the same holds for an arrow
            // that finds no neighbour.
            return true;
        }
        var direction = DirectionOf(key.Key);
        if (direction == Vector2.Zero)
            return false;
        if (FindNeighbour(direction) is { } next)
            Node.Stage!.Keyboard.SetFocus(next.Node, byKeyboard: true);
        return true;
    }

    /// <summary>The nearest control in this direction that can be used.</summary>
    public JSelectable? FindSelectable(Vector2 dir) => FindSelectable(dir, allSelectables);

    /// <summary>Where a line from the middle leaves the rectangle, seen from the pivot.</summary>
    public static Vector2 GetPointOnRectEdge(Node? rect, Vector2 dir)
    {
        if (rect is null)
            return Vector2.Zero;
        // Dividing by the larger part stretches the direction to the edge of a square from -1 to
        // 1. For a size of 200 by 100 with its pivot in the middle, (0.6, 0.8) becomes (0.75, 1)
        // and the point (75, 50). A direction near zero is left as it is and gives about the
        // middle.
        if (dir.LengthSquared() >= 1e-10f)
            dir /= Math.Max(Math.Abs(dir.X), Math.Abs(dir.Y));
        return CenterOf(rect) + dir * 0.5f * rect.Size;
    }

    void IFocusable.DrawFocus(SKCanvas canvas, SKSize size)
    {
        const float reach = Measures.FocusGap + Measures.FocusWidth;
        // The box and its corners grow by the same reach, so the outline keeps its distance around
        // the bends too.
        var box = SKRect.Create(size);
        box.Inflate(reach, reach);
        canvas.OutlineRound(box, FocusCorners.Grow(reach), Measures.FocusWidth, Colors.Selection.Focus);
    }

    /// <summary>Enter or Space on the control.</summary>
    protected virtual void Submit() => OnSubmit();

    /// <summary>
    /// Decides where an arrow key goes. JTab overrides it to try the tabs of its own group first.
    /// </summary>
    protected virtual JSelectable? FindNeighbour(Vector2 direction) => FindSelectable(direction);

    protected JSelectable? FindSelectable(Vector2 dir, IEnumerable<JSelectable> among)
    {
        dir = dir.Length() <= 1e-5f ? Vector2.Zero : Vector2.Normalize(dir);
        // Adding the direction to the position and taking the sum through FromWorld expresses it
        // in the node's own axes, as GetPointOnRectEdge needs it. The search then starts at the
        // edge of the control, not in its middle.
        var start = Node.ToWorld(GetPointOnRectEdge(Node, Node.FromWorld(Node.Position + dir)));
        // Only controls with a score above zero stay, which drops those behind or exactly beside
        // the start, and also one whose middle lies on it, where 0 / 0 gives NaN. A zero direction
        // scores 0 everywhere, so the result is null.
        return among.Where(each => each != this && CanReach(each) && Nearness(each) > 0).MaxBy(Nearness);

        float Nearness(JSelectable other)
        {
            var way = other.Node.ToWorld(CenterOf(other.Node)) - start;
            // The score falls with distance and with the angle away from the direction. Looking
            // right, a middle 100 to the right scores 100 / 10000 = 0.01 and one 200 to the right
            // 0.005, while one 50 to the right and 50 up scores 50 / 5000 = 0.01, as much as the
            // first.
            return Vector2.Dot(dir, way) / way.LengthSquared();
        }
    }

    protected static Vector2 DirectionOf(Key key) => key switch
    {
        Key.Left => -Vector2.UnitX,
        Key.Right => Vector2.UnitX,
        Key.Up => Vector2.UnitY,
        Key.Down => -Vector2.UnitY,
        _ => Vector2.Zero,
    };

    /// <summary>
    /// Disabled is put in only on the way to the display. The stored state stays, so once the
    /// control can be used again it shows the right look without a new pointer event.
    /// </summary>
    protected void InternalEvaluateAndTransitionToSelectionState(bool instant) =>
        DoStateTransition(IsWorking && !IsInteractable() ? SelectionState.Disabled : currentSelectionState, instant);

    protected override void OnEnabled()
    {
        (enabledControls ??= []).Add(this);
        groupsAllowInteraction = DoGroupsAllowInteraction();
        // Disabling cleared this flag, and the pointer may already rest here without entering
        // anew, so its place is read directly.
        isPointerInside = Node.Stage!.Pointer.IsOver(Node);
        currentSelectionState =
            hasSelection || isPointerInside ? SelectionState.Highlighted : SelectionState.Normal;
        // Instant, so that the control appears in its state instead of fading into it.
        InternalEvaluateAndTransitionToSelectionState(true);
    }

    protected override void OnDisabled()
    {
        enabledControls?.Remove(this);
        InstantClearState();
    }

    protected override void OnCanvasGroupChanged()
    {
        // Shows the state again only if the combined answer changed, not for each change of a
        // group.
        if (SetPropertyUtility.SetStruct(ref groupsAllowInteraction, DoGroupsAllowInteraction()))
            OnSetProperty();
    }

    /// <summary>
    /// Positions in a node count from its pivot: with the pivot at (0, 0) and a size of 200 by 100
    /// the middle is (100, 50).
    /// </summary>
    private static Vector2 CenterOf(Node node) => (new Vector2(0.5f) - node.Pivot) * node.Size;

    private void OnSetProperty() => InternalEvaluateAndTransitionToSelectionState(false);

    private bool CanReach(JSelectable other) =>
        other.IsWorking && ((IFocusable)other).CanFocus && other.Node.Stage is { } stage && stage == Node.Stage
        && stage.Keyboard.CanReach(other.Node);

    /// <summary>
    /// The first enabled group that forbids interaction or ignores its parents decides, in the
    /// order FindAbove gives them. A group that allows it and doesn't ignore its parents is passed
    /// over, and if none decides, the answer is true.
    /// </summary>
    private bool DoGroupsAllowInteraction() =>
        Node.FindAbove<CanvasGroup>()
            .FirstOrDefault(group => group.Enabled && (!group.Interactable || group.IgnoresParents))
            ?.Interactable ?? true;

    /// <summary>
    /// Checks the distance each time it is resumed, and ends by itself once the press is released,
    /// leaves the control or has become a drag.
    /// </summary>
    private IEnumerator<Wait?> CheckForDragging(PointerEventData eventData)
    {
        while (!isDragging && isPointerDown && isPointerInside)
        {
            if (Node.Stage!.Pointer.IsFar(eventData))
            {
                isDragging = true;
                EvaluateAndTransitionToSelectionState(eventData);
            }
            yield return null;
        }
    }

    private void Show(JTransition transition, string trigger, Sprite? sprite, SKColorF color, bool instant)
    {
        switch (transition.transition)
        {
            case JTransition.Transition.ColorTint:
                transition.targetGraphic?.CrossFadeColor(color, instant ? 0 : transition.colors.fadeDuration);
                break;
            // With a graphic that is no JImage nothing happens. The normal state passes null,
            // which takes the override away.
            case JTransition.Transition.SpriteSwap when transition.targetGraphic is JImage image:
                image.overrideSprite = sprite;
                break;
            case JTransition.Transition.Animation:
                animator?.Play(trigger, instant);
                break;
        }
    }
}
