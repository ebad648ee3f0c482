using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>The rectangle of a node: it hangs on its parent by anchors, with y upwards. The turn to the canvas, whose y
/// runs down, happens in <see cref="ToParent"/> and nowhere else.</summary>
public partial class Node
{
    private Vector2 anchorMin;
    private Vector2 anchorMax;
    private Vector2 pivot = new(0.5f);
    private Vector2 anchoredPosition;
    private Vector2 sizeDelta;
    private Vector2 scale = Vector2.One;
    private float rotation;
    private Vector2 size;
    private Vector2 toldSize;

    /// <summary>A child's size is never known while its parent's is not.</summary>
    private bool isSizeKnown;

    /// <summary>Lower left corner of the place it hangs on, as a share of the parent.</summary>
    public Vector2 AnchorMin { get => anchorMin; set => SetShape(ref anchorMin, value); }

    /// <summary>Upper right corner of the place it hangs on, as a share of the parent.</summary>
    public Vector2 AnchorMax { get => anchorMax; set => SetShape(ref anchorMax, value); }

    /// <summary>The point of itself, as a share of its size, that is placed, scaled about and turned about.</summary>
    public Vector2 Pivot { get => pivot; set => SetShape(ref pivot, value); }

    /// <summary>Hangs a point of itself on the same point of the parent: (1, 1) is the upper right corner of both.
    /// </summary>
    public Vector2 Anchor { set => AnchorMin = AnchorMax = Pivot = value; }

    /// <summary>From the anchors to the pivot, in units of the canvas.</summary>
    public Vector2 AnchoredPosition { get => anchoredPosition; set => SetPlace(ref anchoredPosition, value); }

    /// <summary>How much larger it is than the place between its anchors.</summary>
    public Vector2 SizeDelta { get => sizeDelta; set => SetShape(ref sizeDelta, value); }

    /// <summary>Its lower left corner seen from the lower left anchor.</summary>
    public Vector2 OffsetMin
    {
        get => anchoredPosition - sizeDelta * pivot;
        set
        {
            var change = value - OffsetMin;
            SizeDelta -= change;
            AnchoredPosition += change * (Vector2.One - pivot);
        }
    }

    /// <summary>Its upper right corner seen from the upper right anchor.</summary>
    public Vector2 OffsetMax
    {
        get => anchoredPosition + sizeDelta * (Vector2.One - pivot);
        set
        {
            var change = value - OffsetMax;
            SizeDelta += change;
            AnchoredPosition += change * pivot;
        }
    }

    /// <summary>Places it by its distance from the parent's top left corner, y downwards, as pictures are measured.
    /// </summary>
    public SKRect Box
    {
        get
        {
            var corner = ToParent.MapPoint(0, 0);
            return SKRect.Create(corner.X, corner.Y, Size.X, Size.Y);
        }
        set
        {
            AnchorMin = AnchorMax = Vector2.UnitY;
            SizeDelta = new(value.Width, value.Height);
            AnchoredPosition = new(value.Left + value.Width * pivot.X, -value.Top - value.Height * (1 - pivot.Y));
        }
    }

    /// <summary>Fills the parent but for these margins.</summary>
    public SKRect Margins
    {
        set
        {
            AnchorMin = Vector2.Zero;
            AnchorMax = Vector2.One;
            OffsetMin = new(value.Left, value.Bottom);
            OffsetMax = new(-value.Right, -value.Top);
        }
    }

    /// <summary>Its rectangle as a node above it draws it: from the top left corner, y downwards.</summary>
    public SKRect BoxIn(Node above) => MatrixIn(above).MapRect(SKRect.Create(Size.X, Size.Y));

    /// <summary>From a point as <see cref="Draw"/> sees it to the same point as a node above sees it.</summary>
    internal SKMatrix MatrixIn(Node above)
    {
        var matrix = SKMatrix.Identity;
        for (var node = this; node is not null && node != above; node = node.Parent)
            matrix = node.ToParent.PreConcat(matrix);
        return matrix;
    }

    public Vector2 Scale { get => scale; set => SetPlace(ref scale, value); }

    /// <summary>Degrees, counter-clockwise.</summary>
    public float Rotation { get => rotation; set => SetPlace(ref rotation, value); }

    public Vector2 Size
    {
        get
        {
            if (!isSizeKnown)
            {
                size = (Parent?.Size ?? Vector2.Zero) * (anchorMax - anchorMin) + sizeDelta;
                isSizeKnown = true;
            }
            return size;
        }
    }

    /// <summary>Its pivot in pixels of the screen, y upwards.</summary>
    public Vector2 Position
    {
        get => ToWorld(Vector2.Zero);
        set
        {
            if (Parent is not null)
                AnchoredPosition += Parent.FromWorld(value) - Parent.FromWorld(Position);
        }
    }

    /// <summary>Its middle in pixels of the screen, y upwards.</summary>
    public Vector2 Center => ToWorld((new Vector2(0.5f) - pivot) * Size);

    /// <summary>Bottom left, top left, top right and bottom right in pixels of the screen, y upwards.</summary>
    public Vector2[] WorldCorners
    {
        get
        {
            var low = -pivot * Size;
            var high = low + Size;
            return [ToWorld(low), ToWorld(new(low.X, high.Y)), ToWorld(high), ToWorld(new(high.X, low.Y))];
        }
    }

    /// <summary>From a point seen from the pivot, y upwards, to pixels of the screen, y upwards.</summary>
    public Vector2 ToWorld(Vector2 point)
    {
        var drawn = ToScreen.MapPoint(point.X + pivot.X * Size.X, (1 - pivot.Y) * Size.Y - point.Y);
        return new(drawn.X, WorldHeight - drawn.Y);
    }

    /// <summary>From pixels of the screen, y upwards, to a point seen from the pivot, y upwards.</summary>
    public Vector2 FromWorld(Vector2 point)
    {
        var drawn = FromScreen(point);
        return new(drawn.X - pivot.X * Size.X, (1 - pivot.Y) * Size.Y - drawn.Y);
    }

    /// <summary>From a point as <see cref="Draw"/> sees it to pixels of the screen, y downwards.</summary>
    public SKMatrix ToScreen => Parent is null ? ToParent : Parent.ToScreen.PreConcat(ToParent);

    /// <summary>A point of the screen (pixels, y upwards) as <see cref="Draw"/> sees it.</summary>
    public SKPoint FromScreen(Vector2 point) =>
        ToScreen.TryInvert(out var inverse)
            ? inverse.MapPoint(point.X, WorldHeight - point.Y)
            : new(float.NaN, float.NaN);

    /// <summary>Whether a point of the screen (pixels, y upwards) lies on its rectangle.</summary>
    public bool Contains(Vector2 screenPoint) => ContainsLocal(FromScreen(screenPoint));

    /// <summary>Tells the components a size that they have not seen yet.</summary>
    internal void TellSize()
    {
        if (toldSize == Size)
            return;
        toldSize = Size;
        foreach (var component in components.ToArray())
            component.OnRectangleChanged();
    }

    /// <summary>Without a stage the topmost node's lower edge stands for that of the screen.</summary>
    private float WorldHeight => Stage is { } stage ? stage.PixelSize.Y : Parent?.WorldHeight ?? Size.Y;

    private SKMatrix ToParent
    {
        get
        {
            var outer = Parent?.Size ?? Vector2.Zero;
            var place = outer * (anchorMin + (anchorMax - anchorMin) * pivot) + anchoredPosition;
            var corner = new Vector2(-pivot.X, pivot.Y - 1) * Size;
            if (rotation == 0)
                return SKMatrix.CreateScaleTranslation(
                    scale.X, scale.Y, place.X + corner.X * scale.X, outer.Y - place.Y + corner.Y * scale.Y);
            return SKMatrix.CreateTranslation(place.X, outer.Y - place.Y)
                .PreConcat(SKMatrix.CreateRotationDegrees(-rotation))
                .PreConcat(SKMatrix.CreateScale(scale.X, scale.Y))
                .PreConcat(SKMatrix.CreateTranslation(corner.X, corner.Y));
        }
    }

    private bool ContainsLocal(SKPoint point) => point.X >= 0 && point.Y >= 0 && point.X < Size.X && point.Y < Size.Y;

    private void SetShape(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        field = value;
        ForgetSize();
        Invalidate();
    }

    private void ForgetSize()
    {
        if (!isSizeKnown)
            return;
        isSizeKnown = false;
        Stage?.SizeMayHaveChanged(this);
        foreach (var child in children)
            child.ForgetSize();
    }
}
