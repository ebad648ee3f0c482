namespace Norvo.GameEngine.UI.Internal;

/// <summary>An event with two kinds of listeners: some are added by code, some stored as data.</summary>
public abstract class QuickEventBase
{
    public List<QuickPersistentCall> persistentCalls { get; init; } = [];

    public int GetPersistentEventCount() => persistentCalls.Count;

    /// <summary>An index outside of the list means its nearest end, here and below.</summary>
    public string? GetPersistentMemberName(int index) => At(index)?.memberName;

    public object? GetPersistentTarget(int index) => At(index)?.target;

    public void SetPersistentListenerState(int index, bool enabled) => At(index)?.isCallEnabled = enabled;

    /// <summary>Runs the stored listeners that have an argument of their own.</summary>
    public void InvokePersistent()
    {
        foreach (var call in persistentCalls)
            if (!call.isDynamic)
                call.Invoke();
    }

    private QuickPersistentCall? At(int index) =>
        persistentCalls.Count == 0 ? null : persistentCalls[Math.Clamp(index, 0, persistentCalls.Count - 1)];
}

public abstract class QuickEventBase<TListener> : QuickEventBase where TListener : Delegate
{
    protected TListener? DynamicMethodCalls { get; private set; }

    protected TListener? PersistentDynamicMethodCalls { get; private set; }

    public void AddListener(TListener listener) =>
        DynamicMethodCalls = (TListener?)Delegate.Combine(DynamicMethodCalls, listener);

    public void RemoveListener(TListener listener) =>
        DynamicMethodCalls = (TListener?)Delegate.Remove(DynamicMethodCalls, listener);

    public void RemoveAllListeners() => DynamicMethodCalls = null;

    /// <summary>For one that runs after those of <see cref="AddListener"/>.</summary>
    public void AddPersistentListener(TListener listener) =>
        PersistentDynamicMethodCalls = (TListener?)Delegate.Combine(PersistentDynamicMethodCalls, listener);

    public void RemovePersistentListener(TListener listener) =>
        PersistentDynamicMethodCalls = (TListener?)Delegate.Remove(PersistentDynamicMethodCalls, listener);

    public void RemoveAllPersistentListeners() => PersistentDynamicMethodCalls = null;
}
