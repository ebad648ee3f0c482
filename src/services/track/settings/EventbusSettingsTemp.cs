using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Track;

public enum EventbusEnvironmentTemp { Live, Sandbox }

/// <summary>How the reports wait that go over the event bus, and to which one they go.</summary>
public sealed class EventbusSettingsTemp
{
    public EventbusEnvironmentTemp Environment { get; set; }

    public BatcherSettings BatcherSettings { get; set; } = BatchedTrackSettings.NewBatcherSettings();
}
