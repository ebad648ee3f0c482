using Norvo.Core.JLogger;
using Norvo.Core.Net;
using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Common;

public enum ServiceClientTokenError { Internal, Invalid }

/// <summary>Makes a session out of a token alone.</summary>
public sealed class ServiceClientToken(ServiceClientBase serviceClient)
{
    public static string NorvoEnternalServiceUri => Deployment.ExternalServicesUrl;

    /// <param name="playerId">Without it, the servers are asked whose token it is.</param>
    public async Task<Result<ServiceSession, ServiceClientTokenError>> SessionFromToken(
        string? token, long? playerId = null, Snid? snid = null)
    {
        if (string.IsNullOrWhiteSpace(token))
        {
            Log<ServiceClientToken>.Error("Token is empty");
            return Error(ServiceClientTokenError.Invalid, "Invalid Token");
        }
        try
        {
            var expires = DateTime.MaxValue;
            string? refusal = null;
            if (playerId is null)
            {
                var answer = await AskForOwner(token);
                if (!answer.IsSuccessful)
                    refusal = answer.Response?.GetHeader("Error-Message");
                playerId = Find("playerId", answer);
                if (Find("networkId", answer) is { } network)
                    snid = Snid.GetOrCreateSnid(checked((int)network), $"CustomSnidName{network}");
                if (Find("expiration", answer) is { } seconds)
                    expires = TimeUtil.TimestampToDateTime(seconds);
            }
            if (playerId is not { } player)
                return Error(ServiceClientTokenError.Internal, refusal ?? "Invalid Player ID");

            var session = new ServiceSession(
                null, new(player), snid ?? Snid.WuxGameAccount, new(ConvertInvariant.ToString(player)), null);
            session.SetToken(token, expires);
            session.SetPlayerId(new(player));
            return Result<ServiceSession, ServiceClientTokenError>.Success(session);
        }
        catch (Exception e)
        {
            Log<ServiceClientToken>.Error(e.Message);
            return Error(ServiceClientTokenError.Internal, e.Message, e);
        }
    }

    private static long? Find(string key, ServiceClientResult<Dictionary<string, object?>> answer) =>
        answer.ResponseValue?.GetValueOrDefault(key) is long number and > 0 ? number : null;

    private static Result<ServiceSession, ServiceClientTokenError> Error(
        ServiceClientTokenError error, string message, Exception? exception = null) =>
        Result<ServiceSession, ServiceClientTokenError>.Error(error, message, exception: exception);

    private Task<ServiceClientResult<Dictionary<string, object?>>> AskForOwner(string token)
    {
        var settings = new ServicesSettings.Builder(serviceClient.Settings!)
        {
            NorvoServiceUrl = NorvoEnternalServiceUri, AllowCustomServiceUrl = true,
        };
        return serviceClient.SimpleRequestJson(
            "session", WebMethod.Get, null, new Dictionary<string, string> { ["Authorization"] = token },
            settings.Build());
    }
}
