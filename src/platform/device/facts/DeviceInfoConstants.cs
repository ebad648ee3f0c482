namespace Norvo.Core.Platform;

public static class DeviceInfoConstants
{
    /// <summary>What every text fact reads that is not known.</summary>
    public const string UnknownValue = nameof(TriState.Unknown);
}
