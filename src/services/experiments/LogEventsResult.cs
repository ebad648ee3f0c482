using Norvo.Core.Util;

namespace Norvo.Mvt.Services.QOM;

public sealed class LogEventsResult : Result<QOMServiceError>
{
    public LogEventsResult(IReadOnlyDictionary<string, Result<LogEventError>> loggedEvents) =>
        LoggedEvents = loggedEvents;

    public LogEventsResult(ErrorInfo<QOMServiceError> error)
        : base(error)
    {
    }

    /// <summary>By the names of the experiments; null if the request has failed.</summary>
    public IReadOnlyDictionary<string, Result<LogEventError>>? LoggedEvents { get; }
}
