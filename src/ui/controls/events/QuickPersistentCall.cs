using Engine;
using Norvo.Core.JLogger;

namespace Norvo.GameEngine.UI.Internal;

/// <summary>A listener stored as data: a member of <see cref="QuickMembers"/> that gets a stored argument, or the one
/// of the event.</summary>
public sealed class QuickPersistentCall
{
    /// <summary>A node or a component.</summary>
    public object? target { get; set; }

    public string? memberName { get; set; }

    public QuickArgumentCache argument { get; set; } = new();

    /// <summary>Takes the argument of the event in place of the stored one.</summary>
    public bool isDynamic { get; set; }

    public bool isCallEnabled { get; set; } = true;

    public void Invoke() => Call(argument.GetArgumentType(), argument.GetArgumentValue());

    /// <summary>A call that finds no such member is told in the log, and keeps no other from running.</summary>
    internal void Call(Type? type, object? value)
    {
        if (!isCallEnabled || string.IsNullOrEmpty(memberName)
            || target is not (Node { IsAlive: true } or Component { IsAttached: true, Node.IsAlive: true }))
            return;
        if (QuickMembers.Find(target.GetType(), memberName, type) is { } call)
            call(target, value);
        else
            Log<QuickPersistentCall>.Warn("{0}.{1} can't be called by a stored listener with {2}.",
                target.GetType().Name, memberName, type?.Name ?? "no argument");
    }
}
