using System.Threading;

namespace Norvo.Core.Net;

/// <summary>A named place in the code: requests that are sent before it is disposed count for it, whenever they
/// end.</summary>
public sealed class NetworkScope : IDisposable
{
    private static readonly AsyncLocal<NetworkScopeInfo?> Innermost = new();

    private readonly NetworkScopeInfo? parent = Current;

    public NetworkScope(string name, string uid) => Innermost.Value = NetworkProfiler.Enter(name, uid);

    internal static NetworkScopeInfo? Current => Innermost.Value;

    public void Dispose() => Innermost.Value = parent;
}
