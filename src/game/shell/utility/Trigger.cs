namespace Tqv.Utility;

/// <summary>Something that happens once. Who asks for it before is called then, who asks later is called at once.
/// </summary>
public sealed class Trigger
{
    private Action? handlers;

    public event Action TriggerEvent
    {
        add
        {
            if (HasTriggered)
                value();
            else
                handlers += value;
        }
        remove => handlers -= value;
    }

    public bool HasTriggered { get; private set; }

    /// <summary>False when it has happened before.</summary>
    public bool Fire()
    {
        if (HasTriggered)
            return false;
        HasTriggered = true;
        var waiting = handlers;
        handlers = null;
        waiting?.Invoke();
        return true;
    }
}
