namespace Norvo.Core.Platform;

/// <summary>A memory module.</summary>
public sealed record PhysicalMemoryInfo(
    string RamManufacturerName, string RamName, MemoryType RamType, long RamSize, long RamSpeed);
