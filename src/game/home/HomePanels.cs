using Tqv.UI.Controllers;

namespace Tqv.UI.Views;

/// <summary>The panels of home, in the order of their tabs. A new one is a line here.</summary>
public static class HomePanels
{
    public static readonly IReadOnlyList<HomePanelLine> All =
    [
        // later: Profile (stage 3) and Puzzles (2) before it, Tournaments (3) and Store (4) behind it
        new(PanelId.Home, "Home", "icons/home", Stage: 1, static () => new HomePanelView(),
            static (view, openShop) => new HomePanelController(new(), (HomePanelView)view, openShop)),
    ];

    /// <summary>What leads to a panel is offered only if this holds.</summary>
    public static bool Has(PanelId id) => All.Any(line => line.Id == id);
}

/// <param name="Stage">When its controller is built: 1 is at once, the others follow within seconds.</param>
/// <param name="Controller">Gets the view, and the way to the shop.</param>
public sealed record HomePanelLine(
    PanelId Id, string Caption, string Icon, int Stage, Func<PanelViewBase> View,
    Func<PanelViewBase, Action, IDisposable>? Controller = null)
{
    /// <summary>Whether its tab calls for the player while he is on another.</summary>
    public Func<bool> HasNews { get; init; } = static () => false;
}
