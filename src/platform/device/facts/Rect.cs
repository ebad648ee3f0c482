namespace Norvo.Core.Platform;

public sealed record Rect(float X, float Y, float Width, float Height)
{
    public Rect()
        : this(0, 0, 0, 0)
    {
    }
}
