using System.Text.Json;
using Norvo.Core.Net;
using Norvo.Core.Tasks;
using Norvo.Mvt.Services.Common;
using Tqv.RNX.Dto;
using Headers = System.Collections.Generic.Dictionary<string, string>;
using Parameters = System.Collections.Generic.Dictionary<string, object?>;

namespace Tqv.RNX.Api;

/// <summary>A group of the game server's routes. A call is one request and ends on the main thread with a result: it
/// never throws, and is never tried again here.</summary>
public abstract class RNXApiBase(RNXServiceClient client)
{
    protected RNXServiceClient Client => client;

    /// <summary>Without a session such calls fail at once, so that nobody waits for a server that was given up.
    /// </summary>
    protected virtual bool NeedsSession => true;

    /// <summary>Colons stay: tokens of devices have them.</summary>
    protected static string QueryValue(string value) => Uri.EscapeDataString(value).Replace("%3A", ":");

    protected Task<RNXApiResult<T>> Get<T>(string path) => Call<T>(WebMethod.Get, path, null, null);

    protected Task<RNXApiResult<T>> Post<T>(string path, Parameters parameters, Headers? headers = null) =>
        Call<T>(WebMethod.Post, path, parameters, headers);

    protected Task<RNXApiResult<T>> Put<T>(string path) => Call<T>(WebMethod.Put, path, null, null);

    protected Task<RNXApiResult> Get(string path) => Call(WebMethod.Get, path, null, null);

    protected Task<RNXApiResult> Post(string path, Parameters? parameters = null, Headers? headers = null) =>
        Call(WebMethod.Post, path, parameters, headers);

    protected Task<RNXApiResult> Put(string path, Parameters? parameters = null, Headers? headers = null) =>
        Call(WebMethod.Put, path, parameters, headers);

    private static RNXApiResult<T> ParseResponseAs<T>(ServiceClientResult<string> answer)
    {
        const TransportError unreadable = TransportError.CouldNotDeserializeResponse;
        try
        {
            return GameServerJson.ReadOrNull<T>(answer.ResponseValue) is { } record
                ? new(record, answer.Request, answer.Response)
                : new(unreadable, null, answer.Request, answer.Response);
        }
        catch (JsonException e)
        {
            return new(
                unreadable, null, answer.Request, answer.Response,
                new(answer.ResponseValue, "Exception while parsing response.", exception: e));
        }
    }

    private async Task<RNXApiResult<T>> Call<T>(WebMethod method, string path, Parameters? parameters, Headers? headers)
    {
        var answer = await Call(method, path, parameters, headers);
        return answer.IsSuccessful ? await Task.Run(() => ParseResponseAs<T>(answer)).OnMainThread() : new(answer);
    }

    private async Task<RNXApiResult> Call(WebMethod method, string path, Parameters? parameters, Headers? headers)
    {
        var answer = NeedsSession && client.RnxSession is null
            ? new(TransportError.PreconditionFailed, errorMessage: "The player has no session.")
            : await client.RequestString(path, method, parameters, headers: headers);
        return answer.IsSuccessful ? new(answer.ResponseValue ?? "", answer.Request, answer.Response) : new(answer);
    }
}
