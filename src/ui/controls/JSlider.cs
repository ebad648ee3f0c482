/*
 * Turns drags and keys into a number between two limits and lays out fill, handle and label to
 * match. Pointer input becomes a share of the track's length in UpdateDrag and passes through
 * normalizedValue and value into Set, which limits it, redraws and raises onValueChanged. A change
 * of limits or of wholeNumbers goes through Set as well, so the stored number is checked again.
 * Layout works by moving the anchors of fill and handle in UpdateVisuals, which also runs when the
 * rectangle changes.
 */
using System.Globalization;
using System.Numerics;
using Engine;
using Norvo.GameEngine.UI.Internal;
using PointerEventData = Engine.PointerEvent;

namespace Norvo.GameEngine.UI;

/// <summary>A value between two others, set by dragging a handle along a track: the parent of <see cref="handleRect"/>,
/// or of <see cref="fillRect"/> if there is no handle.</summary>
public class JSlider : JSelectable, IDragHandler
{
    public enum Direction { LeftToRight, RightToLeft, BottomToTop, TopToBottom }

    public class SliderEvent : Signal<float>;

    private JText? label;
    private Node? fill;
    private Node? handle;
    private Direction way;
    private float lowest;
    private float highest = 1;
    private bool isWhole;
    /// <summary>
    /// May lie outside the limits until the slider is attached; OnEnabled then sends it through
    /// Set.
    /// </summary>
    private float exactValue;

    /// <summary>From the middle of the handle to where the press took hold of it.</summary>
    private Vector2 grip;

    /// <summary>Shows the value.</summary>
    public JText? text { get => label; set => SetPart(ref label, value); }

    /// <summary>Reaches from the start of its parent to the value.</summary>
    public Node? fillRect { get => fill; set => SetPart(ref fill, value); }

    public Node? handleRect { get => handle; set => SetPart(ref handle, value); }

    public Direction direction
    {
        get => way;
        set
        {
            if (SetPropertyUtility.SetStruct(ref way, value))
                UpdateVisuals();
        }
    }

    public float minValue { get => lowest; set => SetLimit(ref lowest, value); }

    public float maxValue { get => highest; set => SetLimit(ref highest, value); }

    public bool wholeNumbers { get => isWhole; set => SetLimit(ref isWhole, value); }

    /// <summary>
    /// Halves round to the even neighbour, so 2.5 reads as 2.
    /// </summary>
    public virtual float value { get => isWhole ? MathF.Round(exactValue) : exactValue; set => Set(value, true); }

    /// <summary>From 0 at the lowest value to 1 at the highest.</summary>
    public float normalizedValue
    {
        // Limits that are equal, or nearly so for their size, give 0 instead of a division by
        // almost nothing. Otherwise a value of 4 between 2 and 10 gives 2 / 8 = 0.25.
        get => highest - lowest is var range && Math.Abs(range) <= 1e-6f * Math.Max(Math.Abs(lowest), Math.Abs(highest))
            ? 0
            : Math.Clamp((value - lowest) / range, 0, 1);
        set => this.value = lowest + Math.Clamp(value, 0, 1) * (highest - lowest);
    }

    public SliderEvent onValueChanged { get; set; } = new();

    /// <summary>The slider is held.</summary>
    public bool IsSliding { get; private set; }

    private Vector2 axis => way is Direction.LeftToRight or Direction.RightToLeft ? Vector2.UnitX : Vector2.UnitY;

    private bool reverseValue => way is Direction.RightToLeft or Direction.TopToBottom;

    /// <summary>
    /// One arrow key moves a tenth of the range, such as 0.1 between 0 and 1, or 1 for whole
    /// numbers.
    /// </summary>
    private float stepSize => isWhole ? 1 : (highest - lowest) * 0.1f;

    public virtual void Set(float input, bool sendCallback)
    {
        // An initializer may name the value before the limits.
        if (IsAttached)
            input = Clamp(input);
        // Compared after limiting, so dragging on beyond the end of the track raises no further
        // events.
        if (input == exactValue)
            return;
        exactValue = input;
        UpdateVisuals();
        if (sendCallback)
            onValueChanged.Invoke(input);
    }

    /// <summary>With <paramref name="includeRectLayouts"/> the slider and all in it turn too.</summary>
    public void SetDirection(Direction direction, bool includeRectLayouts)
    {
        // Taken before the setter below changes the direction, from which both are derived.
        var (oldAxis, wasReverse) = (axis, reverseValue);
        this.direction = direction;
        if (!includeRectLayouts)
            return;
        if (axis != oldAxis)
        {
            Node.Pivot = Swap(Node.Pivot);
            Node.SizeDelta = Swap(Node.SizeDelta);
            TurnChildren(Node, Swap, Swap);
        }
        if (reverseValue != wasReverse)
        {
            var along = axis;
            // Mirrors along the axis alone: on a horizontal slider a share of (0.2, 0.7) becomes
            // (0.8, 0.7), and a distance only changes the sign of its X.
            TurnChildren(Node, share => Vector2.Abs(along - share), distance => distance * (Vector2.One - 2 * along));
        }
        // Turning the children has also moved the anchors of fill and handle, so they are set
        // again from the value.
        UpdateVisuals();

        static Vector2 Swap(Vector2 both) => new(both.Y, both.X);
    }

    public override void OnPointerDown(PointerEventData eventData)
    {
        // Asked before the base method, so a slider that can't be used doesn't even note the
        // press.
        if (!MayDrag(eventData))
            return;
        base.OnPointerDown(eventData);
        IsSliding = true;
        grip = Vector2.Zero;
        // A press on the handle keeps the value and remembers the offset, so that the handle
        // doesn't jump under the pointer. A press elsewhere moves the value there at once.
        if (handle?.Parent is not null && handle.Contains(eventData.Position))
            grip = handle.FromWorld(eventData.Position);
        else
            UpdateDrag(eventData);
    }

    public override void OnPointerUp(PointerEventData eventData)
    {
        base.OnPointerUp(eventData);
        IsSliding = false;
    }

    /// <summary>
    /// Without the threshold the handle follows from the first small movement.
    /// </summary>
    public void OnInitializePotentialDrag(PointerEventData eventData) => eventData.UsesDragThreshold = false;

    public void OnBeginDrag(PointerEventData eventData) { }

    public virtual void OnDrag(PointerEventData eventData)
    {
        if (MayDrag(eventData))
            UpdateDrag(eventData);
    }

    public void OnEndDrag(PointerEventData eventData) { }

    public override bool OnKey(KeyPress key)
    {
        if (key.Control || key.Alt || !IsInteractable())
            return base.OnKey(key);
        // Arrows across the axis give 0 and fall through to the base method, which moves the
        // focus. From right to left between 0 and 1, the right arrow gives -0.1.
        var step = Vector2.Dot(DirectionOf(key.Key), axis) * (reverseValue ? -stepSize : stepSize);
        if (step != 0)
            value += step;
        else if (key.Key == Key.Home)
            value = lowest;
        else if (key.Key == Key.End)
            value = highest;
        else
            return base.OnKey(key);
        return true;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Set(exactValue, false);
        // Needed besides Set, which returns early if the value is unchanged.
        UpdateVisuals();
    }

    protected override void OnDisabled()
    {
        IsSliding = false;
        base.OnDisabled();
    }

    protected override void OnRectangleChanged() => UpdateVisuals();

    private static void TurnChildren(Node parent, Func<Vector2, Vector2> turnShare, Func<Vector2, Vector2> turnDistance)
    {
        foreach (var child in parent.Children)
        {
            // Mirroring can put the two in the wrong order: anchors at 0.2 and 0.5 become 0.8 and
            // 0.5, so they are sorted again.
            var (one, other) = (turnShare(child.AnchorMin), turnShare(child.AnchorMax));
            (child.AnchorMin, child.AnchorMax) = (Vector2.Min(one, other), Vector2.Max(one, other));
            child.Pivot = turnShare(child.Pivot);
            // A mirrored distance turns negative, which suits a position but not a size.
            child.SizeDelta = Vector2.Abs(turnDistance(child.SizeDelta));
            child.AnchoredPosition = turnDistance(child.AnchoredPosition);
            TurnChildren(child, turnShare, turnDistance);
        }
    }

    /// <summary>The lower limit wins where they cross.</summary>
    private float Clamp(float input)
    {
        input = MathF.Max(lowest, MathF.Min(input, highest));
        return isWhole ? MathF.Round(input) : input;
    }

    private bool MayDrag(PointerEventData eventData) =>
        IsWorking && IsInteractable() && eventData.Button == PointerButton.Left;

    private void UpdateDrag(PointerEventData eventData)
    {
        if ((handle?.Parent ?? fill?.Parent) is not { } track)
            return;
        var length = Vector2.Dot(track.Size, axis);
        if (length <= 0)
            return;
        // Counts from the lower left corner instead of the pivot. On a track 200 long, a pointer
        // at 60 with a grip of 10 gives 50 / 200 = 0.25, or 0.75 if the direction is reversed.
        var fromCorner = track.FromWorld(eventData.Position) + track.Pivot * track.Size;
        var share = Math.Clamp(Vector2.Dot(fromCorner - grip, axis) / length, 0, 1);
        normalizedValue = reverseValue ? 1 - share : share;
    }

    private void UpdateVisuals()
    {
        label?.text = value.ToString("G7", CultureInfo.InvariantCulture);
        var along = axis;
        // The place along the axis. At 0.25 from left to right the fill spans 0 to 0.25 and the
        // handle sits at 0.25; from right to left the fill spans 0.75 to 1 and the handle sits at
        // 0.75.
        var end = reverseValue ? 1 - normalizedValue : normalizedValue;
        if (fill?.Find<JImage>() is { type: JImage.Type.Filled } image)
        {
            // Such an image cuts itself off at the amount, so its rectangle must cover the whole
            // parent.
            image.fillAmount = normalizedValue;
            Stretch(fill, Vector2.Zero, Vector2.One);
        }
        else if (reverseValue)
            Stretch(fill, along * end, Vector2.One);
        else
            Stretch(fill, Vector2.Zero, Vector2.One - along * (1 - end));
        Stretch(handle, along * end, Vector2.One - along * (1 - end));

        static void Stretch(Node? part, Vector2 min, Vector2 max)
        {
            if (part is not null)
                (part.AnchorMin, part.AnchorMax) = (min, max);
        }
    }

    private void SetPart<T>(ref T? field, T? value) where T : class
    {
        if (SetPropertyUtility.SetClass(ref field, value))
            UpdateVisuals();
    }

    private void SetLimit<T>(ref T field, T value) where T : struct
    {
        if (!SetPropertyUtility.SetStruct(ref field, value))
            return;
        Set(exactValue, true);
        // Even an unchanged value has another share between new limits, and Set redraws only if
        // the value changes.
        UpdateVisuals();
    }
}
