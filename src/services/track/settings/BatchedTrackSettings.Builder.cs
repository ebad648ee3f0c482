/*
 * Collects the settings for batches and floods and checks them before they are used. Build makes a
 * new BatchedTrackSettings only if IsValid passes; the public constructor of BatchedTrackSettings
 * goes through the same check and takes the values only then. A builder can also start from
 * existing settings, to change a few values without setting them on the old object.
 */
using Norvo.Core.ErrorHandling;
using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Track;

public sealed partial class BatchedTrackSettings
{
    /// <inheritdoc cref="BatchedTrackSettings"/>
    public sealed class Builder
    {
        /// <summary>
        /// Leaves both batcher settings null, so Build gives null until the two are set.
        /// </summary>
        public Builder()
        {
        }

        public Builder(
            BatcherSettings? normalPrioritySettings, BatcherSettings? highPrioritySettings,
            int maxBatchesSentBeforeFlood, int maxCallsSentBeforeFlood, int maxCallsQueuedBeforeFlood,
            TimeSpan floodTime, bool logInvalidTrackCalls, bool enableJtrackTrace)
        {
            NormalPrioritySettings = normalPrioritySettings;
            HighPrioritySettings = highPrioritySettings;
            MaxBatchesSentBeforeFlood = maxBatchesSentBeforeFlood;
            MaxCallsSentBeforeFlood = maxCallsSentBeforeFlood;
            MaxCallsQueuedBeforeFlood = maxCallsQueuedBeforeFlood;
            FloodTime = floodTime;
            LogInvalidTrackCalls = logInvalidTrackCalls;
            EnableJtrackTrace = enableJtrackTrace;
        }

        /// <summary>
        /// The long constructor has no parameter for EventbusSettings and leaves the default there,
        /// so it is replaced afterwards. The object is shared, not copied: a new Environment in it
        /// shows in both settings.
        /// </summary>
        public Builder(BatchedTrackSettings settings)
            : this(
                settings.NormalPrioritySettings, settings.HighPrioritySettings, settings.MaxBatchesSentBeforeFlood,
                settings.MaxCallsSentBeforeFlood, settings.MaxCallsQueuedBeforeFlood, settings.FloodTime,
                settings.LogInvalidTrackCalls, settings.EnableJtrackTrace) =>
            EventbusSettings = settings.EventbusSettings;

        public BatcherSettings? NormalPrioritySettings { get; set; }
        public BatcherSettings? HighPrioritySettings { get; set; }
        public EventbusSettingsTemp? EventbusSettings { get; set; } = new();
        public int MaxBatchesSentBeforeFlood { get; set; }
        public int MaxCallsSentBeforeFlood { get; set; }
        public int MaxCallsQueuedBeforeFlood { get; set; }
        public TimeSpan FloodTime { get; set; }
        public bool LogInvalidTrackCalls { get; set; }
        public bool EnableJtrackTrace { get; set; }

        /// <summary>Null, and in the log why, if a setting is missing or below zero.</summary>
        public BatchedTrackSettings? Build() => IsValid() ? new(this) : null;

        internal bool IsValid()
        {
            MultiPreconditions checks = default;
            checks.NotNull(NormalPrioritySettings, "NormalPrioritySettings");
            checks.NotNull(HighPrioritySettings, "HighPrioritySettings");
            checks.NotNull(EventbusSettings, "EventbusSettings");
            // For the three counts 0 passes, as it stands for no limit, and -1 fails. A failed
            // check doesn't stop the ones after it.
            checks.True(MaxBatchesSentBeforeFlood >= 0, "MaxBatchesSentBeforeFlood >= 0");
            checks.True(MaxCallsSentBeforeFlood >= 0, "MaxCallsSentBeforeFlood >= 0");
            checks.True(MaxCallsQueuedBeforeFlood >= 0, "MaxCallsQueuedBeforeFlood >= 0");
            // The fraction counts, too: one millisecond below zero is -0.001 seconds and fails.
            checks.True(FloodTime.TotalSeconds >= 0, "FloodTime.TotalSeconds >= 0");
            return checks.IsSuccessful;
        }
    }
}
