using Engine;

namespace Norvo.GameEngine.UI.Gestures;

/// <summary>Makes more of what the pointer does on its node. The pointer speaks only to the first node that answers, so
/// a gesture can tell others what it hears.</summary>
public abstract class JGesture : Component
{
    public bool ForwardEventsToParents { get; set; }

    public bool ForwardEventsToTargets { get; set; }

    public Node[] EventTargets { get; set; } = [];

    protected void ForwardEvents<T>(Action<T> action) where T : class, IPointerHandler
    {
        if (ForwardEventsToParents)
            for (var above = Node.Parent; above is not null; above = above.Parent)
                Tell(above, action);
        ForwardEventToTargets(action);
    }

    /// <summary>For what the pointer tells the nodes above by itself.</summary>
    protected void ForwardEventToTargets<T>(Action<T> action) where T : class, IPointerHandler
    {
        if (ForwardEventsToTargets)
            foreach (var target in EventTargets)
                Tell(target, action);
    }

    private static void Tell<T>(Node node, Action<T> action) where T : class
    {
        foreach (var handler in node.Answering<T>())
            action(handler);
    }
}
