using Engine;

namespace Tqv.UI.Views;

/// <summary>What the keys of a real keyboard do on the board. One that has a twin on the screen takes the same way.
/// Escape and F6 are not the board's own: they mean the same on every screen.</summary>
public sealed class BoardKeys(GameBoardView view) : Component, IKeyHandler
{
    private static readonly Dictionary<Key, Meaning> Table = new(
        from key in Enum.GetValues<Key>()
        where key is >= Key.A and <= Key.Z
        let letter = $"{(char)('A' + (key - Key.A))}"
        select KeyValuePair.Create(key, new Meaning(
            (view, _) => view.Keyboard.OnKeyInput(letter), Twin: keyboard => keyboard[letter])))
    {
        [Key.Left] = Moves(CursorMove.Left),
        [Key.Right] = Moves(CursorMove.Right),
        [Key.Up] = Moves(CursorMove.Up),
        [Key.Down] = Moves(CursorMove.Down),
        [Key.Home] = Moves(CursorMove.First),
        [Key.End] = Moves(CursorMove.Last),
        [Key.Space] = new(static (view, _) => view.ClueChange(0)),
        [Key.Enter] = new(static (view, _) => view.ClueChange(0)),
        [Key.Tab] = new(static (view, key) =>
        {
            if (key.Shift)
                view.LeftArrow();
            else
                view.Keyboard.NextButtonPressed();
        }, Repeats: true, static keyboard => keyboard.NextKey),
        [Key.Backspace] = new(
            static (view, _) => view.Keyboard.BackSpacePressed(), Repeats: true, static keyboard => keyboard.DeleteKey),
        [Key.Delete] = new(static (view, _) => view.ClearSquare()),
    };

    public bool OnKey(KeyPress key)
    {
        if (key.Control || key.Alt || key.System || view.IsVeiled || !Table.TryGetValue(key.Key, out var meaning))
            return false;
        if (key.IsRepeat && (!meaning.Repeats || view.IsInputHeld))
            return true;
        var stage = Node.Stage!;
        stage.Keyboard.SetFocus(null, byKeyboard: false);
        stage.Pointer.IsHidden = true;
        if (key is not { Key: Key.Tab, Shift: true })
            meaning.Twin?.Invoke(view.Keyboard).IsHeld = true;
        meaning.Do(view, key);
        return true;
    }

    protected override void OnEnabled() => Node.Stage!.Keyboard.Released += Release;

    protected override void OnDisabled()
    {
        Node.Stage!.Keyboard.Released -= Release;
        Node.Stage.Pointer.IsHidden = false;
        foreach (var key in Table.Keys)
            Release(key);
    }

    private static Meaning Moves(CursorMove move) =>
        new((view, key) => view.MoveCursor(move, isHeld: key.IsRepeat), Repeats: true);

    private void Release(Key key) => Table.GetValueOrDefault(key)?.Twin?.Invoke(view.Keyboard).IsHeld = false;

    /// <param name="Repeats">It goes on while it is held.</param>
    /// <param name="Twin">The key on the screen that looks pressed as long.</param>
    private sealed record Meaning(
        Action<GameBoardView, KeyPress> Do, bool Repeats = false, Func<KeyboardView, KeyCap>? Twin = null);
}
