using SkiaSharp;

namespace Engine;

/// <summary>Holds the focus and sends keys and typed text: to the control that has it, then to the topmost pop-up, or
/// to the screen if there is none.</summary>
public sealed class Keyboard
{
    private sealed class MemoryClipboard : IClipboard
    {
        public string Text { get; set; } = "";
    }

    /// <summary>How far the sign of the focus may reach over the edge of a view that cuts off its control.</summary>
    private const float FocusReach = 8;

    private readonly Stage stage;
    private readonly List<KeyScope> scopes = [];
    private readonly HashSet<Key> held = [];
    private Node? focus;
    private bool isFocusShown;
    private bool isMovingFocus;
    private bool isSpaceTaken;

    internal Keyboard(Stage stage) => this.stage = stage;

    /// <summary>A key came up, whoever has the keys by now.</summary>
    public event Action<Key>? Released;

    public IClipboard Clipboard { get; set; } = new MemoryClipboard();

    /// <summary>The node that has the focus, as long as it can be seen and hears keys.</summary>
    public Node? Focus => focus is { IsVisible: true } && Hears(focus) ? focus : null;

    /// <summary>The focus if it came by keyboard: only then it is shown, and only then its control answers keys. After
    /// a click a later Space must not press the same button again.</summary>
    public Node? ShownFocus => isFocusShown ? Focus : null;

    /// <summary>False while the screen that has the keys refuses typed text.</summary>
    public bool WantsText => Scope is not { RefusesText: true };

    private KeyScope? Popup => scopes.FindLast(static each => each.IsPopup && Hears(each.Node));

    private KeyScope? Scope => Popup ?? scopes.FindLast(static each => Hears(each.Node));

    /// <summary>Nothing outside of the topmost pop-up can get the focus.</summary>
    public void SetFocus(Node? node, bool byKeyboard)
    {
        if (isMovingFocus || (node == focus && byKeyboard == isFocusShown) || (node is not null && !CanReach(node)))
            return;
        var old = Focus;
        (focus, isFocusShown) = (node, byKeyboard);
        isMovingFocus = true;
        try
        {
            if (old != node)
                Tell(old, false);
            Tell(Focus, true);
        }
        finally
        {
            isMovingFocus = false;
        }
        if (ShownFocus is { } shown)
            foreach (var view in Above(shown.Parent).SelectMany(above => above.Answering<IScrollView>()))
                view.BringIntoSight(shown);
        stage.RequestFrame();
    }

    /// <summary>Whether a node lies in the topmost pop-up, or there is none.</summary>
    public bool CanReach(Node node) => Popup is not { } popup || Above(node).Contains(popup.Node);

    /// <summary>Answers whether anyone had a use for it.</summary>
    public bool Press(KeyPress key)
    {
        held.Add(key.Key);
        // A held Enter would go on to press what its first press opened.
        if (key is { IsRepeat: true, Key: Key.Enter or Key.Space or Key.Escape })
            return true;
        // Without a visible focus a screen can have Tab and the arrows for itself.
        var isTaken = ShownFocus is { } focused
            ? AskControls<IKeyHandler>(focused, Take) || Navigate(key) || AskScope<IKeyHandler>(Take)
            : AskScope<IKeyHandler>(Take) || Navigate(key);
        isSpaceTaken = isTaken && key.Key == Key.Space;
        return isTaken;

        bool Take(IKeyHandler handler) => handler.OnKey(key);
    }

    public void Release(Key key)
    {
        held.Remove(key);
        Released?.Invoke(key);
    }

    /// <summary>For a window that loses the focus: it will hear of no key coming up.</summary>
    public void ReleaseAll()
    {
        foreach (var key in held.ToArray())
            Release(key);
    }

    /// <summary>Answers whether anyone had a use for it.</summary>
    public bool Type(string text)
    {
        // It comes after its key, and may find another screen than the one whose button that key pressed.
        if (!WantsText || (isSpaceTaken && text == " "))
            return true;
        return (Focus is { } focused && AskControls<ITextHandler>(focused, Take)) || AskScope<ITextHandler>(Take);

        bool Take(ITextHandler handler) => handler.OnText(text);
    }

    /// <summary>To the next control in tree order, or with -1 to the one before; round at the ends.</summary>
    public void MoveFocus(int step)
    {
        var controls = new List<Node>();
        Collect(Popup?.Node ?? stage.Root, controls);
        if (controls.Count == 0)
            return;
        var at = Focus is null ? -1 : controls.IndexOf(Focus);
        var next = at < 0 ? (step > 0 ? 0 : controls.Count - 1) : (at + step + controls.Count) % controls.Count;
        SetFocus(controls[next], byKeyboard: true);
    }

    internal void Open(KeyScope scope)
    {
        if (scope.IsPopup)
        {
            scope.FocusBefore = (focus, isFocusShown);
            SetFocus(null, byKeyboard: false);
        }
        scopes.Add(scope);
    }

    internal void Close(KeyScope scope)
    {
        var at = scopes.IndexOf(scope);
        scopes.RemoveAt(at);
        if (!scope.IsPopup)
            return;
        if (scopes.FindIndex(at, each => each.IsPopup) is >= 0 and var above)
            scopes[above].FocusBefore = scope.FocusBefore;
        else
            SetFocus(scope.FocusBefore.Node, scope.FocusBefore.IsShown);
    }

    /// <summary>A press elsewhere takes the focus away; a control under the pointer takes it itself.</summary>
    internal void PointerPressed(Node? under) =>
        SetFocus(Above(under).Contains(Focus) ? Focus : null, byKeyboard: false);

    internal void DrawFocus(SKCanvas canvas)
    {
        if (ShownFocus is not { } focused)
            return;
        var count = canvas.Save();
        foreach (var node in Above(focused.Parent))
        {
            if (node.ClipCorner is not null)
            {
                var seen = SKRect.Create(node.Size.X, node.Size.Y);
                seen.Inflate(FocusReach, FocusReach);
                canvas.ClipRect(node.ToScreen.MapRect(seen));
            }
        }
        canvas.Concat(focused.ToScreen);
        foreach (var control in focused.Answering<IFocusable>())
            control.DrawFocus(canvas, new(focused.Size.X, focused.Size.Y));
        canvas.RestoreToCount(count);
    }

    private static bool Hears(Node node) => !Above(node).Any(static each => each.IsDeaf);

    private static IEnumerable<Node> Above(Node? node)
    {
        for (; node is not null; node = node.Parent)
            yield return node;
    }

    private static bool Ask<T>(IEnumerable<Node> nodes, Func<T, bool> take) where T : class =>
        nodes.Any(node => node.Answering<T>().Any(take));

    private bool AskControls<T>(Node focused, Func<T, bool> take) where T : class
    {
        var end = Scope?.Node;
        return Ask(Above(focused).TakeWhile(node => node != end), take);
    }

    private bool AskScope<T>(Func<T, bool> take) where T : class => Ask(Above(Scope?.Node), take);

    private bool Navigate(KeyPress key)
    {
        switch (key.Key)
        {
            case Key.Tab:
                MoveFocus(key.Shift ? -1 : 1);
                return true;
            // From a screen that has Tab for itself to its buttons, and back.
            case Key.F6 when ShownFocus is not null:
                SetFocus(null, byKeyboard: false);
                return true;
            case Key.F6:
                MoveFocus(1);
                return true;
            case Key.PageUp or Key.PageDown or Key.Home or Key.End:
                return Ask<IScrollView>(Above(ShownFocus), Scroll)
                    || Ask<IScrollView>(Above(stage.Pointer.Hover()), Scroll);
            default:
                return false;
        }

        bool Scroll(IScrollView view) => view.OnScrollKey(key.Key);
    }

    /// <summary>The present focus counts in any case: its own click may just have switched it off.</summary>
    private void Collect(Node node, List<Node> controls)
    {
        if (!node.Active || node.IsDeaf || node.Opacity <= 0)
            return;
        if (node == focus || node.Answering<IFocusable>().Any(each => each.CanFocus))
            controls.Add(node);
        foreach (var child in node.Children)
            Collect(child, controls);
    }

    private void Tell(Node? node, bool focused)
    {
        foreach (var control in node?.Answering<IFocusable>() ?? [])
            control.OnFocus(focused, isFocusShown);
    }
}
