/*
 * Holds the traffic counted in total, per named place and per address, and turns it into one
 * readable report. ToString writes the total first, then a line for each place and each address,
 * in list order. The counters stay live objects, so a later report from the same result can show
 * higher numbers.
 */
using System.Text;

namespace Norvo.Core.Net;

/// <summary>What the profiler has counted; its text is the report.</summary>
public sealed record NetworkProfilingResult(
    IReadOnlyList<NetworkScopeInfo> NetworkScopeInfos, IReadOnlyList<UrlTrafficInfo> UrlTrafficInfos,
    NetworkTrafficInfo TotalTrafficInfo)
{
    public override string ToString()
    {
        var text = new StringBuilder($"\nNetwork Profiling Results:\nTotal: {TotalTrafficInfo}\n");
        text.Append("------------\nNetwork traffic per places in code:\n");
        foreach (var scope in NetworkScopeInfos)
            text.Append($"Place: \"{scope.ScopeName}\" {scope.TrafficInfo}, calls={scope.NumberOfCalls}\n");
        text.Append("\n------------\nNetwork traffic per URLs:\n");
        foreach (var url in UrlTrafficInfos)
            text.Append($"URL: \"{url.Url}\" {url.TrafficInfo}\n");
        return text.ToString();
    }
}

/// <summary>
/// Record equality and hash code include NumberOfCalls and the TrafficInfo reference, so equal
/// names alone don't make two scopes equal, and counting a call changes the hash.
/// </summary>
public sealed record NetworkScopeInfo(string ScopeName)
{
    public ulong NumberOfCalls { get; internal set; }

    public NetworkTrafficInfo TrafficInfo { get; } = new();
}

public sealed record UrlTrafficInfo(string Url)
{
    public NetworkTrafficInfo TrafficInfo { get; } = new();
}
