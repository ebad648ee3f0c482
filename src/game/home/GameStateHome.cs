using Tqv.Core;
using Tqv.UI.Controllers;
using Tqv.UI.Views;

namespace Tqv.GameStates;

/// <summary>Home. It stays open beneath every other screen; what is asked of it before it is built comes to nothing.
/// </summary>
public sealed class GameStateHome : GameStateBase<GameModeHomeContext>
{
    private readonly TqvGame game = GameMvt.Instance;
    private HomeView? view;

    public HomeController? ViewController { get; private set; }

    public override void OnAdd() => CreateView<HomeView>(loaded =>
    {
        // later: ComplianceManager.PlatformAgeApiCheckAndComplete()
        ViewController = new(new(), loaded);
        view = loaded;
        // The loading screen fades out over it; if both faded, bare paper would shine through.
        view.animateOpen = false;
        game.GameStateManager.CoverChanged += RestWhileCovered;
        game.GameStateManager.DeactivateSpecificGameMode<GameStateLoading>();
        return ViewController;
    });

    public override void OnActivate(Action? activated)
    {
        RestWhileCovered();
        base.OnActivate(activated);
        RewardPopupController.ShowPopups();
    }

    public override void OnRemove()
    {
        game.GameStateManager.CoverChanged -= RestWhileCovered;
        base.OnRemove();
    }

    /// <summary>The window is in sight again.</summary>
    public void OnResume()
    {
        if (view?.GetPanel(PanelId.Home) is HomePanelView { IsVisible: true } panel)
            panel.OnResume();
    }

    public string GetActivePanelId() => ViewController?.GetActivePanelId() ?? "home";

    public void ShowPuzzlesPanel(bool showCalendar) => ViewController?.ShowPuzzles(showCalendar);

    public void ShowCalendar(DateTime date) => ViewController?.ShowCalendar(date);

    public void ShowPuzzlePack(bool showMorePacks, string entryFrom) =>
        ViewController?.ShowPuzzlePack(showMorePacks, entryFrom);

    public void ShowProfilePanel() => ViewController?.ShowProfile();

    public void ShowTourneyPanel() => ViewController?.ShowTourney();

    public void ShowLeaderBoard() => ViewController?.ShowLeaderBoard();

    public void ShowHomePanel() => ViewController?.ShowHomePanel();

    /// <summary>Lets coins that the player was given fly into the header.</summary>
    public void ShowRewardGrant(int startAmount, int finalAmount) => view?.AdRewardGrant(startAmount, finalAmount);

    private void RestWhileCovered() => view?.IsCovered = game.GameStateManager.IsCovered(this);
}

public sealed class GameModeHomeContext : GameModeContextBase
{
    /// <summary>The account has a social sign-in that this device has to ask for.</summary>
    public bool fbLoginReq;
}
