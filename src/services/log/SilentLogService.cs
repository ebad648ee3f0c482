/*
 * Answers each log call at once with success, so callers need no special case where no log is
 * sent. Single calls share one finished task, batches get a result of their own, and no begin
 * event is raised.
 */
using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Log;

/// <summary>Takes everything and sends nothing.</summary>
public sealed class SilentLogService : LogServiceBase
{
    private static readonly Result Success = Result.Success().DropErrors();
    private static readonly Task<Result> Done = Task.FromResult(Success);

    public override Task<Result> Log(string level, Dictionary<string, object?> entry) => Done;

    public override Task<LogBatchResult> Log(
        IEnumerable<LogEntry> entries, IDictionary<string, object?>? batchModifiers) => DoneWithAll(entries);

    public override Task<Result> LogPerformance(IPerformanceMetric metric) => Done;

    public override Task<LogBatchResult> LogPerformance(IEnumerable<IPerformanceMetric> metrics) =>
        DoneWithAll(metrics);

    protected override void Dispose(bool disposing)
    {
    }

    /// <summary>
    /// Three entries give three successes and an empty sequence gives an empty list. A null
    /// sequence throws straight at the caller, not through the task.
    /// </summary>
    private static Task<LogBatchResult> DoneWithAll<T>(IEnumerable<T> entries) =>
        Task.FromResult(new LogBatchResult([.. entries.Select(_ => Success)]));
}
