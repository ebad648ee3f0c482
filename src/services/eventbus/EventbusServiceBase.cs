using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Eventbus;

/// <summary>Reports events that no class describes, by a name and any data.</summary>
public abstract class EventbusServiceBase
{
    public abstract long? CurrentAppLoadId { get; }

    public abstract string? CurrentPlayerId { get; }

    /// <summary>Sends what waits for its turn.</summary>
    public abstract void SendImmediately();

    public abstract Task<Result<EventbusEventError>> LogEvent(
        string eventName, IDictionary<string, object?> eventData);
}
