/*
 * Joins a freshly loaded home view to the game. The constructor has the view make its panels,
 * subscribes to events and starts a coroutine that builds the panels' controllers stage by stage.
 * Wishes for a panel end in the view's HandlePanelSelected, which only logs a warning if home has
 * no such panel. The controllers are kept by panel id until Dispose ends them.
 */
using Engine;
using Norvo.Core.Util;
using Tqv.Core;
using Tqv.Game.Managers;
using Tqv.GameStates;
using Tqv.UI.Models;
using Tqv.UI.Views;

namespace Tqv.UI.Controllers;

/// <summary>Takes over from the loading screen, brings the panels to life and leads from one to the other.</summary>
public sealed class HomeController : ControllerBase<HomeModel, HomeView>
{
    /// <summary>Seconds before each stage, so that the first frames carry the home panel alone.</summary>
    private static readonly double[] StageWaits = [0, 1.5, 0.5, 0.5];

    private readonly TqvGame game = GameMvt.Instance;
    private readonly Dictionary<PanelId, IDisposable> panels = [];
    private readonly Routine building;

    public HomeController(HomeModel model, HomeView view) : base(model, view)
    {
        // Must come before the coroutine starts, which fetches the views by their ids.
        view.Initialize(HomePanels.All);
        view.HandlePanelSelectionTracker += TrackPanelSelection;
        game.JTrackManager.TrackUIView("homescreen");
        building = game.CoroutineManager.StartCoroutine(BuildPanels());
        game.Forget(SetTabNotifications());
        game.GameEventManager.FireEvent(GameEventManager.LoadingComplete, true);
        // later: PuzzlePackManager introduces its packs on GameEventManager.PackagesSynced
        game.GameEventManager.RegisterEventHandler(GameEventManager.RewardAdEventSuccessId, HandleAdRewardGrant);
        game.GameEventManager.RegisterEventHandler(GameEventManager.FTUEShownEvent, HandleFTUEShown);
        TrackLoadTime();
        // later: FbLoginUtil.DoFbLogin() if GameModeHomeContext.fbLoginReq
    }

    /// <summary>
    /// Throws a KeyNotFoundException until stage 1 has been built, and so does ShowLeaderBoard,
    /// which scrolls through it.
    /// </summary>
    public HomePanelController HomePanelController => (HomePanelController)panels[PanelId.Home];

    public PanelId GetActivePanelIdEnum() => view.GetActivePanelId();

    public string GetActivePanelId() => view.GetActivePanel();

    // later: PuzzlesPanelController shows the calendar, the date or the packs that these three ask for
    public void ShowPuzzles(bool showCalendar) => view.HandlePanelSelected(PanelId.Puzzles);

    public void ShowCalendar(DateTime date) => view.HandlePanelSelected(PanelId.Puzzles);

    public void ShowPuzzlePack(bool showMorePacks, string entryFrom) => view.HandlePanelSelected(PanelId.Puzzles);

    public void HandleShopSelected() => view.HandlePanelSelected(PanelId.Store);

    public void ShowProfile() => view.HandlePanelSelected(PanelId.Profile);

    public void ShowTourney() => view.HandlePanelSelected(PanelId.Tournaments);

    public void ShowHomePanel() => view.HandlePanelSelected(PanelId.Home);

    public void ShowLeaderBoard()
    {
        ShowHomePanel();
        HomePanelController.ScrollToSection(HomePanelModel.HomeSection.LeaderBoard, HomePanelModel.ScrollType.Top);
    }

    /// <summary>
    /// Takes back what the constructor registered; a new handler there needs its counterpart here,
    /// or the event would go on calling a disposed controller.
    /// </summary>
    protected override void Dispose(bool disposing)
    {
        // Comes before the panels go, so that no later stage adds a controller which nobody would
        // dispose.
        building.Stop();
        view.HandlePanelSelectionTracker -= TrackPanelSelection;
        game.GameEventManager.UnRegisterEventHandler(GameEventManager.RewardAdEventSuccessId, HandleAdRewardGrant);
        game.GameEventManager.UnRegisterEventHandler(GameEventManager.FTUEShownEvent, HandleFTUEShown);
        foreach (var panel in panels.Values)
            panel.Dispose();
        base.Dispose(disposing);
    }

    /// <summary>
    /// Runs up to the highest stage in the list. With lines in stages 1 and 3, stage 2 still waits
    /// its 1.5 seconds and builds nothing, and stage 3 follows 0.5 seconds later. A stage above 4
    /// would need another entry in StageWaits, or the index is out of range.
    /// </summary>
    private IEnumerator<Wait?> BuildPanels()
    {
        for (var stage = 1; HomePanels.All.Any(line => line.Stage >= stage); stage++)
        {
            // Stage 1 has a wait of 0 and so is built without a yield.
            if (StageWaits[stage - 1] is > 0 and var seconds)
                yield return Wait.Seconds(seconds);
            foreach (var line in HomePanels.All.Where(line => line.Stage == stage))
                if (line.Controller is { } build)
                    panels[line.Id] = build(view.GetPanel(line.Id), HandleShopSelected);
        }
    }

    private async Task SetTabNotifications()
    {
        // The tabs are asked for news only after this step of loading.
        await game.Await(GameLoadingStep.TutorialBlobLoaded);
        view.SetTabNotifications();
    }

    private void TrackLoadTime()
    {
        var now = TimeUtil.CurrentDateTime();
        // Duration drops the sign, should the clock have been set back meanwhile, and the cast
        // cuts fractions: 3.9 seconds count as 3.
        game.JTrackManager.TrackPerformance(
            game.loadCounterName, "homescreen_load", null, (long)(now - game.loadStart).Duration().TotalSeconds);
        // What is measured from loadStart next begins at home.
        game.loadStart = now;
        game.Forget(game.TrackLoadTime());
    }

    // later: "mini_puzzles" from PuzzlesPanelController, and the taps for PuzzlePackSaleManager
    private void TrackPanelSelection(PanelId previous, PanelId next) => game.JTrackManager.TrackUITap(
        previous.ToString().ToLowerInvariant(), next.ToString().ToLowerInvariant(),
        value: next == PanelId.Store ? game.CoinManager.CoinBalance : 1);

    private void HandleAdRewardGrant(string eventId, object[]? data)
    {
        // Under another screen the coins would fly unseen, so nothing is shown.
        if (!game.GameStateManager.Current<GameStateHome>())
            return;
        // The balance is taken to hold the reward already, so the start is reckoned backwards:
        // with 250 coins and a reward of 20 the header counts from 230 to 250.
        var balance = game.CoinManager.CoinBalance;
        var reward = game.CoinManager.CoinCostOfTransaction(CoinTransaction.CreditMoPubRewardedVideo);
        view.AdRewardGrant(balance - reward, balance);
    }

    /// <summary>
    /// Only a true in first place lifts the bar; null, an empty array or a false lowers it.
    /// </summary>
    private void HandleFTUEShown(string eventId, object[]? data) =>
        view.HighlightPanelTabsOnTutorial(data is [true, ..]);
}
