using Engine;

namespace Norvo.GameEngine.UI;

/// <summary>The tabs of one bar. Also a disabled one keeps its place.</summary>
public class JTabGroup : Component
{
    private readonly List<JTab> tabs = [];

    internal IReadOnlyList<JTab> Tabs => tabs;

    public void RegisterTab(JTab tab)
    {
        if (!tabs.Contains(tab))
            tabs.Add(tab);
    }

    public void UnregisterTab(JTab tab) => tabs.Remove(tab);

    /// <summary>Deselects all others.</summary>
    public void NotifyTabOn(JTab tab)
    {
        if (!tabs.Contains(tab))
            throw new ArgumentException($"Tab {tab} is not part of TabGroup {this}");
        foreach (var other in SelectedTabs().ToArray())
            if (other != tab)
                other.IsSelected = false;
    }

    public IEnumerable<JTab> SelectedTabs() => tabs.Where(tab => tab.IsSelected);

    public bool AnyTabsSelected() => SelectedTabs().Any();

    /// <summary>The place of the selected tab in the bar, or -1.</summary>
    public int GetActiveTabIndex() => tabs.FindIndex(tab => tab.IsSelected);
}
