using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Track;

/// <summary>What became of calls that were sent together, in their order.</summary>
public sealed class LogBatchResult
{
    private LogBatchResult(IReadOnlyList<Result<LogBatchCallError>> callResults) => CallResults = callResults;

    public IReadOnlyList<Result<LogBatchCallError>> CallResults { get; }

    public static LogBatchResult Success(IReadOnlyList<Result<LogBatchCallError>> callResults) => new(callResults);
}

/// <summary>Why none of them arrived.</summary>
public sealed record LogBatchError(bool IsRetryable);

/// <summary>Why one of them was refused. Any other number is the server's own.</summary>
public enum LogBatchCallError { Unknown = -1, InternalError = -2 }
