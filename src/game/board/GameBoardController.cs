using Engine;
using Tqv.Core;
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers;
using Tqv.GameStates;
using Tqv.UI.Models;
using Tqv.UI.Views;
using static Tqv.Core.PuzzleManager;

namespace Tqv.UI.Controllers;

/// <summary>One puzzle on the board, from its opening to its leaving. This file has the opening, the start of play and
/// the timer.</summary>
public sealed partial class GameBoardController : ControllerBase<GameBoardModel, GameBoardView>, ISolverScreen
{
    private const string FirstDailyPuzzleKey = "trakcer_first_daily_puzzle_view";
    private const double SecondsBeforePlay = 0.5;

    private readonly TqvGame game = GameMvt.Instance;
    private readonly GameModeBoardContext context;
    private readonly ShowPuzzleGridType gridType;
    private readonly SolverPuzzleController puzzleController;
    private readonly BoardLink link;

    /// <summary>As stored: minis and midis lie centuries back.</summary>
    private readonly DateTime puzzleDate;

    /// <summary>The puzzle had been saved before this board opened.</summary>
    private readonly bool wasSaved;

    /// <summary>What this board has started on the game's host, which outlives it.</summary>
    private readonly List<Routine> routines = [];

    /// <summary>Becomes <see cref="ShowPuzzleOrigin.replay"/> when the puzzle is played again.</summary>
    private ShowPuzzleOrigin origin;

    private bool gameboardLoaded;
    private int gridViewCount = 1;
    private int animationCount;

    public GameBoardController(GameBoardModel model, GameBoardView view, GameModeBoardContext context)
        : base(model, view)
    {
        this.context = context;
        (origin, gridType) = (context.showPuzzleOrigin, context.showPuzzleGridType);
        // First of all: if it can't be read, nothing has to be taken back.
        var puzzle = Database.PuzzleDatabase.LoadPuzzle(context.puzzleID, out var state, out var history);
        puzzleDate = puzzle.Description.Published.GetValueOrDefault();
        wasSaved = history.IsDateSet(PuzzleHistoryEvent.Saved);
        puzzleController = new(this, game.User.Settings, origin, gridType, () => game.Today, Track)
        {
            puzzleID = context.puzzleID,
        };
        puzzleController.Initialize(puzzle, state);
        link = new(view, puzzleController);
        SeeWrongHint = new(puzzleController);
        LetterBlastHint = new(puzzleController);
        RevealWordHint = new(puzzleController);
        try
        {
            Open();
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>Letters are on their way: the board takes no input, and the timer stands still.</summary>
    public static bool AnimationPlaying { get; private set; }

    /// <summary>Coins are flying to the counter: the board can't be left.</summary>
    public static bool CoinAnimPlaying { get; set; }

    public SolverPuzzleController PuzzleController => puzzleController;

    public bool SeeWrong => SeeWrongHint.SeeWrong;

    public bool GridVisible => !view.IsListShown;

    public bool IsDailyPuzzle => origin != ShowPuzzleOrigin.starter;

    /// <summary>What the game server calls the puzzle.</summary>
    public string BackendPuzzleIdentifer => IsDailyPuzzle ? PuzzleId.Of(puzzleDate) : PuzzleId.Starter;

    private Puzzle Puzzle => puzzleController.Puzzle;

    private LocalDatabaseManger Database => game.LocalDatabaseManger;

    private bool IsEvent => origin is ShowPuzzleOrigin.advent_event or ShowPuzzleOrigin.collection_event;

    /// <summary>What the time on the clock is worth.</summary>
    private int Stars => PlayerStatsManager.GetStarCount(puzzleController.TimerElapsed, gridType);

    // later: AdManager's "BannerLoaded"
    private (string Id, EventManager.EventHandler Handler)[] BusHandlers =>
    [
        (GameEventManager.PuzzleBoardLoadedEvent, OnGameBoardLoadedEvent),
        (GameEventManager.AndroidNativeBackButtonPress, HanldeNativeBackButtonPressOnAndroid),
        (GameEventManager.CoinBalanceUpdatedEvent, OnCoinBalanceUpdated),
        (GameEventManager.RewardAdEventId, UseW2EPowerup),
    ];

    public void StartGame(bool setPaymentDone, bool triggerLetterBlast, bool triggerRevealWord)
    {
        if (setPaymentDone)
            Database.TryWrite(database => PuzzlePayment.Settle(database, puzzleController));
        Start(StartPlay(triggerLetterBlast, triggerRevealWord));
    }

    public void StopTimer() => view.StopTimer();

    protected override void Dispose(bool disposing)
    {
        if (disposed)
            return;
        base.Dispose(disposing);
        SaveChanges();
        foreach (var routine in routines)
            routine.Stop();
        foreach (var (id, handler) in BusHandlers)
            game.GameEventManager.UnRegisterEventHandler(id, handler);
        ReleasePowerUps();
        link.Dispose();
        view.OnClose();
        AnimationPlaying = CoinAnimPlaying = false;
    }

    private void Open()
    {
        Track.AccumulatePuzzlesOpenedForSession();
        Database.TryWrite(database => database.SpareCopy?.Include(Puzzle.Description.URN_Digest));
        foreach (var (id, handler) in BusHandlers)
            game.GameEventManager.RegisterEventHandler(id, handler);
        AnimationPlaying = CoinAnimPlaying = false;
        game.ViewManager.SetScreenBlockOverlay(false, 0);
        // later: AdManager, whether this board shows a banner; StarterPuzzleTutorialGameBoardController

        view.SetUpUserSettings(game.User.Settings);
        view.Initialize(gridType);
        view.ShowDoors(shop: false, video: false); // later: GameStateShop, AdManager
        view.IsTimerHeld = () => AnimationPlaying || game.GameStateManager.IsPopUpActive();
        view.BackButtonPressed += HandleBackButtonPressed;
        view.CoinPressed += HandleShopButtonPressed;
        view.ApplicationPause += OnApplicationPause;
        view.IncreaseTimer += HandleTimerTick;
        link.Starting += BeforeInput;
        link.Done += AfterInput;
        puzzleController.AppearanceChanged += (_, _) => hasUnsavedChange = true;
        puzzleController.PuzzleAction += (_, _) => SavePuzzleLocal();
        puzzleController.CorrectnessChanged += HandlePuzzleCorrectnessChanged;
        puzzleController.gridCellCompleted += GridCellCompleted;
        ConnectPowerUps();
        // later: CollectionEventCollector

        if (!wasSaved)
            SavePuzzleToRnx();
        view.DrawPuzzle(puzzleController);
        if (gridType == ShowPuzzleGridType.regular && IsDailyPuzzle && !IsEvent)
            TrackFirstDailyPuzzleShown();
        Start(ShowPrePlay());
    }

    /// <summary>Runs a step function that ends with this board.</summary>
    private void Start(IEnumerator<Wait?> steps)
    {
        if (!disposed)
            routines.Add(game.CoroutineManager.StartCoroutine(steps));
    }

    // later: the pop-ups of ThemedEvent and CollectionEvent; the starter puzzle has none
    private IEnumerator<Wait?> ShowPrePlay()
    {
        yield return Wait.Until(() => !game.GameStateManager.IsPopUpActive());
        GameStateManager.ShowPuzzlePrePlay(new()
        {
            puzzleController = puzzleController, puzzleOrigin = origin, paymentDue = context.paymentDue,
            entryFrom = context.entryFrom, isResume = wasSaved || puzzleController.TimerElapsed > 0,
        });
    }

    private IEnumerator<Wait?> StartPlay(bool triggerLetterBlast, bool triggerRevealWord)
    {
        yield return Wait.Until(() => gameboardLoaded);
        // A game that was killed at its last letter has left a grid to which nobody can add anything.
        if (!puzzleController.Completed && new CorrectnessEventArgs(Puzzle) is { FullyFilledCorrectly: true } solved)
        {
            HandlePuzzleCorrectnessChanged(this, solved);
            yield break;
        }
        foreach (var wait in UseChosenPowerUps(triggerLetterBlast, triggerRevealWord))
            yield return wait;
        StartTimer();
        TrackStart();
    }

    private void StartTimer()
    {
        view.canStartTimer = !puzzleController.Completed;
        view.StartTimer();
    }

    private void HandleTimerTick()
    {
        puzzleController.TimerTick();
        view.SetTime(puzzleController.TimerElapsed);
        SaveChanges();
        Track.AccumulateGameBoardTimeForSession(1, !GridVisible);
        CountIdleSecond();
    }

    private void OnGameBoardLoadedEvent(string eventId, object[]? data)
    {
        gameboardLoaded = true;
        view.SetOverlay(false);
    }

    private void OnApplicationPause(bool paused)
    {
        if (disposed)
            return;
        if (paused)
        {
            SavePuzzle();
            game.FrenzyModeManager.SaveFrenzyDataToBlob();
        }
        TrackLeave("leave_app");
    }

    /// <summary>Plays any animation during which the board takes no input. Whatever happens, its completion action
    /// runs once and the board takes input again.</summary>
    /// <param name="landed">Follows the completion action.</param>
    private void PlayAnimation(CellAnimationEventArgs animation, bool isFirstUse = false, Action? landed = null)
    {
        // Counted, because the letters of one may set off the next before it has ended.
        animationCount++;
        link.IsHeld = AnimationPlaying = true;
        link.Animate(animation, Land, Release, isFirstUse);

        void Land()
        {
            if (disposed)
                return;
            animation.AnimationCompletedHandler?.Invoke();
            landed?.Invoke();
        }

        void Release()
        {
            if (--animationCount == 0 && !disposed)
                link.IsHeld = AnimationPlaying = false;
        }
    }
}
