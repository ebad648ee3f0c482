namespace Tqv.UI.Views;

/// <summary>What a tab shows. It is as wide as the window, and nothing of it reaches into the panel beside it.
/// </summary>
public abstract class PanelViewBase : ViewBase
{
    protected PanelViewBase()
    {
        Margins = default;
        ClipCorner = 0;
    }

    /// <summary>From the moment it begins to slide in until it begins to slide out.</summary>
    public bool IsPanelActive { get; set; }

    /// <summary>Its place in the bar, from the left.</summary>
    public int PanelIndex { get; private set; }

    public abstract PanelId GetPanelId();

    public void SetIndex(int index) => PanelIndex = index;

    /// <summary>It comes into sight, or the player returns to it from another screen.</summary>
    public virtual void OnShowing() { }

    public virtual void OnHiding() { }

    /// <summary>Enter was pressed while no control has the focus.</summary>
    public virtual void HandleEnter() { }

    /// <summary>The player got coins while he looks at it.</summary>
    public virtual void HandleRewardGrant(int startAmount, int finalAmount) { }
}
