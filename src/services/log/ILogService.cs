using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Log;

/// <summary>Sends lines of the log, and how fast things were, to the servers.</summary>
public interface ILogService : IDisposable
{
    bool IsDisposed { get; }

    /// <summary>Whether to send before anybody is signed in.</summary>
    bool QueuesDisabled { get; set; }

    Task<Result> Log(string level, Dictionary<string, object?> entry);

    /// <param name="batchModifiers">What holds for all entries.</param>
    Task<LogBatchResult> Log(IEnumerable<LogEntry> entries, IDictionary<string, object?>? batchModifiers);

    Task<Result> LogPerformance(IPerformanceMetric metric);

    Task<LogBatchResult> LogPerformance(IEnumerable<IPerformanceMetric> metrics);
}
