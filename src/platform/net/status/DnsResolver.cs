using System.Net;

namespace Norvo.Core.Net;

public interface IDnsResolver
{
    Task<IPAddress[]> GetHostAddressesAsync(string host);
}

public class DnsResolver : IDnsResolver
{
    /// <summary>On a worker thread, for the system's own look-up may block.</summary>
    public Task<IPAddress[]> GetHostAddressesAsync(string host) => Task.Run(() => Dns.GetHostAddresses(host));
}
