using Norvo.Core.ErrorHandling;
using Norvo.Core.Net.EngineWebRequestImplementation;

namespace Norvo.Core.Net;

/// <summary>The client of the running program. To be used on the main thread, where its requests end too.</summary>
public sealed class EngineWebClient(NetSettings settings) : WebClientBase
{
    private bool disposed;

    /// <summary>Makes the exchanges of all requests; null for real ones.</summary>
    public Func<IEngineWebRequestProxy>? CreateEngineWebRequestProxy { get; set; }

    public override WebRequestBase? CreateRequest(WebMethod method, string url, byte[]? payload)
    {
        if (!(Preconditions.False(disposed, "disposed") & Preconditions.NotNull(url, "url")))
            return null;
        return Adopt(new EngineWebRequest(RewriteHook, settings, CreateEngineWebRequestProxy)
        {
            Method = method,
            Url = url,
            Bytes = payload,
        });
    }

    /// <summary>Requests that were made before go on.</summary>
    protected override void Dispose(bool disposing)
    {
        disposed = true;
        DropSubscribers();
    }
}
