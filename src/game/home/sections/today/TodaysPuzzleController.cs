/*
 * Joins the home screen's card for today's puzzles to the game: stored progress and streak data go
 * to the view, and the view's clicks become opened puzzles and tracking calls. The constructor
 * attaches the handlers and starts Load, which waits a limited time for synced data, clears
 * isLoading and refreshes. An earlier RefreshView sets only the day and the layout. Play clicks
 * pass through Play, which checks that home is the current state, to the static
 * HandlePlayButtonClicked, which can also be called without a card. Dispose detaches the handlers
 * again.
 */
using System.Globalization;
using Norvo.Core.Tasks;
using Tqv.Core;
using Tqv.Game.Core.IO;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers;
using Tqv.GameStates;
using Tqv.UI.Models;
using Tqv.UI.Views;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;

namespace Tqv.UI.Controllers;

/// <summary>Fills today's card from the device's store, and opens its puzzles.</summary>
public sealed class TodaysPuzzleController : IHomeSectionController
{
    /// <summary>Longer nobody waits for what the player did on another device.</summary>
    private static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(3);

    /// <summary>
    /// Load waits for these together but gives up after LongestWait, so code that runs after it
    /// can't assume that they have completed.
    /// </summary>
    private static readonly GameLoadingStep[] Steps =
    [
        GameLoadingStep.PuzzleSyncCompleted, GameLoadingStep.TutorialBlobLoaded, GameLoadingStep.UserDataSyncCompleted,
    ];

    private readonly TqvGame game = GameMvt.Instance;
    private readonly TodaysPuzzleView view;
    /// <summary>
    /// While this is true, RefreshView skips PopulateView, so an early refresh neither reads the
    /// store nor sends view tracking. Load clears it, and nothing sets it again.
    /// </summary>
    private bool isLoading = true;

    public TodaysPuzzleController(TodaysPuzzleView view)
    {
        this.view = view;
        view.OnPlayButtonClicked += Play;
        view.OnInfoButtonClicked += StreakSectionController.HandleInfoButtonClicked;
        view.OnLockClicked += HandleLockedOverlayClicked;
        view.OnStreakLockClicked += HandleOnOverlayClicked;
        game.GameEventManager.RegisterEventHandler(GameEventManager.TourneyRankUpdate, SetTourneyInfo);
        game.Forget(Load());
    }

    private static string StreakMode => GameMvt.Instance.MidiHelper.StreakCoins ? "coin_streak" : "puzzle_streak";

    /// <summary>Opens today's puzzle of this size, wherever the player asked for it.</summary>
    public static void HandlePlayButtonClicked(ShowPuzzleGridType gridType)
    {
        var game = GameMvt.Instance;
        var date = new DailyDate(game.Today, gridType);
        // The regular puzzle sends no tap from here, and the mini sends null as its detail. The
        // tracked name contains the enum member's own name, as in "todays_midi_puzzle", so
        // renaming a member would change the tracking.
        if (gridType != ShowPuzzleGridType.regular)
            game.JTrackManager.TrackUITap(
                "homescreen", $"todays_{gridType}_puzzle",
                gridType == ShowPuzzleGridType.midi ? "midis_unlocked_" + StreakMode : null,
                TimeUtils.DateString(date.Stored));
        game.DailyPuzzleOpener.Open(date, ShowPuzzleOrigin.today, "home_page");
    }

    public void RefreshView()
    {
        var today = game.Today;
        view.Initialize(today.DayOfWeek, DailyPuzzleAgent.FormatDate(today));
        // Comes before the check of isLoading, so the card has the right height while its data is
        // still awaited. A finished set hides the streak part.
        view.HideStreakDetails(HomePanelModel.IsTodaysSetFinished(game));
        if (!isLoading)
            PopulateView();
    }

    public void PlayNext() => view.PlayNext();

    public void HighlightTodayPuzzleCard(bool state) => view.HighlightCard(state);

    /// <summary>
    /// The game's event manager would otherwise keep this controller and go on calling it. Removal
    /// works because two delegates for the same method and target compare equal; a lambda written
    /// anew here would not match.
    /// </summary>
    public void Dispose()
    {
        view.OnPlayButtonClicked -= Play;
        view.OnInfoButtonClicked -= StreakSectionController.HandleInfoButtonClicked;
        view.OnLockClicked -= HandleLockedOverlayClicked;
        view.OnStreakLockClicked -= HandleOnOverlayClicked;
        game.GameEventManager.UnRegisterEventHandler(GameEventManager.TourneyRankUpdate, SetTourneyInfo);
    }

    /// <summary>
    /// A missing record stays null instead of becoming 0 percent, so the view can tell it from a
    /// puzzle that has merely not been started.
    /// </summary>
    private static PuzzleProgress? ProgressOf(PuzzleRecord? record) =>
        record is null ? null : new(record.CompletionPercent, record.IsCompleted);

    private async Task Load()
    {
        var loading = game.GameLoadingManager;
        // Who is home before his session has waited long enough already.
        var news = loading.GetTask(GameLoadingStep.AcquiredRnxSession).IsCompleted
            ? Task.WhenAll(Steps.Select(loading.GetTask))
            : Task.CompletedTask;
        // With a session this ends when the steps are done or after three seconds, whichever is
        // first; without one, news is already complete and there is no wait. Task.WhenAny
        // completes normally even if the task it returns has failed, so a failed step doesn't keep
        // the card empty.
        await game.Await(Task.WhenAny(news, TaskUtil.Delay(LongestWait)));
        // Has to come before RefreshView, which would otherwise leave out the puzzles and the
        // streak.
        isLoading = false;
        RefreshView();
        game.GameEventManager.FireEvent(GameEventManager.TodayPuzzleCardLoadEvent, true);
        game.DailyPuzzleOpener.OpenAskedFor();
    }

    /// <summary>
    /// Runs on each refresh once loading is over, so the view tracking below is sent again each
    /// time.
    /// </summary>
    private void PopulateView()
    {
        game.ExploreCardsManager.LoadPuzzles();
        var store = game.LocalDatabaseManger.PuzzleDatabase;
        var regular = store.GetTodayPuzzleRecord();
        view.UpdatePlayButtonAndIcon(
            ProgressOf(regular), ProgressOf(store.GetTodayMiniPuzzleRecord()),
            ProgressOf(store.GetTodayMidiPuzzleRecord()), game.MidiHelper.IsMidiTodayPuzzleLocked());
        InitializeStreakInfo();
        var track = game.JTrackManager;
        // The invariant culture matters for the date: "/" in a format string stands for the
        // culture's own separator, which could otherwise turn into a dot or a dash.
        track.TrackUIView(
            "homescreen", "todays_puzzle",
            $"{game.StreakManager.GetCurrentGatingType().ToString().ToLowerInvariant()}_{StreakMode}",
            game.Today.ToString("MM/dd/yyyy", CultureInfo.InvariantCulture));
        track.TrackUIView(
            "homescreen", "todays_puzzle", DailyPuzzleAgent.GetPuzzlePersistenceName(game.Today.DayOfWeek),
            TimeUtils.DateString(game.Today));
    }

    private void InitializeStreakInfo()
    {
        // Without a week the streak card keeps what it showed before, and no streak tracking is
        // sent. The streak blob read below is taken to exist whenever a week does.
        if (game.StreakManager.Week is not { } week)
            return;
        view.InitializeStreakInfo(week);
        var streak = game.StreakManager.GetStreakBlob()!;
        game.JTrackManager.TrackUIView(
            "streak", "todays_puzzle", $"{streak.DaysTillGiftReady()}", $"{streak.Streak}",
            week.SolvedToday.Regular ? 1 : 0);
        game.JTrackManager.TrackUIView("homescreen", "streak_clicks", value: week.SolvedToday.Count);
    }

    /// <summary>While a board fades in, home can still be hit.</summary>
    private void Play(ShowPuzzleGridType gridType)
    {
        if (game.GameStateManager.Current<GameStateHome>())
            HandlePlayButtonClicked(gridType);
    }

    private void HandleOnOverlayClicked()
    {
        // Whoever has had the streak introduction goes straight to the regular puzzle; others get
        // it first. The callback goes through Play as well, so the puzzle opens only if home is
        // the current state when it runs.
        if (game.StreakManager.IsFTUEShowed())
            Play(ShowPuzzleGridType.regular);
        else
            GameStateManager.StateStreakInfoFTUE(() => Play(ShowPuzzleGridType.regular));
    }

    /// <summary>
    /// A tap on the locked midi opens nothing and is only tracked, for example as
    /// "midis_locked_coin_streak".
    /// </summary>
    private void HandleLockedOverlayClicked() => game.JTrackManager.TrackUITap(
        "homescreen", "todays_midi_puzzle", "midis_locked_" + StreakMode, TimeUtils.DateString(game.Today));

    private void SetTourneyInfo(string eventId, object[]? data)
    {
        // The pattern ignores null, an empty array and a first element that isn't an int, so the
        // rank shown before stays.
        if (data is [int rank, ..])
            view.SetTourneyRankInfo(rank);
    }
}
