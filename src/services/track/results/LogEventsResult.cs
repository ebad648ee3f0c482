using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Track;

/// <summary>What became of events that were sent together, in their order.</summary>
public sealed class LogEventsResult
{
    private LogEventsResult(IReadOnlyList<Result<TrackEventError>> eventResults) => EventResults = eventResults;

    public IReadOnlyList<Result<TrackEventError>> EventResults { get; }

    public static LogEventsResult Success(IReadOnlyList<Result<TrackEventError>> eventResults) => new(eventResults);
}

/// <summary>Why none of them arrived.</summary>
public sealed record LogEventsError(bool IsRetryable);
