using Engine;

namespace Norvo.GameEngine.UI;

/// <summary>A scroll view inside of another one. What goes across its own direction moves the outer one instead; a drag
/// is decided once, when it begins.</summary>
public abstract class NestedScrollView : JScrollView
{
    private bool isHandedOver;

    /// <summary>Raised also for drags that move the outer view.</summary>
    public event Action<PointerEvent>? OnDragBegin;

    public event Action<PointerEvent>? OnDragEnd;

    public override void OnInitializePotentialDrag(PointerEvent pointer)
    {
        DoForParents<IDragHandler>(outer => outer.OnInitializePotentialDrag(pointer));
        base.OnInitializePotentialDrag(pointer);
    }

    public override void OnBeginDrag(PointerEvent pointer)
    {
        isHandedOver = IsAcross(pointer.Position - pointer.PressPosition);
        if (isHandedOver)
            DoForParents<IDragHandler>(outer => outer.OnBeginDrag(pointer));
        else
            base.OnBeginDrag(pointer);
        OnDragBegin?.Invoke(pointer);
    }

    public override void OnDrag(PointerEvent pointer)
    {
        if (isHandedOver)
            DoForParents<IDragHandler>(outer => outer.OnDrag(pointer));
        else
            base.OnDrag(pointer);
    }

    public override void OnEndDrag(PointerEvent pointer)
    {
        if (isHandedOver)
            DoForParents<IDragHandler>(outer => outer.OnEndDrag(pointer));
        else
            base.OnEndDrag(pointer);
        isHandedOver = false;
        OnDragEnd?.Invoke(pointer);
    }

    public override void OnScroll(PointerEvent pointer)
    {
        if (IsAcross(pointer.Scroll))
            DoForParents<IScrollHandler>(outer => outer.OnScroll(pointer));
        else
            base.OnScroll(pointer);
    }

    /// <summary>Calls all that hears such events in place of this view.</summary>
    protected abstract void DoForParents<T>(Action<T> action) where T : class, IPointerHandler;

    private bool IsAcross(System.Numerics.Vector2 way) =>
        (!horizontal && Math.Abs(way.X) > Math.Abs(way.Y)) || (!vertical && Math.Abs(way.X) < Math.Abs(way.Y));
}
