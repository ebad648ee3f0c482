/*
 * Connects the game's managers with the home panel's view. The constructor subscribes to both and
 * starts a wait for each loading step that is still open. A visit, news from the managers and a
 * new date lead to Fill, which sets the header, takes the order from HomeSections, creates section
 * controllers as they are needed and has the view stack the sections. HandleSecond moves the
 * countdown and compares shownDate with today to notice a new day.
 */
using System.Globalization;
using Engine;
using Tqv.Core;
using Tqv.Game.Core.IO;
using Tqv.Game.Managers;
using Tqv.GameStates;
using Tqv.UI.Models;
using Tqv.UI.Views;
using Tqv.Utility;
using static Tqv.UI.Models.HomePanelModel;

namespace Tqv.UI.Controllers;

/// <summary>Keeps the home panel true: on each visit, when news of the player comes, and when the day changes.
/// </summary>
public sealed class HomePanelController : ControllerBase<HomePanelModel, HomePanelView>
{
    private const double ScrollSeconds = 1;

    /// <summary>Each brings something that the panel shows, whether it succeeds or not.</summary>
    private static readonly GameLoadingStep[] Steps =
    [
        GameLoadingStep.FetchOptimizations, GameLoadingStep.PuzzleSyncCompleted, GameLoadingStep.TutorialBlobLoaded,
        GameLoadingStep.UserDataSyncCompleted, GameLoadingStep.CoinBalanceSynced, GameLoadingStep.StreakBlobLoaded,
    ];

    private readonly TqvGame game = GameMvt.Instance;
    /// <summary>
    /// By section name. Fill adds a controller when its section first shows and keeps it while the
    /// section is hidden; Dispose ends them.
    /// </summary>
    private readonly Dictionary<string, IHomeSectionController> sections = [];
    private readonly Action handleShop;
    /// <summary>
    /// Set on construction and on each visit, but not by Refresh. A refresh just after midnight
    /// therefore doesn't hide the new day from HandleSecond.
    /// </summary>
    private DateTime shownDate;

    public HomePanelController(HomePanelModel model, HomePanelView view, Action handleShop) : base(model, view)
    {
        this.handleShop = handleShop;
        shownDate = game.Today;
        view.OnEnterView += HandleViewEntered;
        view.SecondPassed += HandleSecond;
        view.EnterPressed += HandleEnter;
        view.CoinPressed += HandleCoinPressed;
        view.ProfilePressed += HandleProfilePressed;
        game.GameEventManager.RegisterEventHandler(GameEventManager.CoinBalanceUpdatedEvent, HandleCoinBalance);
        game.PuzzleManager.PuzzleSyncManager.Synced += Refresh;
        game.CoinManager.CoinTransactionPosted += HandleTransaction;
        game.StreakManager.Changed += Refresh;
        game.UserDataSyncManager.userDataSyncCompleted += Refresh;
        // Steps that are already completed need no wait, as the first visit finds their results.
        foreach (var step in Steps.Select(game.GameLoadingManager.GetTask).Where(static step => !step.IsCompleted))
            game.Forget(RefreshAfter(step));
        game.CoroutineManager.StartCoroutine(RewardPopupController.LaunchPopup());
        // later: QuestsManager.Acquire, the trophy of SocialSolverTrophy, and the report whether
        // PushNotificationPromptManager.HasUserEnabledNotifications
    }

    /// <summary>Null until the panel was first entered.</summary>
    public TodaysPuzzleController? TodaysPuzzleController =>
        sections.GetValueOrDefault(HomeSections.TodaysPuzzle) as TodaysPuzzleController;

    private DailyPuzzleAgent Daily => game.PuzzleManager.DailyPuzzleAgent;

    public void HandleViewEntered(bool isOpenedAfterApplicationPause)
    {
        // Comes first, because RevealStreak compares this date with the stored one, and
        // HandleSecond would otherwise start a visit again every second after the day has changed.
        shownDate = game.Today;
        // Not awaited, so Fill shows the streak as it is known now. A later change comes in
        // through Changed.
        game.Forget(game.StreakManager.CheckStreak());
        // Must precede RevealStreak, which looks at the topmost section and scrolls by its height.
        Fill();
        if (IsTodaysSetFinished(game))
            RevealStreak();
        // later: GiftingManager.CheckUpdatesOnGiftingInbox(), HomeScreenTutorialController with its coach marks
        game.JTrackManager.TrackUIView("homescreen");
    }

    /// <summary>
    /// For a section that isn't shown the distance comes out as zero or less, and ScrollBy then
    /// goes to the top of the page.
    /// </summary>
    public void ScrollToSection(HomeSection section, ScrollType scrollType) =>
        view.ScrollBy(view.GetScrollToSectionHeight(section, scrollType), ScrollSeconds);

    protected override void Dispose(bool disposing)
    {
        // Undoes the subscriptions of the constructor, so that the game's managers neither hold
        // nor call a panel that is gone. A new subscription there needs its counterpart here.
        view.OnEnterView -= HandleViewEntered;
        view.SecondPassed -= HandleSecond;
        view.EnterPressed -= HandleEnter;
        view.CoinPressed -= HandleCoinPressed;
        view.ProfilePressed -= HandleProfilePressed;
        game.GameEventManager.UnRegisterEventHandler(GameEventManager.CoinBalanceUpdatedEvent, HandleCoinBalance);
        game.PuzzleManager.PuzzleSyncManager.Synced -= Refresh;
        game.CoinManager.CoinTransactionPosted -= HandleTransaction;
        game.StreakManager.Changed -= Refresh;
        game.UserDataSyncManager.userDataSyncCompleted -= Refresh;
        foreach (var section in sections.Values)
            section.Dispose();
        base.Dispose(disposing);
    }

    private async Task RefreshAfter(Task<bool> step)
    {
        await game.Await(step);
        Refresh();
    }

    /// <summary>Out of sight it waits for the next visit.</summary>
    private void Refresh()
    {
        // The check on disposed matters for RefreshAfter, whose wait can end after the panel was
        // disposed.
        if (!disposed && view.IsVisible)
            Fill();
    }

    private void Fill()
    {
        FillHeader();
        // Asked once, so that the order of the sections and the cheering in the foot agree.
        var isFinished = IsTodaysSetFinished(game);
        var shown = new List<Node>();
        foreach (var name in HomeSections.Order(game.HomePanelCardsManager.CardOrder, isFinished))
        {
            // Order returns only names taken from All, so Single finds its line as long as the
            // names there are unique.
            var line = HomeSections.All.Single(line => line.Name == name);
            // A line without a controller is a section still to come. GetSection calls View
            // without a null check, so a line that sets Controller must set View as well.
            if (line.Controller is null || !line.MayShow(game))
                continue;
            shown.Add(view.GetSection(line));
            if (!sections.TryGetValue(name, out var section))
                sections[name] = section = line.Controller(shown[^1]);
            // Must come before ShowSections, which stacks the sections by the height they have at
            // that moment.
            section.RefreshView();
        }
        view.ShowSections(shown);
        view.Foot.IsCheering = isFinished;
        view.Foot.TimeToNextPuzzles = Daily.TimeRemainingUntilNextPuzzle;
    }

    private void FillHeader()
    {
        // later: ProfileManager.CurrentUserProfile has the name and a picture
        view.Header.SetPlayerData(game.PlayerName, $"Level: {Math.Max(1, PlayerProgression.Level)} |");
        var streak = game.StreakManager.Count;
        view.Header.SetStreakData(streak > 1 ? $"Streak {streak} days" : $"Streak {streak} day");
        view.UpdateCoins(game.CoinManager.CoinBalance);
    }

    /// <summary>Slowly on the first visit of a day, after that at once.</summary>
    private void RevealStreak()
    {
        // The invariant culture keeps the stored text comparable if the language changes between
        // two visits.
        var today = shownDate.ToString(CultureInfo.InvariantCulture);
        var isFirst = KeyValueStore.GetString(MidiHelper.StreakInfoAnimationDate) != today;
        // The card order can put another section on top, and then nothing scrolls. A duration of 0
        // makes the view jump at once, without its delay.
        if (view.ShownSections.FirstOrDefault() == HomeSections.StreakInfo)
            view.ScrollStreakInfoAnimation(isFirst ? ScrollSeconds : 0);
        // Stored even if nothing scrolled, so later visits on this day don't count as the first.
        KeyValueStore.SetString(MidiHelper.StreakInfoAnimationDate, today);
    }

    /// <summary>A window may stay open for weeks: a new day is greeted as after a pause, but not beneath a pop-up.
    /// </summary>
    private void HandleSecond()
    {
        // Leaves shownDate as it is, so a day that changes meanwhile is noticed in the first
        // second after home is the current state again.
        if (!game.GameStateManager.Current<GameStateHome>())
            return;
        game.JTrackManager.AccumulateHomeScreenTimeForSession(1);
        view.Foot.TimeToNextPuzzles = Daily.TimeRemainingUntilNextPuzzle;
        if (shownDate == game.Today)
            return;
        // Brings shownDate up to date, so this runs once for each change of day.
        HandleViewEntered(isOpenedAfterApplicationPause: true);
        RewardPopupController.ShowPopups();
    }

    /// <summary>
    /// Does nothing until Fill has created the controller of today's puzzle.
    /// </summary>
    private void HandleEnter() => TodaysPuzzleController?.PlayNext();

    private void HandleCoinPressed()
    {
        game.JTrackManager.TrackUITap("homescreen", "coins", value: game.CoinManager.CoinBalance);
        handleShop();
    }

    private void HandleProfilePressed() => game.GameStateManager.GetGameMode<GameStateHome>()?.ShowProfilePanel();

    private void HandleTransaction(object? sender, CoinTransactionEventArgs args) =>
        view.UpdateCoins(game.CoinManager.CoinBalance);

    private void HandleCoinBalance(string eventId, object[]? data)
    {
        // Takes the balance from the event itself. Data that is null, empty or doesn't start with
        // an int leaves the coins as they are.
        if (data is [int balance, ..])
            view.UpdateCoins(balance);
    }
}
