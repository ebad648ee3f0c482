namespace Engine;

/// <summary>Makes its node a screen or a pop-up for the keyboard: the <see cref="IKeyHandler"/>s of the one that came
/// last hear the keys that no control took.</summary>
public sealed class KeyScope : Component
{
    /// <summary>Over all screens; the focus can't leave it, and returns to its old place when it closes.</summary>
    public bool IsPopup { get; init; }

    /// <summary>It takes its letters from keys, so the system must not compose any text while it has them.</summary>
    public bool RefusesText { get; set; }

    internal (Node? Node, bool IsShown) FocusBefore { get; set; }

    protected override void OnEnabled() => Node.Stage!.Keyboard.Open(this);

    protected override void OnDisabled() => Node.Stage!.Keyboard.Close(this);
}
