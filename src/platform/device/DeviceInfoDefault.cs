namespace Norvo.Core.Platform;

/// <summary>Stands in where the platform has no facts to give.</summary>
public sealed class DeviceInfoDefault : DeviceInfoBase
{
    private string? identifier;

    /// <summary>As old as this object.</summary>
    public override string DeviceUniqueIdentifier => identifier ??= Guid.NewGuid().ToString();
}
