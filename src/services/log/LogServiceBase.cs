/*
 * Gives log services their events, their disposed flag and the order of disposal, and leaves the
 * sending to subclasses. A subclass announces a request through RaiseBeginLog or
 * RaiseBeginLogBatch, which hand its arguments to the subscribers of the matching event.
 */
using Norvo.Core.JLogger;
using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Log;

public abstract class LogServiceBase : ILogService
{
    /// <summary>Raised when a request begins.</summary>
    public event EventHandler<LogEventArgs<Result>>? BeginLog;

    /// <inheritdoc cref="BeginLog"/>
    public event EventHandler<LogEventArgs<LogBatchResult>>? BeginLogBatch;

    public bool IsDisposed { get; private set; }

    public virtual bool QueuesDisabled { get; set; }

    public abstract Task<Result> Log(string level, Dictionary<string, object?> entry);

    public abstract Task<LogBatchResult> Log(
        IEnumerable<LogEntry> entries, IDictionary<string, object?>? batchModifiers);

    public abstract Task<Result> LogPerformance(IPerformanceMetric metric);

    public abstract Task<LogBatchResult> LogPerformance(IEnumerable<IPerformanceMetric> metrics);

    public void Dispose()
    {
        // The flag follows the cleanup, so IsDisposed is still false while Dispose(bool) first
        // runs. A second call runs Dispose(bool) again, so overrides must bear that.
        Dispose(true);
        IsDisposed = true;
        GC.SuppressFinalize(this);
    }

    protected abstract void Dispose(bool disposing);

    protected void RaiseBeginLog(object sender, LogEventArgs<Result> args) =>
        EventsUtil.SafeInvoke(BeginLog, Log<LogServiceBase>.Instance, sender, args);

    protected void RaiseBeginLogBatch(object sender, LogEventArgs<LogBatchResult> args) =>
        EventsUtil.SafeInvoke(BeginLogBatch, Log<LogServiceBase>.Instance, sender, args);
}
