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
    private SKColor background = SKColors.White;
    private SKRect focusBox;
    private bool isPictureLost;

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

    public SKColor Background
    {
        get => background;
        set
        {
            background = value;
            ForgetPicture();
        }
    }

    /// <summary>Of the drawing surface.</summary>
    public Vector2 PixelSize { get; private set; }

    /// <summary>Pixels at the upper and the lower edge of the window that the display may hide, as under a notch.
    /// </summary>
    public (float Top, float Bottom) HiddenEdges { get; set; }

    /// <summary>Something changed since the last frame.</summary>
    public bool NeedsFrame { get; private set; } = true;

    /// <summary>In all frames so far.</summary>
    public long PixelsDrawn { get; private set; }

    internal Node Root { get; }

    internal Damage Damage { get; } = new();

    /// <summary>The nodes that have moved in the frame that is being drawn.</summary>
    internal List<Node> OnTheirWay { get; } = [];

    private SKRect AllPixels => SKRect.Create(PixelSize.X, PixelSize.Y);

    public void Resize(Vector2 pixelSize)
    {
        PixelSize = pixelSize;
        Root.SizeDelta = pixelSize;
        foreach (var canvas in new[] { Default, Overlay, Debug })
            canvas.Fit(pixelSize);
        ForgetPicture();
    }

    /// <summary>Has the next frame drawn whole.</summary>
    public void ForgetPicture() => isPictureLost = NeedsFrame = true;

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

    /// <summary>Finishes the layout and draws a whole picture.</summary>
    public void Draw(SKCanvas canvas)
    {
        ForgetPicture();
        DrawChanges(canvas);
    }

    /// <summary>Finishes the layout and brings the picture up to date that this canvas got last. Answers the
    /// rectangles that were drawn, in pixels from the top left corner.</summary>
    public SKRectI[] DrawChanges(SKCanvas canvas)
    {
        StartComponents();
        Settle();
        NeedsFrame = false;
        Root.Survey(SKMatrix.Identity, AllPixels, isReported: false, isAboveRestyled: false);
        SurveyFocus();
        var areas = Damage.Take();
        if (isPictureLost)
            areas = [SKRectI.Ceiling(AllPixels)];
        isPictureLost = false;
        foreach (var area in areas)
        {
            PixelsDrawn += area.Width * area.Height;
            canvas.Save();
            canvas.ClipRect(area);
            canvas.Clear(background);
            var matrix = canvas.TotalMatrix;
            Root.Render(canvas, matrix, area);
            canvas.SetMatrix(matrix);
            Keyboard.DrawFocus(canvas);
            canvas.Restore();
        }
        foreach (var node in OnTheirWay)
            node.Arrive();
        OnTheirWay.Clear();
        return areas;
    }

    /// <summary>What a click there would meet.</summary>
    public Node? Hit(Vector2 screenPoint) => Root.Hit(new(screenPoint.X, PixelSize.Y - screenPoint.Y));

    internal void RequestFrame() => NeedsFrame = true;

    internal void SizeMayHaveChanged(Node node) => resized.Add(node);

    internal void StartSoon(Component component) => starting.Add(component);

    /// <summary>The sign of the focus lies over all nodes and belongs to none.</summary>
    private void SurveyFocus()
    {
        var box = Keyboard.ShownFocus is null
            ? default
            : Extent.OnScreen(Extent.Of(Keyboard.DrawFocus), SKMatrix.Identity, AllPixels);
        if (box == focusBox)
            return;
        Damage.Add(focusBox);
        Damage.Add(focusBox = box);
    }

    private void StartComponents()
    {
        for (var index = 0; index < starting.Count; index++)
            starting[index].Start();
        starting.Clear();
    }
}
