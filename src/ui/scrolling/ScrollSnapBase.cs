using Engine;

namespace Norvo.GameEngine.UI.Components;

/// <summary>Makes the scroll view on its node a carousel: each child of the content is a page as wide as the view, and
/// whenever nothing moves one of them fills it.</summary>
public abstract class ScrollSnapBase : Component, IDragHandler
{
    public class SelectionChangeStartEvent : Signal;

    public class SelectionPageChangedEvent : Signal<int>;

    public class SelectionChangeEndEvent : Signal<int>;

    private int currentPage;

    /// <summary>A drag, or a page that turns by itself, has begun.</summary>
    public SelectionChangeStartEvent OnSelectionChangeStartEvent { get; set; } = new();

    public SelectionPageChangedEvent OnSelectionPageChangedEvent { get; set; } = new();

    /// <summary>The carousel is at rest again.</summary>
    public SelectionChangeEndEvent OnSelectionChangeEndEvent { get; set; } = new();

    /// <summary>The page that shows first.</summary>
    public int startingCard { get; set; }

    /// <summary>Its children are the dots, each with a <see cref="PaginationDot"/>.</summary>
    public Node? Pagination { get; set; }

    public int CurrentPage
    {
        get => currentPage;
        set
        {
            if (value == currentPage || value < 0 || value >= cardsCount)
                return;
            currentPage = value;
            if (!IsGliding)
                OnSelectionPageChangedEvent.Invoke(value);
            ChangeBulletsInfo(value);
        }
    }

    protected JNestedScrollViewOptimized Scroller => Node.Find<JNestedScrollViewOptimized>()
        ?? throw new InvalidOperationException($"{this} needs a scroll view on its node.");

    protected Node? contentRect => Scroller.content;

    protected int cardsCount => contentRect?.Children.Count ?? 0;

    /// <summary>On the way to the current page.</summary>
    protected bool IsGliding { get; set; }

    protected bool IsPointerDown { get; set; }

    /// <summary>A change has begun and not ended.</summary>
    protected bool IsChanging { get; private set; }

    public void GoToScreen(int page)
    {
        if (page < 0 || page >= cardsCount)
            return;
        StartScreenChange();
        IsGliding = true;
        CurrentPage = page;
        OnSelectionPageChangedEvent.Invoke(page);
    }

    public void NextScreen() => GoToScreen(currentPage + 1);

    public void PreviousScreen() => GoToScreen(currentPage - 1);

    public Node? CurrentPageObject() => currentPage < cardsCount ? contentRect!.Children[currentPage] : null;

    /// <summary>Shows a page in the dots and nowhere else.</summary>
    public void OnCurrentScreenChange(int page) => ChangeBulletsInfo(page);

    public virtual void OnBeginDrag(PointerEvent pointer)
    {
        IsPointerDown = true;
        StartScreenChange();
    }

    public virtual void OnDrag(PointerEvent pointer) => IsGliding = false;

    public virtual void OnEndDrag(PointerEvent pointer) => IsPointerDown = false;

    protected override void OnDisabled() => IsGliding = IsPointerDown = false;

    protected void ResetPage() => currentPage = Math.Clamp(startingCard, 0, Math.Max(0, cardsCount - 1));

    protected void ChangeBulletsInfo(int page)
    {
        for (var index = 0; index < Pagination?.Children.Count; index++)
        {
            var dot = Pagination.Children[index].Find<PaginationDot>();
            if (index == page)
                dot?.SetActive();
            else
                dot?.SetInActive();
        }
    }

    protected void StartScreenChange()
    {
        if (IsChanging)
            return;
        IsChanging = true;
        OnSelectionChangeStartEvent.Invoke();
    }

    protected void EndScreenChange()
    {
        IsChanging = false;
        OnSelectionChangeEndEvent.Invoke(currentPage);
    }
}
