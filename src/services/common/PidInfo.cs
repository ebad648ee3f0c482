using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Common;

/// <summary>A player and the network on which he is known by that number.</summary>
public readonly record struct PidInfo(Snid Snid, Pid PlayerId)
{
    public override string ToString() => $"snid = {Snid}, pid = {PlayerId}";
}
