namespace Norvo.Mvt.Services.Eventbus;

/// <param name="EventHasBeenLogged">Whether the server has taken the event all the same.</param>
public sealed record EventbusEventError(int ErrorCode, string ErrorMsg, bool EventHasBeenLogged)
{
    public static readonly EventbusEventError UnknownEventbusEventError = new(-1, "unknown error", false);
}
