using SkiaSharp;

namespace Engine;

/// <summary>
/// What nodes and components implement to hear of the pointer. An event goes to the nearest node, from the one under
/// the pointer upwards, that answers its kind, and there to all that answer it.
/// </summary>
public interface IPointerHandler;

public interface IPointerDownHandler : IPointerHandler
{
    void OnPointerDown(PointerEvent pointer);
}

/// <summary>Goes to the node that got the press, wherever the pointer is now.</summary>
public interface IPointerUpHandler : IPointerHandler
{
    void OnPointerUp(PointerEvent pointer);
}

/// <summary>Pressed and released on the same node without a drag between.</summary>
public interface IPointerClickHandler : IPointerHandler
{
    void OnPointerClick(PointerEvent pointer);
}

/// <summary>Unlike the others this goes to the node under the pointer and to all nodes above it.</summary>
public interface IPointerEnterHandler : IPointerHandler
{
    void OnPointerEnter(PointerEvent pointer);
}

public interface IPointerExitHandler : IPointerHandler
{
    void OnPointerExit(PointerEvent pointer);
}

public interface IPointerMoveHandler : IPointerHandler
{
    void OnPointerMove(PointerEvent pointer);
}

/// <summary>Held in place for <see cref="Pointer.LongPressSeconds"/>.</summary>
public interface ILongPressHandler : IPointerHandler
{
    void OnLongPress(PointerEvent pointer);
}

/// <summary>A press that has moved farther than the threshold; from then on it is no click any more.</summary>
public interface IDragHandler : IPointerHandler
{
    /// <summary>A press that may become a drag.</summary>
    void OnInitializePotentialDrag(PointerEvent pointer) { }

    void OnBeginDrag(PointerEvent pointer);

    void OnDrag(PointerEvent pointer);

    void OnEndDrag(PointerEvent pointer);
}

public interface IScrollHandler : IPointerHandler
{
    void OnScroll(PointerEvent pointer);
}

/// <summary>Lets the pointer through where its node shows nothing, as beside a round picture.</summary>
public interface IPointerFilter
{
    /// <param name="point">As <see cref="Component.Draw"/> sees it.</param>
    bool StopsPointerAt(SKPoint point);
}
