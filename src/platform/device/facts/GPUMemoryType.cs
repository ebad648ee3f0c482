namespace Norvo.Core.Platform;

public enum GPUMemoryType
{
    NoValue = -1, Unknown, VRAM, DRAM, SRAM, WRAM, EDORAM, BurstSynchronousDRAM, PipelinedBurstSRAM, CDRAM, RAM3D,
    SDRAM, SGRAM,
}
