using System.Numerics;
using Engine;
using Norvo.GameEngine.UI;
using SkiaSharp;

namespace Norvo.UI.Gallery;

/// <summary>A window within the window: a stage of its own with its own time, shown pixel for pixel.</summary>
internal sealed class StageView : Node,
    IPointerDownHandler, IPointerUpHandler, IPointerMoveHandler, IPointerExitHandler, IScrollHandler
{
    private bool hasOutlines;

    public StageView()
    {
        Inner.Default.Add(new() { Components = [new JEventSystem()] });
        Attach(new Clock(this));
    }

    /// <summary>Raised after a tick that changed something in it.</summary>
    public event Action<Stage>? Changed;

    public Stage Inner { get; } = new(new(), new(540, 960));

    /// <summary>How fast its time runs.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Shows the rectangles of all nodes.</summary>
    public bool HasOutlines { get => hasOutlines; set => SetLook(ref hasOutlines, value); }

    /// <summary>Its top left pixel on the screen, y downwards.</summary>
    private Vector2 Corner
    {
        get
        {
            var corner = ToScreen.MapPoint(0, 0);
            return new(MathF.Round(corner.X), MathF.Round(corner.Y));
        }
    }

    /// <summary>Gives it another size.</summary>
    public void Show(Vector2 pixels, float pixelsPerUnit)
    {
        Inner.Resize(pixels);
        SizeDelta = pixels / pixelsPerUnit;
        AnchoredPosition = default;
    }

    public void OnPointerMove(PointerEvent pointer)
    {
        var (outer, inner) = (Stage!.PixelSize, Inner.PixelSize);
        Inner.Pointer.Move(new(pointer.Position.X - Corner.X, pointer.Position.Y - outer.Y + Corner.Y + inner.Y));
        if (hasOutlines)
            Invalidate();
    }

    public void OnPointerExit(PointerEvent pointer) => Inner.Pointer.Leave();

    public void OnPointerDown(PointerEvent pointer)
    {
        OnPointerMove(pointer);
        Inner.Pointer.Down(pointer.Button);
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        OnPointerMove(pointer);
        Inner.Pointer.Up(pointer.Button);
    }

    /// <summary>What nothing in it has a use for moves the view itself.</summary>
    public void OnScroll(PointerEvent pointer)
    {
        if (!Inner.Pointer.Scroll(pointer.Scroll))
            Parent!.Find<JScrollView>()?.OnScroll(pointer);
    }

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        canvas.Save();
        canvas.SetMatrix(SKMatrix.CreateTranslation(Corner.X, Corner.Y));
        canvas.ClipRect(SKRect.Create(Inner.PixelSize.X, Inner.PixelSize.Y));
        Inner.Draw(canvas);
        if (hasOutlines)
            Outlines.Draw(canvas, Inner);
        canvas.Restore();
    }

    private sealed class Clock(StageView view) : Component, ITicking
    {
        public void Tick(double seconds)
        {
            view.Inner.Loop.Tick(seconds * view.Speed);
            if (!view.Inner.NeedsFrame)
                return;
            view.Changed?.Invoke(view.Inner);
            view.Invalidate();
        }

        protected override void OnDestroyed() => view.Inner.Clear();
    }
}
