using System.Diagnostics.CodeAnalysis;
using Engine;
using Norvo.Core.JLogger;

namespace Tqv.UI;

/// <summary>A component that a game has once, and that all others find by its type. It ends with the nodes of its game.
/// </summary>
public abstract class SingletonComponent<T> : Component where T : SingletonComponent<T>
{
    private static T? instance;

    /// <summary>Null, and a warning in the log, when there is none.</summary>
    public static T? Instance
    {
        get
        {
            if (instance is null)
                Log<T>.Warn("[SingletonComponent] Returning null instance for component of type {0}.", typeof(T).Name);
            return instance;
        }
    }

    [MemberNotNullWhen(true, nameof(Instance))]
    public static bool Exists => instance is not null;

    /// <summary>The first one stays.</summary>
    protected override void OnCreated()
    {
        if (instance is null)
            instance = (T)this;
        else
            Log<T>.Warn("[SingletonComponent] Instance already set for type {0}", typeof(T).FullName);
    }

    protected override void OnDestroyed()
    {
        if (instance == this)
            instance = null;
    }
}
