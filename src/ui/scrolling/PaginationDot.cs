/*
 * Switches two optional nodes so that at most the one asked for is active; ScrollSnapBase sets the
 * current page's dot active and the others inactive.
 */
using Engine;

namespace Norvo.GameEngine.UI.Components;

/// <summary>Stands for one page under a carousel.</summary>
public sealed class PaginationDot : Component
{
    public Node? activeState { get; set; }

    public Node? inActiveState { get; set; }

    /// <summary>Shows neither state.</summary>
    public void Initialize() => Show(null);

    public void SetActive() => Show(activeState);

    public void SetInActive() => Show(inActiveState);

    private void Show(Node? shown)
    {
        // Null equals no node that is set, so it turns both off.
        activeState?.Active = activeState == shown;
        inActiveState?.Active = inActiveState == shown;
    }
}
