using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Track;

public sealed class TrackMultiResult : Result
{
    public TrackMultiResult(IReadOnlyList<bool> callResults) => CallResults = callResults;

    public TrackMultiResult(ErrorInfo error, bool isRetryable)
        : base(error) => IsRetryable = isRetryable;

    /// <summary>One for each call, in their order; none after a failure.</summary>
    public IReadOnlyList<bool> CallResults { get; } = [];

    public bool IsRetryable { get; }
}
