using Engine;

namespace Norvo.GameEngine.UI.Gestures;

/// <summary>A short press in place.</summary>
public sealed class JGestureTap : JGesturePress
{
    /// <summary>Seconds; a longer press is no tap.</summary>
    public float MaxPointerDownTime { get; set; } = 0.5f;

    public Signal OnTap { get; set; } = new();

    protected override void OnReleased(double seconds)
    {
        if (seconds < MaxPointerDownTime)
            OnTap.Invoke();
    }
}
