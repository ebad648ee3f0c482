using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Log;

public sealed class LogBatchResult : Result
{
    public LogBatchResult(IReadOnlyList<Result> entryResults) => EntryResults = entryResults;

    public LogBatchResult(string message, ErrorInfo? innerError, Exception? exception)
        : base(new ErrorInfo(null, message, innerError, exception))
    {
    }

    /// <summary>One for each entry, in their order; null if none got through.</summary>
    public IReadOnlyList<Result>? EntryResults { get; }
}
