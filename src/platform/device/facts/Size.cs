namespace Norvo.Core.Platform;

public sealed record Size(float Width, float Height)
{
    public Size()
        : this(0, 0)
    {
    }
}
