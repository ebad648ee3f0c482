namespace Engine;

/// <summary>The places of one tick, in the order in which they run.</summary>
public enum LoopPlace
{
    /// <summary>Actions that other threads queued for the main thread.</summary>
    QueuedActions,

    /// <summary>Timers, batches and pings of the services.</summary>
    HeartBeat,

    /// <summary>Log entries that other threads queued.</summary>
    LogEntries,

    /// <summary>The update events of components and managers.</summary>
    Update,

    /// <summary>Step functions: see <see cref="Routine"/>.</summary>
    Routines,

    Tweens,

    /// <summary>What follows all that has moved in this tick.</summary>
    LateUpdate,
}
