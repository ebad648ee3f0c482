/*
 * Looks up the node under the pointer and passes events to the nearest node at or above it that
 * has a handler. Down makes a PointerEvent for its button; Move, the watch for long presses and Up
 * go on with that same object, and its IsDragging decides whether it can still become a click.
 * Hover keeps the chain of hovered nodes apart from the presses, and the stage also calls it when
 * only the nodes may have moved. Handlers may call back in here, so state changes before they are
 * told, and loops over the presses use copies.
 */
using System.Numerics;

namespace Engine;

/// <summary>Turns what the mouse or a finger does into events for the nodes of a stage.</summary>
public sealed class Pointer
{
    public const double LongPressSeconds = 0.5;

    private readonly Stage stage;
    /// <summary>
    /// Held buttons only: Down puts a press in and Up takes it out.
    /// </summary>
    private readonly Dictionary<PointerButton, PointerEvent> presses = [];
    /// <summary>
    /// From the deepest node up to the root, the order in which IsHovered compares.
    /// </summary>
    private readonly List<Node> hovered = [];
    private bool isInWindow;

    /// <summary>
    /// The stage must have its Loop before it makes this, because the watch is registered at once.
    /// </summary>
    internal Pointer(Stage stage)
    {
        this.stage = stage;
        stage.Loop.Register(LoopPlace.Update, _ => WatchLongPress());
    }

    /// <summary>Pixels, y upwards.</summary>
    public Vector2 Position { get; private set; }

    /// <summary>Pixels that a press may move and still be a click.</summary>
    public int DragThreshold { get; set; } = 10;

    /// <summary>Out of the way of somebody who types, until it moves.</summary>
    public bool IsHidden { get; set; }

    public void Move(Vector2 position)
    {
        var delta = position - Position;
        // Can only clear the flag; a move to the same place leaves it as it was.
        IsHidden &= delta == Vector2.Zero;
        Position = position;
        isInWindow = true;
        var under = Hover();
        foreach (var press in presses.Values.ToArray())
        {
            press.Position = position;
            press.Delta = delta;
            Drag(press);
        }
        // While a button is held, moves go to the node it pressed, even if the pointer is over
        // another by now.
        if (presses.Count == 0)
            Send<IPointerMoveHandler>(under, Now(under, delta), (handler, pointer) => handler.OnPointerMove(pointer));
        else
            foreach (var press in presses.Values.ToArray())
                Send<IPointerMoveHandler>(press.Pressed, press, (handler, pointer) => handler.OnPointerMove(pointer));
    }

    public void Down(PointerButton button)
    {
        // A second Down without an Up runs the first press through Up, so that it doesn't vanish
        // without its release.
        if (presses.ContainsKey(button))
            Up(button);
        var under = Hover();
        var press = new PointerEvent
        {
            Button = button, Position = Position, PressPosition = Position, Under = under, PressTime = stage.Loop.Time,
        };
        press.Pressed = Above<IPointerDownHandler>(under) ?? Above<IPointerClickHandler>(under);
        press.Dragged = Above<IDragHandler>(under);
        presses[button] = press;
        // Comes before OnPointerDown, so that a control which takes the focus there doesn't lose
        // it again.
        stage.Keyboard.PointerPressed(under);
        Send<IPointerDownHandler>(under, press, (handler, pointer) => handler.OnPointerDown(pointer));
        if (button == PointerButton.Left)
            Send<IDragHandler>(press.Dragged, press, (handler, pointer) => handler.OnInitializePotentialDrag(pointer));
    }

    public void Up(PointerButton button)
    {
        if (!presses.Remove(button, out var press))
            return;
        // Looked up before the handlers can change what lies there. Hover waits until the end, so
        // enter and exit follow the release, the click and the end of the drag.
        var under = stage.Hit(Position);
        Send<IPointerUpHandler>(press.Pressed, press, (handler, pointer) => handler.OnPointerUp(pointer));
        // Compares the nodes that take clicks, not those that were hit: pressing a button's label
        // and releasing over its icon still clicks the button.
        var clicked = Above<IPointerClickHandler>(press.Under);
        if (!press.IsDragging && clicked is not null && clicked == Above<IPointerClickHandler>(under))
            Send<IPointerClickHandler>(clicked, press, (handler, pointer) => handler.OnPointerClick(pointer));
        if (press.IsDragging)
            Send<IDragHandler>(press.Dragged, press, (handler, pointer) => handler.OnEndDrag(pointer));
        Hover();
    }

    /// <summary>Answers whether anything under the pointer scrolls.</summary>
    public bool Scroll(Vector2 notches)
    {
        var under = Hover();
        Send<IScrollHandler>(under, new() { Position = Position, PressPosition = Position, Scroll = notches },
            (handler, pointer) => handler.OnScroll(pointer));
        // True even if the handler had no use for the notches.
        return Above<IScrollHandler>(under) is not null;
    }

    /// <summary>The pointer left the window.</summary>
    public void Leave()
    {
        // Held presses stay; only the hovered chain empties. The next Move sets it again.
        isInWindow = false;
        Hover();
    }

    /// <summary>Whether a press has left the place where it began.</summary>
    public bool IsFar(PointerEvent press) =>
        (int)Vector2.Distance(press.Position, press.PressPosition) > DragThreshold;

    /// <summary>Looks again at what lies under the pointer; the stage does so when something may have moved.</summary>
    public Node? Hover()
    {
        var under = isInWindow ? stage.Hit(Position) : null;
        SetHovered(under);
        return under;
    }

    /// <summary>Whether the pointer has entered a node and not left it; what begins to work late asks this.</summary>
    public bool IsOver(Node node) => hovered.Contains(node);

    private static Node? Above<T>(Node? node) where T : class
    {
        while (node is not null && !node.Answers<T>())
            node = node.Parent;
        return node;
    }

    /// <summary>
    /// If the nearest node that answers is invisible, the event is dropped and goes no further up.
    /// </summary>
    private static void Send<T>(Node? from, PointerEvent pointer, Action<T, PointerEvent> call) where T : class
    {
        if (Above<T>(from) is not { IsVisible: true } node)
            return;
        foreach (var handler in node.Answering<T>())
            call(handler, pointer);
    }

    private PointerEvent Now(Node? under, Vector2 delta) =>
        new() { Position = Position, PressPosition = Position, Delta = delta, Under = under };

    private void Drag(PointerEvent press)
    {
        if (press.Dragged is not { IsVisible: true } || press.Button != PointerButton.Left)
        {
            // Without a drag to begin, a far press still must not end as a click or a long press,
            // even if the pointer comes back.
            press.IsDragging |= IsFar(press);
            return;
        }
        // IsFar cuts off the fraction: with a threshold of 10, a distance of 10.9 isn't far, but
        // 11 is. OnDrag follows OnBeginDrag in the same move.
        if (!press.IsDragging && (IsFar(press) || (!press.UsesDragThreshold && press.Delta != Vector2.Zero)))
        {
            press.IsDragging = true;
            Send<IDragHandler>(press.Dragged, press, (handler, pointer) => handler.OnBeginDrag(pointer));
        }
        if (press.IsDragging)
            Send<IDragHandler>(press.Dragged, press, (handler, pointer) => handler.OnDrag(pointer));
    }

    private void WatchLongPress()
    {
        foreach (var press in presses.Values.ToArray())
        {
            stage.Loop.DueIn(0);
            if (press.WasLong || press.IsDragging || stage.Loop.Time - press.PressTime < LongPressSeconds)
                continue;
            // Tells it once per press. A click may still follow, and its handler gets this same
            // event with WasLong set.
            press.WasLong = true;
            Send<ILongPressHandler>(press.Under, press, (handler, pointer) => handler.OnLongPress(pointer));
        }
    }

    private void SetHovered(Node? under)
    {
        if (IsHovered(under))
            return;
        var chain = new List<Node>();
        for (var node = under; node is not null; node = node.Parent)
            chain.Add(node);

        var pointer = Now(under, Vector2.Zero);
        pointer.Pressed = presses.GetValueOrDefault(PointerButton.Left)?.Pressed;
        var before = hovered.ToArray();
        // Stored before anyone hears of it, so that IsOver already gives the new answer inside the
        // handlers.
        hovered.Clear();
        hovered.AddRange(chain);
        // From one button to the next in the same panel, only the buttons hear of it, as the panel
        // is in both chains. A destroyed node hears no exit.
        foreach (var node in before)
            if (!chain.Contains(node) && node.IsAlive)
                foreach (var handler in node.Answering<IPointerExitHandler>())
                    handler.OnPointerExit(pointer);
        foreach (var node in chain)
            if (!before.Contains(node))
                foreach (var handler in node.Answering<IPointerEnterHandler>())
                    handler.OnPointerEnter(pointer);
    }

    private bool IsHovered(Node? under)
    {
        foreach (var node in hovered)
        {
            if (node != under)
                return false;
            under = under.Parent;
        }
        // Parents left over mean that the new chain is longer, so it isn't the same.
        return under is null;
    }
}
