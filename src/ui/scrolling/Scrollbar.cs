using System.Numerics;
using Engine;
using Norvo.UI;
using SkiaSharp;

namespace Norvo.GameEngine.UI;

/// <summary>Shows which part of something long is in sight, and moves it when it is dragged. It lies along the longer
/// side of its node, which may be wider than the thumb: that makes it easier to catch.</summary>
public sealed class Scrollbar : Component,
    IPointerEnterHandler, IPointerExitHandler, IPointerDownHandler, IPointerUpHandler, IDragHandler, IPointerFilter
{
    /// <summary>Good for the node.</summary>
    public const float Width = 24;

    private const float ThumbWidth = 8;
    private const float ShortestThumb = 64;

    private bool isOver;
    private bool isHeld;

    /// <summary>From the thumb's start to where it is held.</summary>
    private float grip;

    /// <summary>Raised when the player moves it.</summary>
    public Signal<float> onValueChanged { get; } = new();

    /// <summary>The share that is in sight. With 1 all fits, and the scrollbar hides.</summary>
    public float size { get; private set; } = 1;

    /// <summary>From 0 at the left or the bottom to 1; beyond while the content springs back.</summary>
    public float value { get; private set; }

    private bool IsVertical => Node.Size.Y > Node.Size.X;

    private float Length => Math.Max(Node.Size.X, Node.Size.Y);

    private float ThumbLength => Math.Min(Length, Math.Max(ShortestThumb, size * Length));

    private float ThumbStart => Math.Clamp(IsVertical ? 1 - value : value, 0, 1) * (Length - ThumbLength);

    public void Show(float size, float value)
    {
        if (size == this.size && value == this.value)
            return;
        (this.size, this.value) = (size, value);
        Node.Invalidate();
    }

    public bool StopsPointerAt(SKPoint point) => size < 1;

    public void OnPointerEnter(PointerEvent pointer) => SetLook(true, isHeld);

    public void OnPointerExit(PointerEvent pointer) => SetLook(false, isHeld);

    /// <summary>Takes the thumb where it is touched; beside it, the thumb comes to the pointer.</summary>
    public void OnPointerDown(PointerEvent pointer)
    {
        grip = At(pointer) - ThumbStart;
        if (grip < 0 || grip > ThumbLength)
            grip = ThumbLength / 2;
        SetLook(isOver, true);
        Follow(pointer);
    }

    public void OnPointerUp(PointerEvent pointer) => SetLook(isOver, false);

    public void OnInitializePotentialDrag(PointerEvent pointer) => pointer.UsesDragThreshold = false;

    public void OnBeginDrag(PointerEvent pointer) { }

    public void OnDrag(PointerEvent pointer) => Follow(pointer);

    public void OnEndDrag(PointerEvent pointer) { }

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        if (this.size >= 1)
            return;
        var across = (Math.Min(size.Width, size.Height) - ThumbWidth) / 2;
        var thumb = IsVertical
            ? SKRect.Create(across, ThumbStart, ThumbWidth, ThumbLength)
            : SKRect.Create(ThumbStart, across, ThumbLength, ThumbWidth);
        canvas.FillRound(thumb, Corners.Pill, isOver || isHeld ? Colors.Soft : Colors.Line);
    }

    protected override void OnDisabled() => isOver = isHeld = false;

    private float At(PointerEvent pointer)
    {
        var point = Node.FromScreen(pointer.Position);
        return IsVertical ? point.Y : point.X;
    }

    private void Follow(PointerEvent pointer)
    {
        var free = Length - ThumbLength;
        if (free <= 0)
            return;
        var share = Math.Clamp((At(pointer) - grip) / free, 0, 1);
        value = IsVertical ? 1 - share : share;
        Node.Invalidate();
        onValueChanged.Invoke(value);
    }

    private void SetLook(bool isOver, bool isHeld)
    {
        (this.isOver, this.isHeld) = (isOver, isHeld);
        Node.Invalidate();
    }
}
