using Engine;
using SkiaSharp;

namespace Norvo.UI.Widgets;

/// <summary>Three quarters of a ring that turn while the player has to wait.</summary>
public sealed class Spinner : Node
{
    private const float Width = 9;

    public Spinner() => Attach(new Turning());

    public SKColor Color { get; init; } = Colors.Fir;

    protected override void Draw(SKCanvas canvas, SKSize size) =>
        canvas.DrawRingPart(SKRect.Create(size), Width, 0, 270, Color);

    private sealed class Turning : Component, ITicking
    {
        public void Tick(double seconds) => Node.Rotation -= (float)(Motion.SpinnerDegreesPerSecond * seconds);
    }
}
