namespace Norvo.Core.Platform;

/// <summary>What the program's memory goes to, in megabytes.</summary>
/// <param name="PerformanceProfile">Who measured it.</param>
public sealed record MemoryUtilizationInfo(
    long VideoUsedMemory,
    long VideoReservedMemory,
    long TotalUsedMemory,
    long TotalReservedMemory,
    long SystemUsedMemory,
    long ProfilerUsedMemory,
    long ProfilerReservedMemory,
    string PerformanceProfile,
    long GfxUsedMemory,
    long GfxReservedMemory,
    long GCUsedMemory,
    long GCReservedMemory,
    long AudioUsedMemory,
    long AudioReservedMemory)
{
    public MemoryUtilizationInfo()
        : this(0, 0, 0, 0, 0, 0, 0, DeviceInfoConstants.UnknownValue, 0, 0, 0, 0, 0, 0)
    {
    }
}
