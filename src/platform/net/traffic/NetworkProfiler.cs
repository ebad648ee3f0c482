/*
 * Adds up request traffic in three ways: by scope, by address and in total. TryActivate switches
 * it on, and nothing here switches it off. Enter finds or creates the figures of a scope, and the
 * Register methods add each transfer to all three under one lock, so a result never shows a
 * half-counted transfer.
 */
using System.Threading;

namespace Norvo.Core.Net;

/// <summary>Counts, for developers, the bytes that requests move. Off until somebody wants it.</summary>
public static class NetworkProfiler
{
    /// <summary>Guards all figures.</summary>
    private static readonly Lock Access = new();

    private static readonly OrderedDictionary<string, NetworkScopeInfo> Scopes = [];
    private static readonly OrderedDictionary<string, UrlTrafficInfo> Urls = [];
    private static NetworkTrafficInfo total = new();

    public static bool IsEnabled { get; private set; }

    public static bool TryActivate() => IsEnabled = true;

    public static void RegisterNetworkIncomingTransfer(string url, ulong dataSize) => Register(true, url, dataSize);

    public static void RegisterNetworkOutgoingTransfer(string url, ulong dataSize) => Register(false, url, dataSize);

    /// <summary>The figures so far, null while it is off.</summary>
    public static NetworkProfilingResult? GetNetworkProfilingResult()
    {
        lock (Access)
            return IsEnabled ? new([.. Scopes.Values], [.. Urls.Values], total) : null;
    }

    public static void Reset()
    {
        lock (Access)
        {
            Scopes.Clear();
            Urls.Clear();
            total = new();
        }
    }

    internal static NetworkScopeInfo? Enter(string name, string uid)
    {
        if (!IsEnabled)
            return null;
        lock (Access)
        {
            // The uid identifies a scope; the name is taken only from the first call with that
            // uid.
            if (!Scopes.TryGetValue(uid, out var scope))
                Scopes.Add(uid, scope = new(name));
            scope.NumberOfCalls++;
            return scope;
        }
    }

    private static void Register(bool isIncoming, string url, ulong dataSize)
    {
        if (!IsEnabled)
            return;
        // The query is cut off, so "a/b?x=1" and "a/b?x=2" share the entry "a/b".
        var address = url.Split('?')[0];
        lock (Access)
        {
            if (!Urls.TryGetValue(address, out var traffic))
                Urls.Add(address, traffic = new(address));
            traffic.TrafficInfo.Add(isIncoming, dataSize);
            // Outside any scope only the address and the total are counted.
            NetworkScope.Current?.TrafficInfo.Add(isIncoming, dataSize);
            total.Add(isIncoming, dataSize);
        }
    }
}
