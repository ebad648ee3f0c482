namespace Norvo.Core.Platform;

/// <summary>The numbers by which Windows knows kinds of memory modules.</summary>
public enum MemoryType
{
    Unknown, Other, DRAM, SynchronousDRAM, CacheDRAM, EDO, EDRAM, VRAM, SRAM, RAM, ROM, Flash, EEPROM, FEPROM, EPROM,
    CDRAM, RAM3D, SDRAM, SGRAM, RDRAM, DDR, DDR2, DDR2FBDIMM, DDR3 = 24, FBD2, DDR4,
}
