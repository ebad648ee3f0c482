using System.Numerics;
using Engine;
using Norvo.GameEngine.UI;
using SkiaSharp;

namespace Norvo.UI.Gallery;

/// <summary>A window within the window: a stage of its own with its own time, shown pixel for pixel.</summary>
public sealed class StageView : Node, IPointerDownHandler, IPointerUpHandler, IPointerMoveHandler, IPointerExitHandler,
    IScrollHandler
{
    public StageView(Vector2 pixelSize)
    {
        Inner = new(new(), pixelSize) { Background = Colors.Paper };
        Inner.Default.Add(new() { Components = [new JEventSystem()] });
        Attach(new Clock(this));
    }

    public Stage Inner { get; }

    /// <summary>How fast its time runs.</summary>
    public float Speed { get; set; } = 1;

    void IPointerMoveHandler.OnPointerMove(PointerEvent pointer) => MovePointer(pointer);

    void IPointerExitHandler.OnPointerExit(PointerEvent pointer) => Inner.Pointer.Leave();

    void IPointerDownHandler.OnPointerDown(PointerEvent pointer)
    {
        MovePointer(pointer);
        Inner.Pointer.Down(pointer.Button);
    }

    void IPointerUpHandler.OnPointerUp(PointerEvent pointer)
    {
        MovePointer(pointer);
        Inner.Pointer.Up(pointer.Button);
    }

    void IScrollHandler.OnScroll(PointerEvent pointer) => Inner.Pointer.Scroll(pointer.Scroll);

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        canvas.Save();
        canvas.SetMatrix(SKMatrix.CreateTranslation(Corner.X, Corner.Y));
        canvas.ClipRect(SKRect.Create(Inner.PixelSize.X, Inner.PixelSize.Y));
        Inner.Draw(canvas);
        canvas.Restore();
    }

    /// <summary>Its top left pixel on the screen, y downwards.</summary>
    private Vector2 Corner
    {
        get
        {
            var corner = ToScreen.MapPoint(0, 0);
            return new(MathF.Round(corner.X), MathF.Round(corner.Y));
        }
    }

    private void MovePointer(PointerEvent pointer)
    {
        var (outer, inner) = (Stage!.PixelSize, Inner.PixelSize);
        Inner.Pointer.Move(new(pointer.Position.X - Corner.X, pointer.Position.Y - outer.Y + Corner.Y + inner.Y));
    }

    private sealed class Clock(StageView view) : Component, ITicking
    {
        public void Tick(double seconds)
        {
            view.Inner.Loop.Tick(seconds * view.Speed);
            if (view.Inner.NeedsFrame)
                view.Invalidate();
        }

        protected override void OnDestroyed() => view.Inner.Clear();
    }
}
