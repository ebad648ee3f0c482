using System.Net;

namespace Norvo.Core.Net;

/// <summary>What stays on this machine needs neither encryption nor a proxy nor a network.</summary>
public static class ThisMachine
{
    public static bool Is(Uri address) => Is(address.DnsSafeHost);

    /// <summary>Whether requests may go there: plain http stays on this machine, everything else is encrypted.
    /// </summary>
    public static bool Trusts(Uri address) =>
        address.Scheme == Uri.UriSchemeHttps || (address.Scheme == Uri.UriSchemeHttp && Is(address));

    public static bool Is(string host) =>
        host.Equals("localhost", StringComparison.OrdinalIgnoreCase)
        || (IPAddress.TryParse(host, out var address) && IPAddress.IsLoopback(address));
}
