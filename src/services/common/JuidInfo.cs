using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Common;

/// <summary>An account and the network on which it is known by that number.</summary>
public readonly record struct JuidInfo(Snid Snid, Juid Juid)
{
    public override string ToString() => $"snid = {Snid}, juid = {Juid}";
}
