using Norvo.Core.Net;
using Norvo.Core.Platform;
using Norvo.Mvt.Services.Common;
using Headers = System.Collections.Generic.IReadOnlyDictionary<string, string>;

namespace Tqv.RNX;

/// <summary>The way to the game server: it says which game asks, and for which player.</summary>
/// <param name="findSession">Asked at each request; null as long as there is none.</param>
public sealed class RNXServiceClient(
    WebClientBase webClient, RNXServiceSettings rnxSettings, Func<RNXServiceSession?> findSession)
    : ServiceClient(webClient, rnxSettings.ServicesSettings, new DeviceInfoDefault())
{
    public RNXServiceSettings RnxSettings => rnxSettings;

    public RNXServiceSession? RnxSession => findSession();

    protected override Task<ServiceClientResult<string>> DoRequest(
        string uri, WebMethod method, string? jsonStr, ServiceSession? session, ServicesSettings? settings,
        Headers? headers)
    {
        var allHeaders = Copy(headers);
        allHeaders["User-Agent"] = rnxSettings.UserAgent;
        allHeaders["Accept"] = "application/json";
        if (RnxSession is { } current)
            allHeaders["Authorization"] = $"token {current.Token}";
        return base.DoRequest(uri, method, jsonStr, session, settings, allHeaders);
    }
}
