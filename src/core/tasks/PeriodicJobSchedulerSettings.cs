/*
 * Carries the interval between updates; its Builder yields settings only for an interval above
 * zero.
 */
using Norvo.Core.ErrorHandling;

namespace Norvo.Core.Util;

public class PeriodicJobSchedulerSettings
{
    public TimeSpan Interval { get; set; }

    public class Builder
    {
        public Builder()
        {
        }

        /// <summary>
        /// Copies the value, so changing the builder leaves the given settings, and a scheduler
        /// that uses them, alone.
        /// </summary>
        public Builder(PeriodicJobSchedulerSettings settings) => Interval = settings.Interval;

        public TimeSpan Interval { get; set; } = TimeSpan.FromSeconds(60);

        /// <summary>None when the interval is not above zero.</summary>
        public PeriodicJobSchedulerSettings? Build() =>
            Preconditions.True(Interval > TimeSpan.Zero, "Interval > TimeSpan.Zero")
                ? new() { Interval = Interval }
                : null;
    }
}
