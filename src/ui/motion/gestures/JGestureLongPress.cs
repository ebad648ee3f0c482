using Engine;

namespace Norvo.GameEngine.UI.Gestures;

/// <summary>A press held in place; it is told while it is still held.</summary>
public sealed class JGestureLongPress : JGesturePress
{
    private Routine? watch;

    /// <summary>Seconds.</summary>
    public float MinPointerDownTime { get; set; } = 1;

    public Signal OnLongPress { get; set; } = new();

    protected override void OnPressed()
    {
        watch?.Stop();
        watch = Node.Stage!.Loop.Routines.Start(Watch(), Node);
    }

    private IEnumerator<Wait?> Watch()
    {
        yield return Wait.Seconds(MinPointerDownTime);
        if (IsHeld)
            OnLongPress.Invoke();
    }
}
