using System.Net;
using System.Net.Http;
using System.Text;

namespace Norvo.Core.Net.EngineWebRequestImplementation;

/// <summary>The connections of the whole process. They keep no cookies, follow no redirects and have no time-out.
/// </summary>
internal static class HttpConnections
{
    public static readonly HttpClient Client = new(new SocketsHttpHandler
    {
        AllowAutoRedirect = false,
        UseCookies = false,
        Proxy = new ProxyForOthers(HttpClient.DefaultProxy),
        // After a while the name of a server may stand for another machine.
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
        RequestHeaderEncodingSelector = (_, _) => Encoding.UTF8,
        ResponseHeaderEncodingSelector = (_, _) => Encoding.UTF8,
    })
    {
        Timeout = System.Threading.Timeout.InfiniteTimeSpan,
    };

    private sealed class ProxyForOthers(IWebProxy system) : IWebProxy
    {
        public ICredentials? Credentials
        {
            get => system.Credentials;
            set => system.Credentials = value;
        }

        public Uri? GetProxy(Uri destination) => system.GetProxy(destination);

        public bool IsBypassed(Uri host) => ThisMachine.Is(host) || system.IsBypassed(host);
    }
}
