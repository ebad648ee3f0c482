namespace Norvo.Core.Platform;

/// <summary>Which figures of a <see cref="MemoryUtilizationInfo"/> are wanted.</summary>
[Flags]
public enum MemoryUtilizationCounters
{
    None = 0,
    All = -1,
    VideoUsedMemory = 1 << 1,
    VideoReservedMemory = 1 << 2,
    TotalReservedMemory = 1 << 3,
    TotalUsedMemory = 1 << 4,
    ProfilerUsedMemory = 1 << 5,
    ProfilerReservedMemory = 1 << 6,
    GxfUsedMemory = 1 << 7,
    GxfReservedMemory = 1 << 8,
    GcUsedMemory = 1 << 9,
    GcfReservedMemory = 1 << 10,
    AudioUsedMemory = 1 << 11,
    AudioReservedMemory = 1 << 12,
    SystemUsedMemory = 1 << 13,
}
