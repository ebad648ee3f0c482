/*
 * Runs a second Stage inside a node of the outer one and shows its picture. Clock passes the outer
 * ticks to Tick, which advances the inner stage, lets it draw its changes into an offscreen
 * surface and asks for a redraw; Draw then only copies that surface and adds lights and outlines.
 * Pointer events go the other way, turned from outer into inner pixels. Show sets the size and
 * drops the surface, and Tick makes a new one with the next frame.
 */
using System.Numerics;
using Engine;
using Norvo.GameEngine.UI;
using SkiaSharp;

namespace Norvo.UI.Gallery;

/// <summary>A window within the window: a stage of its own with its own time, shown pixel for pixel.</summary>
internal sealed class StageView : Node,
    IPointerDownHandler, IPointerUpHandler, IPointerMoveHandler, IPointerExitHandler, IScrollHandler
{
    /// <summary>How long what was just drawn stays lit.</summary>
    private const double LightSeconds = 0.4;

    /// <summary>
    /// Areas in pixels of the inner stage, each with the seconds that it has left to glow.
    /// </summary>
    private readonly List<(SKRectI Area, double Left)> lights = [];
    private SKSurface? picture;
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

    /// <summary>Lights up the rectangles that each frame draws.</summary>
    public bool LightsChanges { get; set; }

    /// <summary>Its top left pixel on the screen, y downwards.</summary>
    private Vector2 Corner
    {
        get
        {
            // Rounded to whole pixels, so that the copied picture is not blurred by lying between
            // them. The pointer uses the same corner and so stays in line with what is seen.
            var corner = ToScreen.MapPoint(0, 0);
            return new(MathF.Round(corner.X), MathF.Round(corner.Y));
        }
    }

    /// <summary>Gives it another size.</summary>
    public void Show(Vector2 pixels, float pixelsPerUnit)
    {
        Inner.Resize(pixels);
        // The old surface has the wrong size. Until Tick makes another, Draw shows nothing.
        picture?.Dispose();
        picture = null;
        SizeDelta = pixels / pixelsPerUnit;
        AnchoredPosition = default;
    }

    public void OnPointerMove(PointerEvent pointer)
    {
        var (outer, inner) = (Stage!.PixelSize, Inner.PixelSize);
        // Pointer positions count y upwards, Corner counts it downwards. With an outer height of
        // 1000, Corner.Y 100 and an inner height of 600, a pointer at 850 is 150 below the outer
        // top and 50 below the inner one: 850 - 1000 + 100 + 600 = 550.
        Inner.Pointer.Move(new(pointer.Position.X - Corner.X, pointer.Position.Y - outer.Y + Corner.Y + inner.Y));
        if (hasOutlines)
            Invalidate();
    }

    public void OnPointerExit(PointerEvent pointer) => Inner.Pointer.Leave();

    public void OnPointerDown(PointerEvent pointer)
    {
        // Moves first, so that the press lands where the pointer is now and not where it was last
        // seen.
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
        // A transform without an inverse, such as a scale of zero, leaves nothing to show.
        if (picture is null || !ToScreen.TryInvert(out var fromScreen))
            return;
        canvas.Save();
        // Cancels the node's own transform, so that what follows is in screen pixels and the
        // picture is not scaled.
        canvas.Concat(fromScreen);
        canvas.Translate(Corner.X, Corner.Y);
        canvas.ClipRect(SKRect.Create(Inner.PixelSize.X, Inner.PixelSize.Y));
        canvas.DrawSurface(picture, 0, 0);
        foreach (var (area, left) in lights)
            canvas.FillRound(area, 0, Colors.Brick.WithAlpha((byte)(100 * left / LightSeconds)));
        if (hasOutlines)
            Outlines.Draw(canvas, Inner);
        canvas.Restore();
    }

    private void Tick(double seconds)
    {
        // Only the inner stage feels Speed. The lights below count in outer seconds and fade at
        // the same pace in slow motion.
        Inner.Loop.Tick(seconds * Speed);
        if (lights.Count > 0)
        {
            for (var index = 0; index < lights.Count; index++)
                lights[index] = (lights[index].Area, lights[index].Left - seconds);
            // Spent lights must go before the next Draw, which casts their share to a byte: 0.2
            // seconds left gives 50, but a negative rest would give no sensible alpha.
            lights.RemoveAll(light => light.Left <= 0);
            Invalidate();
        }
        if (!Inner.NeedsFrame)
            return;
        Changed?.Invoke(Inner);
        picture ??= SKSurface.Create(new SKImageInfo((int)Inner.PixelSize.X, (int)Inner.PixelSize.Y));
        // Only what changed is drawn, on top of the earlier frames, so the surface has to be kept
        // from tick to tick.
        var areas = Inner.DrawChanges(picture.Canvas);
        if (LightsChanges)
            lights.AddRange(areas.Select(area => (area, LightSeconds)));
        Invalidate();
    }

    private sealed class Clock(StageView view) : Component, ITicking
    {
        public void Tick(double seconds) => view.Tick(seconds);

        protected override void OnEnabled() => Node.Stage!.Keyboard.Released += view.Inner.Keyboard.Release;

        /// <summary>
        /// Must name the same method of the same keyboard as OnEnabled, or the outer stage would
        /// keep the view alive through its event.
        /// </summary>
        protected override void OnDisabled() => Node.Stage!.Keyboard.Released -= view.Inner.Keyboard.Release;

        protected override void OnDestroyed()
        {
            view.Inner.Clear();
            view.picture?.Dispose();
        }
    }
}
