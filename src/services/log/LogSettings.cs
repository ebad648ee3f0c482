/*
 * Holds the log settings as a read-only snapshot that is filled through a mutable Builder. A
 * Builder starts either from the defaults and the device's data path or from existing settings,
 * and Build copies its values into a new LogSettings. To change settings, make a Builder from
 * them, set what differs and build again.
 */
using Norvo.Core.JLogger;
using Norvo.Core.Platform;
using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Log;

/// <summary>Which lines of the log go to the servers, and how they wait. Made by its <see cref="Builder"/>.</summary>
public sealed class LogSettings
{
    /// <summary>
    /// A new setting must be copied here and in the Builder's copying constructor. If either leaves
    /// it out, it silently falls back to a default when settings are built or rebuilt.
    /// </summary>
    private LogSettings(Builder values)
    {
        SplunkLoggingEnabled = values.SplunkLoggingEnabled;
        SplunkLoggingMatchPattern = values.SplunkLoggingMatchPattern;
        SplunkLoggingLevel = values.SplunkLoggingLevel;
        SplunkLoggingSampleRate = values.SplunkLoggingSampleRate;
        StoragePath = values.StoragePath;
        LogBatcherSettings = values.LogBatcherSettings;
        PerformanceBatcherSettings = values.PerformanceBatcherSettings;
    }

    public bool SplunkLoggingEnabled { get; }

    /// <summary>What the names of the loggers must look like; null for none.</summary>
    public string? SplunkLoggingMatchPattern { get; }

    /// <summary>The lowest that is sent.</summary>
    public LogLevel SplunkLoggingLevel { get; }

    /// <summary>1 for every line, 0 for none.</summary>
    public int SplunkLoggingSampleRate { get; }

    public string StoragePath { get; }

    public BatcherSettings LogBatcherSettings { get; }

    public BatcherSettings PerformanceBatcherSettings { get; }

    /// <inheritdoc cref="LogSettings"/>
    public sealed class Builder
    {
        public Builder(DeviceInfoBase deviceInfo) => StoragePath = deviceInfo.PersistentDataPath;

        /// <summary>
        /// The initializers below run first and are then overwritten, so no default survives: a
        /// null pattern in the settings stays null and doesn't become ".*".
        /// </summary>
        public Builder(LogSettings settings)
        {
            SplunkLoggingEnabled = settings.SplunkLoggingEnabled;
            SplunkLoggingMatchPattern = settings.SplunkLoggingMatchPattern;
            SplunkLoggingLevel = settings.SplunkLoggingLevel;
            SplunkLoggingSampleRate = settings.SplunkLoggingSampleRate;
            StoragePath = settings.StoragePath;
            LogBatcherSettings = settings.LogBatcherSettings;
            PerformanceBatcherSettings = settings.PerformanceBatcherSettings;
        }

        public bool SplunkLoggingEnabled { get; set; } = true;
        public string? SplunkLoggingMatchPattern { get; set; } = ".*";
        public LogLevel SplunkLoggingLevel { get; set; } = LogLevel.Error;
        public int SplunkLoggingSampleRate { get; set; } = 1;
        public string StoragePath { get; set; }
        public BatcherSettings LogBatcherSettings { get; set; } = new(maxQueuedJobs: 10_000);
        public BatcherSettings PerformanceBatcherSettings { get; set; } = new(maxQueuedJobs: 10_000);

        /// <summary>
        /// The Builder can be used again, since setting its properties later doesn't reach settings
        /// that are already built.
        /// </summary>
        public LogSettings Build() => new(this);
    }
}
