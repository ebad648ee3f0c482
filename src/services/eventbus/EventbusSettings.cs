using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Eventbus;

public enum EventbusEnvironment { Live, Sandbox }

/// <summary>What the program says about the event bus. The tracking service, which sends the events, gets it with its
/// own settings.</summary>
public sealed class EventbusSettings
{
    public EventbusEnvironment Environment { get; set; }

    public BatcherSettings BatcherSettings { get; set; } = new(
        maxQueuedJobs: 10_000, maxConcurrentBatches: 1, maxBatchSize: 100, interval: 5, maxRetries: 5,
        resetTimerOnNewBatch: true, maxStorageUsage: 5 * 1024 * 1024);
}
