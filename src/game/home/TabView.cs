/*
 * Builds one Tab for each panel line over a single BottomTabs bar, and turns the bar's change of
 * place into a PanelId for those who listen to OnPanelSelected. The methods go the other way: they
 * find a tab by its PanelId and do nothing for a panel without one.
 */
using Engine;
using Norvo.UI.Widgets;

namespace Tqv.UI.Views;

/// <summary>The bar at the lower edge of the window, with a tab for each panel.</summary>
public sealed class TabView : Node
{
    private readonly Tab[] tabs;

    public TabView(IReadOnlyList<HomePanelLine> panels)
    {
        Anchor = new(0.5f, 0);
        SizeDelta = new(Canvas.UprightPage.X, BottomTabs.Height);
        var bar = new BottomTabs([.. panels.Select(static line => (line.Caption, line.Icon))]) { Margins = default };
        // A tab's index equals its place in the bar. The Changed handler below relies on that to
        // find the PanelId.
        tabs = [.. panels.Select((line, place) => new Tab(bar, place, line))];
        bar.Changed += place => OnPanelSelected?.Invoke(tabs[place].PanelId);
        Add(bar);
    }

    public event Action<PanelId>? OnPanelSelected;

    public Tab? GetTab(PanelId panelId) => Array.Find(tabs, tab => tab.PanelId == panelId);

    public void SetTabAsSelected(PanelId panelId) => GetTab(panelId)?.SetSelected();

    public void SetTabAsUnSelected(PanelId panelId) => GetTab(panelId)?.SetUnSelected();

    public void SetTabNotifications() => Array.ForEach(tabs, static tab => tab.SetNotificationIcon());
}
