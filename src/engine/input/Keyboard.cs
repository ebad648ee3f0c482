namespace Engine;

/// <summary>Holds the focus and sends keys and typed text: to the focused node and up from there, then to the stage's
/// own handlers.</summary>
public sealed class Keyboard
{
    private sealed class MemoryClipboard : IClipboard
    {
        public string Text { get; set; } = "";
    }

    private readonly Stage stage;
    private Node? focus;

    internal Keyboard(Stage stage) => this.stage = stage;

    public IClipboard Clipboard { get; set; } = new MemoryClipboard();

    /// <summary>The node that has the focus, as long as it can be seen.</summary>
    public Node? Focus => focus is { IsVisible: true } ? focus : null;

    /// <summary>The focus came by keyboard, so it is shown and its control answers keys.</summary>
    public bool IsFocusShown { get; private set; }

    /// <summary>Asked for keys that nothing around the focus took; true takes them.</summary>
    public Func<KeyPress, bool>? KeyFallback { get; set; }

    public Func<string, bool>? TextFallback { get; set; }

    public void SetFocus(Node? node, bool byKeyboard)
    {
        if (node == focus && byKeyboard == IsFocusShown)
            return;
        var old = Focus;
        focus = node;
        IsFocusShown = byKeyboard && node is not null;
        if (old != node)
            Tell(old, false);
        Tell(Focus, true);
        stage.RequestFrame();
    }

    public void Press(KeyPress key)
    {
        for (var node = IsFocusShown ? Focus : null; node is not null; node = node.Parent)
            foreach (var handler in node.Answering<IKeyHandler>())
                if (handler.OnKey(key))
                    return;
        if (KeyFallback?.Invoke(key) == true)
            return;
        if (key.Key == Key.Tab)
            MoveFocus(key.Shift ? -1 : 1);
    }

    public void Type(string text)
    {
        for (var node = Focus; node is not null; node = node.Parent)
            foreach (var handler in node.Answering<ITextHandler>())
                if (handler.OnText(text))
                    return;
        TextFallback?.Invoke(text);
    }

    /// <summary>To the next control in tree order, or with -1 to the one before; round at the ends.</summary>
    public void MoveFocus(int step)
    {
        var controls = new List<Node>();
        Collect(stage.Root, controls);
        if (controls.Count == 0)
            return;
        var at = Focus is null ? -1 : controls.IndexOf(Focus);
        var next = at < 0 ? (step > 0 ? 0 : controls.Count - 1) : (at + step + controls.Count) % controls.Count;
        SetFocus(controls[next], byKeyboard: true);
    }

    /// <summary>A press elsewhere takes the focus away; a control under the pointer takes it itself.</summary>
    internal void PointerPressed(Node? under)
    {
        for (var node = under; node is not null; node = node.Parent)
            if (node == Focus)
            {
                SetFocus(node, byKeyboard: false);
                return;
            }
        SetFocus(null, byKeyboard: false);
    }

    private static void Collect(Node node, List<Node> controls)
    {
        if (!node.Active)
            return;
        if (node.Answering<IFocusable>().Any(each => each.CanFocus))
            controls.Add(node);
        foreach (var child in node.Children)
            Collect(child, controls);
    }

    private void Tell(Node? node, bool focused)
    {
        foreach (var control in node?.Answering<IFocusable>() ?? [])
            control.OnFocus(focused, IsFocusShown);
    }
}
