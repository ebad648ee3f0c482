using System.Net;
using System.Net.Http;

namespace Norvo.Core.Net.EngineWebRequestImplementation;

/// <summary>What one HTTP message says, and to whom.</summary>
internal sealed record HttpCall(
    HttpMethod Method, Uri Address, IReadOnlyCollection<KeyValuePair<string, string>> Headers, byte[] Body)
{
    /// <summary>The call to make after an answer that points elsewhere, null after any other.</summary>
    public HttpCall? Following(HttpResponseMessage response)
    {
        if (response.Headers.Location is not { } location
            || (int)response.StatusCode is not (301 or 302 or 303 or 307 or 308))
            return null;

        var call = this with { Address = new(Address, location) };
        if (call.Address.Authority != Address.Authority)
            call = call with { Headers = [.. Headers.Where(each => !Secrets.IsSecret(each.Key))] };
        return response.StatusCode is HttpStatusCode.TemporaryRedirect or HttpStatusCode.PermanentRedirect
            ? call
            : call with { Method = HttpMethod.Get, Body = [] };
    }

    public HttpRequestMessage ToMessage(HttpContent content)
    {
        // Without any content, be it empty, the platform would send a lost request again by itself.
        var message = new HttpRequestMessage(Method, Address) { Content = content };
        foreach (var (name, value) in Headers)
        {
            // Headers about the body lie with the body, and the message refuses them.
            if (value.Any(char.IsControl)
                || !(message.Headers.TryAddWithoutValidation(name, value)
                    || content.Headers.TryAddWithoutValidation(name, value)))
                throw new TransferException(
                    $"The header {name} contains invalid characters.",
                    EngineWebRequestError.HeaderValueContainsInvalidCharacters);
        }
        return message;
    }
}
