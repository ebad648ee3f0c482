using System.Numerics;
using Engine;
using Norvo.GameEngine.UI.Internal;
using SkiaSharp;

namespace Norvo.GameEngine.UI;

/// <summary>Shows a sprite: whole, with its edges kept in shape, repeated, or only a part of it as timers need it. Its
/// colour multiplies those of the sprite, so white art takes on the colour; without a sprite it is a plain
/// rectangle.</summary>
public class JImage : JGraphic, ILayoutElement, IPointerFilter
{
    public enum Type { Simple, Sliced, Tiled, Filled }

    public enum FillMethod { Horizontal, Vertical, Radial90, Radial180, Radial360 }

    public enum OriginHorizontal { Left, Right }

    public enum OriginVertical { Bottom, Top }

    public enum Origin90 { BottomLeft, TopLeft, TopRight, BottomRight }

    public enum Origin180 { Bottom, Left, Top, Right }

    public enum Origin360 { Bottom, Right, Top, Left }

    private const float ReferencePixelsPerUnit = 100;

    private Sprite? ownSprite;
    private Sprite? otherSprite;
    private PictureSource? awaited;
    private Type kind;
    private bool keepsAspect;
    private bool fillsCenter = true;
    private FillMethod method = FillMethod.Radial360;
    private float amount = 1;
    private bool isClockwise = true;
    private int origin;
    private SpritePart[]? parts;
    private SKSize partsSize;

    public JImage() { }

    public JImage(Sprite sprite, SKColorF? color = null)
    {
        this.sprite = sprite;
        this.color = color ?? ColorMath.White;
    }

    public event Action? OnSpriteChanged;

    public event Action? OnOverrideSpriteChanged;

    public Sprite? sprite
    {
        get => ownSprite;
        set => Show(ref ownSprite, value, OnSpriteChanged);
    }

    /// <summary>Shown in place of <see cref="sprite"/> until it is set to null.</summary>
    public Sprite? overrideSprite
    {
        get => activeSprite;
        set => Show(ref otherSprite, value, OnOverrideSpriteChanged);
    }

    public Sprite? activeSprite => otherSprite ?? ownSprite;

    /// <summary>The name of its sprite within the skin <see cref="skinRef"/>.</summary>
    public string? spriteRef { get; set; }

    public string? skinRef { get; set; }

    /// <summary>The name of its colour within the skin <see cref="colorSkinRef"/>.</summary>
    public string? colorRef { get; set; }

    public string? colorSkinRef { get; set; }

    public Type type { get => kind; set => Set(ref kind, value); }

    /// <summary>Simple and filled images keep the shape of their sprite.</summary>
    public bool preserveAspect { get => keepsAspect; set => Set(ref keepsAspect, value); }

    /// <summary>False leaves the middle of a sliced or tiled image clear.</summary>
    public bool fillCenter { get => fillsCenter; set => Set(ref fillsCenter, value); }

    /// <summary>A new one begins at the first <see cref="fillOrigin"/>.</summary>
    public FillMethod fillMethod
    {
        get => method;
        set
        {
            if (method == value)
                return;
            Set(ref method, value);
            fillOrigin = 0;
        }
    }

    /// <summary>The part of a filled image that shows, from 0 to 1.</summary>
    public float fillAmount { get => amount; set => Set(ref amount, Math.Clamp(value, 0, 1)); }

    public bool fillClockwise { get => isClockwise; set => Set(ref isClockwise, value); }

    /// <summary>Where the fill starts: a value of the origin that belongs to <see cref="fillMethod"/>.</summary>
    public int fillOrigin { get => origin; set => Set(ref origin, value is >= 0 and <= 3 ? value : 0); }

    /// <summary>The pointer finds the image only where the sprite is at least this opaque. 0: all over its
    /// rectangle.</summary>
    public float alphaHitTestMinimumThreshold { get; set; }

    public float eventAlphaThreshold
    {
        get => 1 - alphaHitTestMinimumThreshold;
        set => alphaHitTestMinimumThreshold = 1 - value;
    }

    public bool hasBorder => activeSprite is { Border.IsEmpty: false };

    /// <summary>Pixels of the sprite for each unit of the canvas.</summary>
    public float pixelsPerUnit => (activeSprite?.PixelsPerUnit ?? ReferencePixelsPerUnit) / ReferencePixelsPerUnit;

    public float preferredWidth => PreferredSize.X;

    public float preferredHeight => PreferredSize.Y;

    LayoutSize ILayoutElement.Width => new(0, preferredWidth, -1);

    LayoutSize ILayoutElement.Height => new(0, preferredHeight, -1);

    private Vector2 PreferredSize => activeSprite switch
    {
        null => default,
        { Border: var border } when kind is Type.Sliced or Type.Tiled =>
            new Vector2(border.Left + border.Right, border.Bottom + border.Top) / pixelsPerUnit,
        var shown => shown.Size / pixelsPerUnit,
    };

    private bool IsInParts => type == Type.Tiled || type == Type.Sliced && hasBorder;

    /// <summary>Makes its node as large as the sprite.</summary>
    public void SetNativeSize()
    {
        if (activeSprite is not { } shown)
            return;
        Node.AnchorMax = Node.AnchorMin;
        Node.SizeDelta = shown.Size / pixelsPerUnit;
        RedrawAndLayOut();
    }

    /// <summary>Whether the pointer finds the image at this point of the screen: pixels, y upwards.</summary>
    public bool IsRaycastLocationValid(Vector2 screenPoint) => StopsPointerAt(Node.FromScreen(screenPoint));

    public bool StopsPointerAt(SKPoint point)
    {
        if (alphaHitTestMinimumThreshold <= 0)
            return true;
        if (alphaHitTestMinimumThreshold > 1)
            return false;
        if (activeSprite is not { Picture.IsReady: true } shown)
            return true;
        var size = new SKSize(Node.Size.X, Node.Size.Y);
        var (from, to) = IsInParts
            ? Array.Find(PartsFor(shown, size), each => each.To.Contains(point))
            : new(SKRect.Create(shown.Size.X, shown.Size.Y), Fit(shown, size));
        return shown.Picture.AlphaAt(new(
            from.Left + (point.X - to.Left) / to.Width * from.Width,
            from.Top + (point.Y - to.Top) / to.Height * from.Height)) >= alphaHitTestMinimumThreshold;
    }

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var shade = (SKColor)color.Times(tint);
        if (activeSprite is not { } shown)
            canvas.FillRound(SKRect.Create(size), 0, shade);
        else if (!shown.Picture.IsReady)
            return;
        else if (IsInParts)
            foreach (var (from, to) in PartsFor(shown, size))
                shown.Picture.DrawPart(canvas, from, to, shade);
        else
            DrawWhole(canvas, shown, Fit(shown, size), shade);
    }

    private void DrawWhole(SKCanvas canvas, Sprite shown, SKRect box, SKColor shade)
    {
        if (type != Type.Filled || amount == 1)
        {
            shown.Picture.Draw(canvas, box, shade);
            return;
        }
        using var outline = ImageFill.Outline(box, method, origin, isClockwise, amount);
        canvas.Save();
        canvas.ClipPath(outline, antialias: true);
        shown.Picture.Draw(canvas, box, shade);
        canvas.Restore();
    }

    private SpritePart[] PartsFor(Sprite shown, SKSize size)
    {
        if (parts is null || partsSize != size)
            parts = type == Type.Tiled
                ? SpriteParts.Tile(shown, size, pixelsPerUnit, fillCenter, Node.Name)
                : SpriteParts.Slice(shown, size, pixelsPerUnit, fillCenter);
        partsSize = size;
        return parts;
    }

    /// <summary>Where the whole sprite lies.</summary>
    private SKRect Fit(Sprite shown, SKSize size)
    {
        if (!preserveAspect || type == Type.Sliced)
            return SKRect.Create(size);
        var scale = Math.Min(size.Width / shown.Size.X, size.Height / shown.Size.Y);
        var (width, height) = (shown.Size.X * scale, shown.Size.Y * scale);
        return SKRect.Create(
            (size.Width - width) * Node.Pivot.X, (size.Height - height) * (1 - Node.Pivot.Y), width, height);
    }

    private void Show(ref Sprite? field, Sprite? value, Action? changed)
    {
        if (!SetPropertyUtility.SetClass(ref field, value))
            return;
        awaited?.Ready -= Refresh;
        awaited = activeSprite is { Picture: { IsReady: false } coming } ? coming : null;
        awaited?.Ready += Refresh;
        Refresh();
        changed?.Invoke();
    }

    private void Refresh()
    {
        parts = null;
        RedrawAndLayOut();
    }

    private void Set<T>(ref T field, T value) where T : struct
    {
        if (!SetPropertyUtility.SetStruct(ref field, value))
            return;
        parts = null;
        Redraw();
    }
}
