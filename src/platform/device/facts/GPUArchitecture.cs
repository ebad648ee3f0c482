namespace Norvo.Core.Platform;

public enum GPUArchitecture
{
    NoValue = -1, Unknown, CGA, EGA, VGA, SVGA, MDA, HGC, MCGA, A8514, XGA, LinearFrameBuffer, PC98,
}
