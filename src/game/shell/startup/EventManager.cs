namespace Tqv.Game.Managers;

/// <summary>Events by name. Handlers run one after the other in the order of their registration, and one that fails
/// ends the firing: its exception reaches whoever fired.</summary>
public class EventManager
{
    public delegate void EventHandler(string eventId, object[]? data);

    /// <summary>The arrays are replaced, never changed, so handlers may come and go during a firing.</summary>
    private readonly Dictionary<string, EventHandler[]> eventHandlers = [];

    /// <summary>A handler registered twice is called twice.</summary>
    public void RegisterEventHandler(string eventId, EventHandler handler) =>
        eventHandlers[eventId] = [.. HandlersOf(eventId), handler];

    /// <summary>Takes back one registration of the same method of the same object.</summary>
    public void UnRegisterEventHandler(string eventId, EventHandler handler)
    {
        var handlers = HandlersOf(eventId);
        if (Array.IndexOf(handlers, handler) is var index and >= 0)
            eventHandlers[eventId] = [.. handlers[..index], .. handlers[(index + 1)..]];
    }

    /// <summary>Calls those who are registered when the firing begins and still are when their turn comes.</summary>
    public void FireEvent(string eventId, params object[]? data)
    {
        var handlers = HandlersOf(eventId);
        foreach (var handler in handlers)
            if (HandlersOf(eventId) is var current && (current == handlers || current.Contains(handler)))
                Call(handler, eventId, data);
    }

    protected virtual void Call(EventHandler handler, string eventId, object[]? data) => handler(eventId, data);

    private EventHandler[] HandlersOf(string eventId) => eventHandlers.GetValueOrDefault(eventId, []);
}
