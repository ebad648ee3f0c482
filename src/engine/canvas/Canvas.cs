using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>How a canvas uses a window of another shape than its own.</summary>
public enum CanvasShape
{
    /// <summary>The upright page of 1080 x 1920 as large as it fits, in the middle.</summary>
    Upright,

    /// <summary>In a wide window 1600 units high and as wide as the window; else upright.</summary>
    WideIfPossible,
}

/// <summary>A layer of the stage with units of its own. It covers the whole window, so that a backdrop reaches the
/// edges; what a screen shows stands on its <see cref="Page"/>.</summary>
public sealed class Canvas : Node
{
    /// <summary>Size of an upright page.</summary>
    public static readonly Vector2 UprightPage = new(1080, 1920);

    public const float WidePageHeight = 1600;

    /// <summary>From this ratio of width to height on a window is wide.</summary>
    private const float WideFrom = 1.45f;

    /// <summary>Those of a higher order come later.</summary>
    private readonly List<Lift> lifts = [];

    private CanvasShape shape;
    private Vector2 pixels = UprightPage;

    public Canvas()
    {
        Pivot = Vector2.Zero;
        Page = new Node { Name = "page", Anchor = new(0.5f), SizeDelta = UprightPage };
        Add(Page);
    }

    /// <summary>Where screens stand: 1080 x 1920 in the middle, or the whole window when <see cref="IsWide"/>.
    /// </summary>
    public Node Page { get; }

    /// <summary>Pixels of the screen for each unit.</summary>
    public float ScaleFactor { get; private set; } = 1;

    public bool IsWide { get; private set; }

    /// <summary>Raised when <see cref="IsWide"/> or the size of the page changed.</summary>
    public event Action? Reshaped;

    /// <summary>Raised when <see cref="ScaleFactor"/> changed.</summary>
    public event Action? Rescaled;

    public CanvasShape Shape
    {
        get => shape;
        set
        {
            shape = value;
            Fit(pixels);
        }
    }

    public static bool IsWideWindow(Vector2 size) => size.X >= WideFrom * size.Y;

    internal void Fit(Vector2 windowPixels)
    {
        pixels = windowPixels;
        IsWide = shape == CanvasShape.WideIfPossible && IsWideWindow(pixels);
        var factor = IsWide
            ? pixels.Y / WidePageHeight
            : Math.Min(pixels.X / UprightPage.X, pixels.Y / UprightPage.Y);
        var isRescaled = factor != ScaleFactor;
        ScaleFactor = factor;
        Scale = new(factor);
        SizeDelta = pixels / factor;
        if (isRescaled)
            Rescaled?.Invoke();
        var page = IsWide ? SizeDelta : UprightPage;
        if (Page.SizeDelta == page)
            return;
        Page.SizeDelta = page;
        Reshaped?.Invoke();
    }

    internal void Raise(Lift lift)
    {
        var place = lifts.FindIndex(each => each.Order > lift.Order);
        lifts.Insert(place < 0 ? lifts.Count : place, lift);
    }

    internal void Lower(Lift lift) => lifts.Remove(lift);

    private protected override SKRect SurveyLifted(in SKMatrix toScreen, SKRect sight, bool isReported)
    {
        SKRect box = default;
        foreach (var lift in lifts)
        {
            var outer = toScreen.PreConcat(lift.Node.Parent!.MatrixIn(this));
            box = Extent.Join(box, lift.Node.Survey(outer, sight, isReported, isAboveRestyled: false));
        }
        return box;
    }

    private protected override void RenderLifted(SKCanvas canvas, in SKMatrix matrix, SKRect? area)
    {
        foreach (var lift in lifts)
            lift.Node.Render(canvas, matrix.Around(lift.Node.Parent!.MatrixIn(this)), area);
    }

    private protected override Node? HitLifted(SKPoint point)
    {
        for (var index = lifts.Count - 1; index >= 0; index--)
        {
            var lift = lifts[index];
            if (lift.AnswersPointer && lift.Node.Parent!.MatrixIn(this).TryInvert(out var inverse)
                && lift.Node.Hit(inverse.MapPoint(point)) is { } hit)
                return hit;
        }
        return null;
    }
}
