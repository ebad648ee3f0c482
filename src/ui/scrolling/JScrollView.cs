using System.Numerics;
using Engine;

namespace Norvo.GameEngine.UI;

/// <summary>Moves a content that is larger than its view, by drag, wheel, keys and scrollbars. It runs on when it is
/// let go, gives at its edges and springs back.</summary>
public partial class JScrollView : Component, IDragHandler, IScrollHandler, ILateTicking
{
    public enum MovementType { Unrestricted, Elastic, Clamped, Snap }

    /// <summary>Brings how far the content has been moved: see <see cref="normalizedPosition"/>.</summary>
    public class ScrollRectEvent : Signal<Vector2>;

    /// <summary>The view's size, and where the content stands in it, from its lower left corner.</summary>
    private readonly record struct Place(Vector2 View, Vector2 Low, Vector2 High, Vector2 Position)
    {
        /// <summary>How much more content there is than the view shows.</summary>
        public Vector2 Hidden => High - Low - View;
    }

    /// <summary>A distance that nobody sees. Rounding leaves such ones.</summary>
    private const float Nothing = 0.01f;

    private Place place;
    private Place lastPlace;
    private Vector2 dragStart;
    private Vector2 contentStart;
    private bool isDragging;
    private bool hasRebuiltLayout;
    private bool boundaryEventFired;

    /// <summary>Raised once in a drag that takes the content past its start.</summary>
    public event Action? OnStartBoundaryExceeded;

    public event Action? OnEndBoundaryExceeded;

    /// <summary>How far past the edge that has to be, as a share of the view's length.</summary>
    public float BoundaryExceededThreshold { get; set; } = 0.15f;

    public Node? content { get; set; }

    /// <summary>Where the content shows; without it the whole node.</summary>
    public Node? viewport { get; set => SetAndLayOut(ref field, value); }

    public bool horizontal { get; set; }

    public bool vertical { get; set; } = true;

    public MovementType movementType { get; set; } = MovementType.Elastic;

    /// <summary>About the seconds that the way back from beyond an edge takes.</summary>
    public float elasticity { get; set; } = 0.1f;

    public bool inertia { get; set; } = true;

    /// <summary>Share of the velocity that is left after a second.</summary>
    public float decelerationRate { get; set; } = 0.135f;

    public float scrollSensitivity { get; set; } = 1;

    /// <summary>Units a second.</summary>
    public Vector2 velocity { get; set; }

    public ScrollRectEvent onValueChanged { get; set; } = new();

    public Node viewRect => viewport ?? Node;

    public bool hScrollingNeeded => place.Hidden.X > Nothing;

    public bool vScrollingNeeded => place.Hidden.Y > Nothing;

    /// <summary>From 0 at the left and at the bottom to 1.</summary>
    public Vector2 normalizedPosition
    {
        get => new(horizontalNormalizedPosition, verticalNormalizedPosition);
        set => (horizontalNormalizedPosition, verticalNormalizedPosition) = (value.X, value.Y);
    }

    public float horizontalNormalizedPosition
    {
        get => GetNormalizedPosition(0);
        set => SetNormalizedPosition(value, 0);
    }

    public float verticalNormalizedPosition
    {
        get => GetNormalizedPosition(1);
        set => SetNormalizedPosition(value, 1);
    }

    private bool IsElastic => movementType is MovementType.Elastic or MovementType.Snap;

    /// <summary>1 in the directions in which the content may move.</summary>
    private Vector2 Freedom => new(horizontal ? 1 : 0, vertical ? 1 : 0);

    public virtual void StopMovement()
    {
        velocity = wayAhead = Vector2.Zero;
        snapTarget = null;
    }

    public virtual void OnInitializePotentialDrag(PointerEvent pointer) => Interrupt();

    public virtual void OnBeginDrag(PointerEvent pointer)
    {
        if (content is null)
            return;
        Interrupt();
        dragStart = viewRect.FromWorld(pointer.Position);
        contentStart = content.AnchoredPosition;
        isDragging = true;
        BeginSwipe();
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (content is null || !isDragging)
            return;
        UpdateBounds();
        var way = contentStart + viewRect.FromWorld(pointer.Position) - dragStart - content.AnchoredPosition;
        var offset = CalculateOffset(way);
        way += offset;
        if (IsElastic)
            way -= new Vector2(RubberDelta(offset.X, place.View.X), RubberDelta(offset.Y, place.View.Y));
        SetContentAnchoredPosition(content.AnchoredPosition + way);
    }

    public virtual void OnEndDrag(PointerEvent pointer)
    {
        if (isDragging && movementType == MovementType.Snap)
            EndSwipe(pointer);
        isDragging = false;
    }

    /// <summary>Moves the content, as far as its directions are free.</summary>
    public virtual void SetContentAnchoredPosition(Vector2 position)
    {
        if (content is null)
            return;
        var present = content.AnchoredPosition;
        content.AnchoredPosition = new(horizontal ? position.X : present.X, vertical ? position.Y : present.Y);
        UpdateBounds();
    }

    /// <param name="axis">0 is horizontal, 1 vertical.</param>
    public virtual void SetNormalizedPosition(float value, int axis)
    {
        if (content is null)
            return;
        EnsureLayoutHasRebuilt();
        UpdateBounds();
        var way = -value * place.Hidden[axis] - place.Low[axis];
        if (!(Math.Abs(way) > Nothing))
            return;
        StopMovement();
        content.AnchoredPosition += axis == 0 ? new Vector2(way, 0) : new Vector2(0, way);
        UpdateBounds();
    }

    public virtual void LateTick(double seconds)
    {
        if (content is null)
            return;
        EnsureLayoutHasRebuilt();
        UpdateScrollbarVisibility();
        UpdateBounds();
        var offset = CalculateOffset(Vector2.Zero);
        if (seconds > 0)
            offset = Move(offset, (float)seconds);
        if (place != lastPlace)
        {
            UpdateScrollbars(offset);
            onValueChanged.Invoke(normalizedPosition);
            lastPlace = place;
            isPositionDirty = true;
        }
        CheckBoundaries(offset);
        KeepWindow();
        StartQueuedGlide();
    }

    protected override void OnDisabled()
    {
        hasRebuiltLayout = isDragging = false;
        Interrupt();
    }

    /// <summary>What the player drags beyond an edge comes along less and less.</summary>
    private static float RubberDelta(float overstretch, float viewSize) =>
        (1 - 1 / (Math.Abs(overstretch) * 0.55f / viewSize + 1)) * viewSize * Math.Sign(overstretch);

    /// <summary>One step towards a target, as a spring without any swing makes it.</summary>
    private static (float Value, float Speed) SmoothStep(
        float current, float target, float speed, float smoothTime, float seconds)
    {
        var omega = 2 / Math.Max(0.0001f, smoothTime);
        var step = omega * seconds;
        var decay = 1 / (1 + step + 0.48f * step * step + 0.235f * step * step * step);
        var distance = current - target;
        var change = (speed + omega * distance) * seconds;
        var value = target + (distance + change) * decay;
        return target > current == value > target ? (target, 0) : (value, (speed - omega * change) * decay);
    }

    /// <summary>The first layout must be there before anything is measured.</summary>
    private void EnsureLayoutHasRebuilt()
    {
        if (hasRebuiltLayout || !IsWorking || Node.Stage!.Layout.IsRebuilding)
            return;
        hasRebuiltLayout = true;
        Node.Stage.Settle();
        UpdateBounds();
        UpdateScrollbars(Vector2.Zero);
        lastPlace = place;
    }

    private void UpdateBounds()
    {
        if (content is null)
            return;
        var view = viewRect.Size;
        var box = content.BoxIn(viewRect);
        var (low, high) = (new Vector2(box.Left, view.Y - box.Bottom), new Vector2(box.Right, view.Y - box.Top));
        // A content that is too small counts as if it filled the view, and lies in there as its pivot says.
        var free = Vector2.Max(Vector2.Zero, view - (high - low));
        low -= free * content.Pivot;
        high += free * (Vector2.One - content.Pivot);
        place = new(view, low, high, content.AnchoredPosition);
    }

    /// <summary>The way back to the edge if the content, moved by this, would leave a part of the view empty.</summary>
    private Vector2 CalculateOffset(Vector2 delta)
    {
        if (movementType == MovementType.Unrestricted)
            return Vector2.Zero;
        var (low, high) = (place.Low + delta, place.High + delta);
        var offset = (Vector2.Max(Vector2.Zero, place.View - high) - Vector2.Max(Vector2.Zero, low)) * Freedom;
        // An edge of the rows is none of the list if there are more entries.
        if (HasMoreEntries(atStart: offset[Along] > 0 == (BufferAxis == Axis.Vertical)))
            offset[Along] = 0;
        return new(Math.Abs(offset.X) < Nothing ? 0 : offset.X, Math.Abs(offset.Y) < Nothing ? 0 : offset.Y);
    }

    private Vector2 Move(Vector2 offset, float seconds)
    {
        if (isDragging)
        {
            var now = (place.Position - lastPlace.Position) / seconds;
            velocity = inertia ? Vector2.Lerp(velocity, now, Math.Min(1, seconds * 10)) : Vector2.Zero;
        }
        else if (snapTarget is not null)
            return Snap(snapTarget, seconds);
        else if (wayAhead != Vector2.Zero)
            GoAhead(seconds);
        else if (offset != Vector2.Zero || velocity != Vector2.Zero)
            Coast(offset, seconds);
        return offset;
    }

    private void Coast(Vector2 offset, float seconds)
    {
        var (position, speed) = (place.Position, velocity);
        for (var axis = 0; axis < 2; axis++)
        {
            if (offset[axis] != 0 && IsElastic)
            {
                var edge = position[axis] + offset[axis];
                (position[axis], speed[axis]) = SmoothStep(position[axis], edge, speed[axis], elasticity, seconds);
                // The last bit of the way would take for ever.
                if (Math.Abs(speed[axis]) < 1 && Math.Abs(edge - position[axis]) < 1)
                    (position[axis], speed[axis]) = (edge, 0);
                continue;
            }
            speed[axis] *= inertia ? MathF.Pow(decelerationRate, seconds) : 0;
            if (Math.Abs(speed[axis]) < 1)
                speed[axis] = 0;
            position[axis] += speed[axis] * seconds;
        }
        velocity = speed;
        if (movementType == MovementType.Clamped)
            position += CalculateOffset(position - place.Position);
        SetContentAnchoredPosition(position);
    }

    private void CheckBoundaries(Vector2 offset)
    {
        var pastStart = BufferAxis == Axis.Vertical ? offset.Y / place.View.Y : -offset.X / place.View.X;
        if (isDragging && !boundaryEventFired && Math.Abs(pastStart) > BoundaryExceededThreshold)
        {
            boundaryEventFired = true;
            (pastStart > 0 ? OnStartBoundaryExceeded : OnEndBoundaryExceeded)?.Invoke();
        }
        else if (!isDragging && Math.Abs(offset[Along]) < 1)
            boundaryEventFired = false;
    }

    private float GetNormalizedPosition(int axis)
    {
        UpdateBounds();
        return place.Hidden[axis] <= Nothing ? (place.Low[axis] < 0 ? 1 : 0) : -place.Low[axis] / place.Hidden[axis];
    }
}
