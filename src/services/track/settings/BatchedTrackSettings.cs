using System.Runtime.CompilerServices;
using Norvo.Core.JLogger;
using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Track;

/// <summary>How reports wait until they are sent, and how many are too many. Made by its <see cref="Builder"/>.
/// </summary>
public sealed partial class BatchedTrackSettings
{
    private readonly bool isInitialized;

    /// <summary>Where something is wrong, every setting keeps its empty value. Nobody hears of changes.</summary>
    public BatchedTrackSettings(
        BatcherSettings normalPrioritySettings, BatcherSettings highPrioritySettings, int maxBatchesSentBeforeFlood,
        int maxCallsSentBeforeFlood, int maxCallsQueuedBeforeFlood, int floodTimeInMilliseconds,
        bool logInvalidTrackCalls)
    {
        var builder = new Builder(
            normalPrioritySettings, highPrioritySettings, maxBatchesSentBeforeFlood, maxCallsSentBeforeFlood,
            maxCallsQueuedBeforeFlood, TimeSpan.FromMilliseconds(floodTimeInMilliseconds), logInvalidTrackCalls,
            enableJtrackTrace: false);
        if (builder.IsValid())
            Take(builder);
    }

    private BatchedTrackSettings(Builder values)
    {
        Take(values);
        isInitialized = true;
    }

    /// <summary>Raised after a setting has got another value.</summary>
    public event EventHandler? SettingsChanged;

    /// <summary>A new one at each look.</summary>
    public static Builder DefaultBuilder => new(
        NewBatcherSettings(), NewBatcherSettings(), maxBatchesSentBeforeFlood: 100, maxCallsSentBeforeFlood: 50_000,
        maxCallsQueuedBeforeFlood: 50_000, floodTime: TimeSpan.FromMinutes(1), logInvalidTrackCalls: false,
        enableJtrackTrace: false);

    public BatcherSettings? NormalPrioritySettings { get; set => Change(ref field, value); }

    public BatcherSettings? HighPrioritySettings { get; set => Change(ref field, value); }

    public EventbusSettingsTemp? EventbusSettings { get; set => Change(ref field, value); }

    /// <summary>In each <see cref="FloodTime"/>; 0 for any number.</summary>
    public int MaxBatchesSentBeforeFlood { get; set => Change(ref field, value); }

    /// <inheritdoc cref="MaxBatchesSentBeforeFlood"/>
    public int MaxCallsSentBeforeFlood { get; set => Change(ref field, value); }

    /// <inheritdoc cref="MaxBatchesSentBeforeFlood"/>
    public int MaxCallsQueuedBeforeFlood { get; set => Change(ref field, value); }

    /// <summary>Zero for no limits at all.</summary>
    public TimeSpan FloodTime { get; set => Change(ref field, value); }

    public int FloodTimeInMilliseconds
    {
        get => (int)FloodTime.TotalMilliseconds;
        set => FloodTime = TimeSpan.FromMilliseconds(value);
    }

    /// <summary>Whether the log shows what a refused call was told.</summary>
    public bool LogInvalidTrackCalls { get; set => Change(ref field, value); }

    /// <summary>Whether the server is asked to trace what it gets.</summary>
    public bool EnableJtrackTrace { get; set => Change(ref field, value); }

    internal static BatcherSettings NewBatcherSettings() => new(
        maxQueuedJobs: 10_000, maxConcurrentBatches: 1, maxBatchSize: 1000, interval: 5, maxRetries: 5,
        resetTimerOnNewBatch: true, maxStorageUsage: 5 * 1024 * 1024);

    private void Take(Builder values)
    {
        NormalPrioritySettings = values.NormalPrioritySettings;
        HighPrioritySettings = values.HighPrioritySettings;
        EventbusSettings = values.EventbusSettings;
        MaxBatchesSentBeforeFlood = values.MaxBatchesSentBeforeFlood;
        MaxCallsSentBeforeFlood = values.MaxCallsSentBeforeFlood;
        MaxCallsQueuedBeforeFlood = values.MaxCallsQueuedBeforeFlood;
        FloodTime = values.FloodTime;
        LogInvalidTrackCalls = values.LogInvalidTrackCalls;
        EnableJtrackTrace = values.EnableJtrackTrace;
    }

    private void Change<T>(ref T current, T value)
    {
        if (EqualityComparer<T>.Default.Equals(current, value))
            return;
        current = value;
        if (isInitialized)
            EventsUtil.SafeInvoke(SettingsChanged, Log<BatchedTrackSettings>.Instance, this, EventArgs.Empty);
    }
}
