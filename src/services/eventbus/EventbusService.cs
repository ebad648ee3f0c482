/*
 * Forwards calls to the tracking service and keeps no state of its own. Only LogEvent adds a step,
 * turning a tracking error into an EventbusEventError.
 */
using Norvo.Core.Util;
using Norvo.Mvt.Services.Track;

namespace Norvo.Mvt.Services.Eventbus;

/// <summary>Leaves the work to the tracking service.</summary>
public sealed class EventbusService(TrackServiceBase trackServiceBase) : EventbusServiceBase
{
    public override long? CurrentAppLoadId => trackServiceBase.CurrentAppLoadId;

    public override string? CurrentPlayerId => trackServiceBase.CurrentPlayerId;

    public override void SendImmediately() => trackServiceBase.SendImmediately();

    public override async Task<Result<EventbusEventError>> LogEvent(
        string eventName, IDictionary<string, object?> eventData)
    {
        var result = await trackServiceBase.LogEvent(eventName, eventData);
        if (result.IsSuccessful)
            return Result<EventbusEventError>.Success();
        // The flag is carried over because a failed result can still concern an event that the
        // server has taken. The message of the outer ErrorInfo is kept beside that of the error.
        var (code, message, hasBeenLogged) = result.ErrorInfo.Error;
        return Result<EventbusEventError>.Error(new(code, message, hasBeenLogged), result.ErrorInfo.Message);
    }
}
