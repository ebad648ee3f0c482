using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>All that is shown in one window: three canvases on top of each other, what the player's hands do to them,
/// and when to draw.</summary>
public sealed class Stage
{
    /// <summary>Layout that never settles must not stop the game.</summary>
    private const int MostLayoutRounds = 16;

    private readonly List<Component> starting = [];
    private List<Node> resized = [];

    public Stage(Loop loop, Vector2 pixelSize)
    {
        Loop = loop;
        Root = new() { Name = "root", Pivot = Vector2.UnitY };
        Pointer = new(this);
        Keyboard = new(this);
        Root.SetStage(this);
        Root.UpdateVisible();
        foreach (var canvas in new[] { Default, Overlay, Debug })
            Root.Add(canvas);
        Resize(pixelSize);
        loop.Register(LoopPlace.Update, _ => StartComponents());
        loop.Register(LoopPlace.LateUpdate, _ =>
        {
            Settle();
            if (NeedsFrame)
                Pointer.Hover();
        });
    }

    public Loop Loop { get; }

    public Canvas Default { get; } = new() { Name = "default" };

    /// <summary>Pop-ups and what lies over them.</summary>
    public Canvas Overlay { get; } = new() { Name = "overlay" };

    public Canvas Debug { get; } = new() { Name = "debug" };

    public Pointer Pointer { get; }

    public Keyboard Keyboard { get; }

    public Layout Layout { get; } = new();

    public SKColor Background { get; set; } = SKColors.White;

    /// <summary>Of the drawing surface.</summary>
    public Vector2 PixelSize { get; private set; }

    /// <summary>Pixels at the upper and the lower edge of the window that the display may hide, as under a notch.
    /// </summary>
    public (float Top, float Bottom) HiddenEdges { get; set; }

    /// <summary>Something changed since the last frame.</summary>
    public bool NeedsFrame { get; private set; } = true;

    internal Node Root { get; }

    public void Resize(Vector2 pixelSize)
    {
        PixelSize = pixelSize;
        Root.SizeDelta = pixelSize;
        foreach (var canvas in new[] { Default, Overlay, Debug })
            canvas.Fit(pixelSize);
        RequestFrame();
    }

    public void RequestFrame() => NeedsFrame = true;

    /// <summary>Ends everything on the canvases, with its tweens and routines; the stage can be filled anew.</summary>
    public void Clear()
    {
        foreach (var canvas in new[] { Default, Overlay, Debug })
        {
            foreach (var node in canvas.Children.ToArray())
                if (node != canvas.Page)
                    node.Destroy();
            foreach (var node in canvas.Page.Children.ToArray())
                node.Destroy();
            canvas.DestroyComponents();
            canvas.Shape = CanvasShape.Upright;
        }
    }

    /// <summary>Rebuilds the layout and tells every changed size; what hears it may change others. It happens in every
    /// tick and before every frame: only what has to measure in between calls it.</summary>
    public void Settle()
    {
        for (var round = 0; (resized.Count > 0 || Layout.HasWork) && round < MostLayoutRounds; round++)
        {
            Layout.RebuildMarked();
            var changed = resized;
            resized = [];
            foreach (var node in changed)
                if (node.Stage == this)
                    node.TellSize();
        }
    }

    /// <summary>Finishes the layout and draws one frame, also in the middle of another stage's.</summary>
    public void Draw(SKCanvas canvas)
    {
        StartComponents();
        Settle();
        NeedsFrame = false;
        var outer = (Pixels.IsMoving, Pixels.HasMoved);
        Pixels.IsMoving = Pixels.HasMoved = false;
        canvas.Clear(Background);
        Root.Render(canvas);
        if (Pixels.HasMoved)
            RequestFrame();
        (Pixels.IsMoving, Pixels.HasMoved) = outer;
        Keyboard.DrawFocus(canvas);
    }

    internal Node? Hit(Vector2 screenPoint) => Root.Hit(new(screenPoint.X, PixelSize.Y - screenPoint.Y));

    internal void SizeMayHaveChanged(Node node) => resized.Add(node);

    internal void StartSoon(Component component) => starting.Add(component);

    private void StartComponents()
    {
        for (var index = 0; index < starting.Count; index++)
            starting[index].Start();
        starting.Clear();
    }
}
