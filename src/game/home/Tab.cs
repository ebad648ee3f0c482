/*
 * Ties a panel's line to its place in the bar, which keeps the state; selecting or unselecting
 * also renews the notification.
 */
using Norvo.UI.Widgets;

namespace Tqv.UI.Views;

/// <summary>One button of a <see cref="TabView"/>.</summary>
public sealed class Tab(BottomTabs bar, int place, HomePanelLine line)
{
    public PanelId PanelId => line.Id;

    public void SetSelected() => Select(true);

    public void SetUnSelected() => Select(false);

    /// <summary>
    /// A selected tab shows no count, and its line isn't even asked.
    /// </summary>
    public void SetNotificationIcon() => bar.SetCount(place, !bar.Tabs[place].IsSelected && line.HasNews() ? 1 : 0);

    private void Select(bool isSelected)
    {
        bar.Tabs[place].IsSelected = isSelected;
        SetNotificationIcon();
    }
}
