using System.Numerics;
using Engine;

namespace Norvo.GameEngine.UI.Components;

/// <summary>Decides after each drag which page comes to rest, and leads the content there.</summary>
public sealed class HorizontalScrollSnap : ScrollSnapBase, ITicking, IScrollHandler, IScrollView
{
    /// <summary>So near to a page the content counts as there.</summary>
    private const float Near = 0.2f;

    /// <summary>Where the content stands when the first page is in sight.</summary>
    private float scrollStartPosition;

    /// <summary>0 until the carousel has a width.</summary>
    private float pageWidth;

    private float startPosition;
    private float movedNow;
    private float movedBefore;

    /// <summary>Share of the way to a page that is made in a second, were it always the same.</summary>
    public float transitionSpeed { get; set; } = 7.5f;

    /// <summary>Every drag farther than <see cref="FastSwipeThreshold"/> turns exactly one page.</summary>
    public bool UseHardSwipe { get; set; }

    /// <summary>A drag farther than <see cref="FastSwipeThreshold"/>, but less than a third of the page, turns
    /// one.</summary>
    public bool UseFastSwipe { get; set; }

    /// <summary>A drag that stood still at its end, or nearly, turns none: see <see
    /// cref="SwipeDeltaThreshold"/>.</summary>
    public bool UseSwipeDeltaThreshold { get; set; }

    public int FastSwipeThreshold { get; set; } = 100;

    /// <summary>When the content runs on, units a second below which it is led to a page.</summary>
    public int SwipeVelocityThreshold { get; set; } = 100;

    public float SwipeDeltaThreshold { get; set; } = 5;

    /// <summary>Goes to the starting page each time it appears.</summary>
    public bool RestartOnEnable { get; set; }

    private float Position
    {
        get => contentRect!.AnchoredPosition.X;
        set => contentRect!.AnchoredPosition = new(value, contentRect.AnchoredPosition.Y);
    }

    private bool IsLaidOut => contentRect is not null && pageWidth > 0;

    /// <summary>Back to the starting page, at once.</summary>
    public void Reset()
    {
        ResetPage();
        UpdateLayout();
    }

    /// <summary>Puts the current page into sight, at once.</summary>
    public void UpdateLayout()
    {
        IsGliding = false;
        pageWidth = float.IsFinite(Node.Size.X) ? Node.Size.X : 0;
        if (!IsLaidOut)
            return;
        Scroller.horizontalNormalizedPosition = 0;
        scrollStartPosition = Position;
        Position = GetPositionforPage(CurrentPage);
        ChangeBulletsInfo(CurrentPage);
    }

    public void Tick(double seconds)
    {
        (movedBefore, movedNow) = (movedNow, 0);
        if (!IsLaidOut)
            return;
        if (IsGliding)
            Glide((float)seconds);
        else if (!IsPointerDown || !UseHardSwipe)
            CurrentPage = GetPageforPosition(Position);

        if (IsGliding || IsPointerDown || Math.Abs(Scroller.velocity.X) >= SwipeVelocityThreshold)
            return;
        var page = GetPositionforPage(GetPageforPosition(Position));
        if (Math.Abs(Position - page) >= Near)
            ScrollToClosestElement();
        else if (IsChanging)
        {
            Position = page;
            EndScreenChange();
        }
    }

    public override void OnBeginDrag(PointerEvent pointer)
    {
        startPosition = Position;
        base.OnBeginDrag(pointer);
    }

    public override void OnDrag(PointerEvent pointer)
    {
        movedNow += pointer.Delta.X;
        base.OnDrag(pointer);
    }

    public override void OnEndDrag(PointerEvent pointer)
    {
        base.OnEndDrag(pointer);
        if (!IsLaidOut || !Scroller.horizontal)
            return;
        var way = startPosition - Position;
        var isFar = Math.Abs(way) > FastSwipeThreshold;
        if (UseSwipeDeltaThreshold && Math.Abs(movedBefore + movedNow) < SwipeDeltaThreshold)
            ScrollToClosestElement();
        else if (UseHardSwipe)
            Turn(isFar);
        else if (UseFastSwipe && isFar && Math.Abs(way) < pageWidth)
            Turn(Math.Abs(way) <= pageWidth / 3);

        void Turn(bool isNext)
        {
            if (isNext)
                GoToScreen(CurrentPage + Math.Sign(way));
            else
                ScrollToClosestElement();
        }
    }

    /// <summary>One page for each push sideways.</summary>
    public void OnScroll(PointerEvent pointer)
    {
        if (!IsGliding && Math.Abs(pointer.Scroll.X) > Math.Abs(pointer.Scroll.Y))
            GoToScreen(CurrentPage + Math.Sign(pointer.Scroll.X));
    }

    bool IScrollView.OnScrollKey(Key key) => false;

    /// <summary>Turns to the page on which the node stands.</summary>
    void IScrollView.BringIntoSight(Node node)
    {
        while (node.Parent is { } parent && parent != contentRect)
            node = parent;
        for (var page = 0; page < cardsCount; page++)
            if (contentRect!.Children[page] == node && page != CurrentPage)
                GoToScreen(page);
    }

    protected override void OnStart() => Reset();

    protected override void OnEnabled()
    {
        if (RestartOnEnable)
            GoToScreen(startingCard);
    }

    protected override void OnRectangleChanged() => UpdateLayout();

    private float GetPositionforPage(int page) => scrollStartPosition - page * pageWidth;

    private int GetPageforPosition(float position) => (int)MathF.Round((scrollStartPosition - position) / pageWidth);

    private void ScrollToClosestElement()
    {
        IsGliding = true;
        CurrentPage = GetPageforPosition(Position);
    }

    private void Glide(float seconds)
    {
        // Or the content would run on from there.
        Scroller.velocity = Vector2.Zero;
        var target = GetPositionforPage(CurrentPage);
        var position = Position + (target - Position) * Math.Min(1, transitionSpeed * seconds);
        IsGliding = Math.Abs(target - position) >= Near;
        Position = IsGliding ? position : target;
    }
}
