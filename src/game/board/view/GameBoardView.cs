using System.Diagnostics;
using System.Numerics;
using Engine;
using Norvo.UI;
using Norvo.UI.Widgets;
using SkiaSharp;
using Tqv.Core;
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers;
using static Tqv.Core.PuzzleManager;

namespace Tqv.UI.Views;

/// <summary>The screen on which a crossword is solved, in a window of any shape. It applies no rule of play: it raises
/// events, and shows what it is told.</summary>
public sealed partial class GameBoardView : DialogViewBase
{
    private const float ListGap = 20;

    private static readonly SKColor VeilColor = Colors.Night.WithAlpha(191);

    /// <summary>Covers the window in the units of <see cref="BoardLayout"/>. The canvas keeps its own, so that screens
    /// above and below the board stay upright in a wide window.</summary>
    private readonly Node screen = new() { Anchor = Vector2.UnitY };

    private readonly TopBar topBar;
    private readonly PowerUpBar tabs;
    private readonly ClueBar clueBar;
    private readonly ListView listView = new() { Active = false };
    private readonly ListViewTablets acrossList = new(isAcross: true);
    private readonly ListViewTablets downList = new(isAcross: false);
    private readonly Surface overlay = new()
    {
        Margins = default, Color = VeilColor, BlocksPointer = true, Active = false,
    };
    private readonly BoardTimer timer;
    private BoardLayout layout = BoardLayout.For(Canvas.UprightPage);
    private ShowPuzzleGridType gridType;
    private PuzzleController? puzzle;
    private Routine? building;

    /// <summary>Play has begun, so <see cref="StartTimer"/> does what it says.</summary>
    public bool canStartTimer;

    public GameBoardView()
    {
        topBar = new(BackButton, Store);
        tabs = new(HintPressed, Store, () => Raise(OnAdButtonPressed));
        clueBar = new(LeftArrow, RightArrow, direction => ClueChange((int)direction));
        powerupSelection = new(PlayPressed);
        Node[] parts =
        [
            topBar, tabs, .. Lists, clueBar, Keyboard, solvedVeil, Grid, flyLetterParent, overlay, powerupSelection,
        ];
        foreach (var part in parts)
            screen.Add(part);
        Add(screen);
        BlocksPointer = true;

        Keyboard.KeyPressed += letter => LetterInput?.Invoke(letter);
        Keyboard.DeleteButtonPressed += () => Raise(DeleteInput);
        Keyboard.ViewToggled += () => Raise(ViewChanged);
        Keyboard.NextPressed += RightArrow;
        Grid.SelectionChanged += (row, column) => CellSelectionChanged?.Invoke(row, column);
        foreach (var list in Lists)
            list.SelectionChanged += (clue, cell) => CellSelectionChangedList?.Invoke(clue, cell);

        Find<KeyScope>()!.RefusesText = true;
        Attach(new BoardKeys(this));
        Attach(new WindowWatcher(Arrange));
        timer = Attach(new BoardTimer(
            () => IsTimerHeld(), () => Raise(IncreaseTimer), pause => Raise(ApplicationPause, pause)));
    }

    public event Action? BackButtonPressed;

    public event Action? CoinPressed;

    public event Action? OnAdButtonPressed;

    public event Action? LeftNavPressed;

    public event Action? RightNavPressed;

    public event Action<GridDirection>? CluePressed;

    public event Action<string>? LetterInput;

    /// <summary>Backspace.</summary>
    public event Action? DeleteInput;

    /// <summary>The Delete key, which empties a square and stays on it.</summary>
    public event Action? ClearInput;

    /// <summary>An arrow, Home or End, and whether the key is being held.</summary>
    public event Action<CursorMove, bool>? CursorMoved;

    /// <summary>A square was pressed: its row and its column.</summary>
    public event Action<int, int>? CellSelectionChanged;

    public event Action<GridEntry, GridCell?>? CellSelectionChangedList;

    /// <summary>The key that asks for the list or the grid.</summary>
    public event Action? ViewChanged;

    public event Action<bool>? ApplicationPause;

    /// <summary>A second of play has passed.</summary>
    public event Action? IncreaseTimer;

    /// <summary>It was opened while it showed: a pop-up over it has gone.</summary>
    public event Action? viewOpen;

    /// <summary>All squares stand.</summary>
    public event Action? Loaded;

    public GridView Grid { get; } = new();

    public KeyboardView Keyboard { get; } = new();

    /// <summary>All squares of the puzzle stand.</summary>
    public bool IsLoaded { get; private set; }

    /// <summary>It has the wide layout.</summary>
    public bool isTablet => layout.IsWide;

    /// <summary>The clue list has the place of the grid. A window that turns wide ends that.</summary>
    public bool IsListShown => listView.Active;

    /// <summary>Something lies over the whole board, so it takes no keys.</summary>
    public bool IsVeiled => overlay.Active || solvedVeil.Active;

    /// <summary>An animation holds the input, and a key that stays down doesn't repeat.</summary>
    public bool IsInputHeld { get; set; }

    /// <summary>Asked in every tick: no time passes while it is true.</summary>
    public Func<bool> IsTimerHeld { get; set; } = static () => false;

    /// <summary>So long it builds squares and rows in one tick.</summary>
    public TimeSpan BuildTime { get; set; } = TimeSpan.FromMilliseconds(4);

    public Pill coinAmount => topBar.Coins;

    public Node coinContainer => topBar.Coins;

    protected override double OpenDuration => Motion.FadeIn;

    protected override double CloseDuration => Motion.FadeOut;

    private ClueList[] Lists => [listView, acrossList, downList];

    public void Initialize(ShowPuzzleGridType showPuzzleGridType)
    {
        gridType = showPuzzleGridType;
        SetPowerupOverlay(false, -1);
    }

    /// <summary>The colours become those of the whole theme.</summary>
    public void SetUpUserSettings(UserSettings settings)
    {
        topBar.Time.Active = settings.ShowTimer;
        var pair = GridSelectionColorPair.Colors.GetValueOrDefault(settings.GridSelectionColor)
            ?? GridSelectionColorPair.Colors[UserSettings.DefaultGridSelectionColor];
        Colors.Selection = new(pair.CellFocusColor, pair.EntryFocusColor);
        clueBar.Color = pair.EntryFocusColor;
    }

    /// <summary>Shows or hides the ways to the shop and to videos.</summary>
    public void ShowDoors(bool shop, bool video)
    {
        topBar.Coins.HasPlus = shop;
        tabs.ShowDoors(shop, video);
    }

    public override void Open(Action? opened)
    {
        if (IsVisible && !IsDeaf)
        {
            StartTimer();
            Raise(viewOpen);
            return;
        }
        base.Open(opened);
        StartTimer();
    }

    public override void Close(Action? closed)
    {
        LandLetters();
        base.Close(closed);
    }

    /// <summary>Lets go of the puzzle.</summary>
    public void OnClose()
    {
        building?.Stop();
        StopTimer();
        StopAnimations();
        puzzle = null;
        Grid.Close();
        foreach (var list in Lists)
            list.Close();
    }

    /// <summary>Builds grid and lists behind the veil, which stays until <see cref="SetOverlay"/> takes it away.
    /// </summary>
    public void DrawPuzzle(PuzzleController puzzleController)
    {
        building?.Stop();
        HidePuzzleCompleteAnimation();
        (puzzle, IsLoaded, lastEntered) = (puzzleController, false, null);
        SetOverlay(true);
        Grid.Initialize(puzzle.Puzzle.Height, puzzle.Puzzle.Width, gridType);
        foreach (var list in Lists)
            list.Close();
        Arrange();
        DrawClueGeneric(puzzle.SelectedEntry, puzzle.OppositeEntry);
        SetTime(puzzle.TimerElapsed);
        building = Start(Build(puzzle));
    }

    public void DrawClueGeneric(GridEntry? selectedEntry, GridEntry? oppositeEntry) =>
        clueBar.Show(selectedEntry, oppositeEntry);

    public void ChangeAppearance(object? sender, AppearanceChangeEventArgs e, PuzzleController puzzleController)
    {
        if (e.CellStateChanges is [.., var entered])
            lastEntered = entered;
        Grid.HandleAppearanceChanged(e, puzzleController, showsSelection: !solvedVeil.Active);
        foreach (var list in Lists)
            list.HandleAppearanceChanged(e, puzzleController);
        DrawClueGeneric(puzzleController.SelectedEntry, puzzleController.OppositeEntry);
    }

    /// <summary>Between the grid and the clue list of the narrow layout.</summary>
    public void ChangeView(bool isListView)
    {
        isListView &= !isTablet;
        if (isListView)
            LandLetters();
        Keyboard.SetViewText(isListView);
        (Grid.Active, listView.Active) = (!isListView, isListView);
        listView.ScrollToSelection(glides: false);
    }

    public void StartTimer() => timer.IsRunning = canStartTimer;

    public void StopTimer() => timer.IsRunning = false;

    public void SetTime(int value) => topBar.Time.Seconds = value;

    /// <summary>What minimising the window does by itself.</summary>
    public void SetPaused(bool pause) => timer.SetPaused(pause);

    public void UpdateCoinAmount(int value)
    {
        coinAmount.Text = $"{value}";
        powerupSelection.Coins = value;
    }

    public void SetOverlay(bool state) => overlay.Active = state;

    // later: SetUpBannerAd, with the banner of AdManager; until then it takes no room

    public void BackButton() => Raise(BackButtonPressed);

    public void Store() => Raise(CoinPressed);

    public void LeftArrow() => Raise(LeftNavPressed);

    public void RightArrow() => Raise(RightNavPressed);

    public void ClueChange(int direction) => Raise(CluePressed, (GridDirection)direction);

    public void ClearSquare() => Raise(ClearInput);

    public void MoveCursor(CursorMove move, bool isHeld) => CursorMoved?.Invoke(move, isHeld);

    protected override void Place(float shown) => Opacity = shown;

    protected override void Draw(SKCanvas canvas, SKSize size) => canvas.FillPlain(SKRect.Create(size), Colors.Paper);

    private Routine Start(IEnumerable<Wait?> steps) => Stage!.Loop.Routines.Start(steps.GetEnumerator(), this);

    /// <summary>The grid first, and the list that can't be seen last.</summary>
    private IEnumerable<Wait?> Build(PuzzleController puzzleController)
    {
        // Whoever called may not listen yet.
        yield return null;
        var since = Stopwatch.GetTimestamp();
        foreach (var pause in InTurns(Grid.Draw(puzzleController)))
            yield return pause;
        IsLoaded = true;
        Raise(Loaded);
        GameMvt.InstanceOrNull?.GameEventManager.FireEvent(GameEventManager.PuzzleBoardLoadedEvent);
        foreach (var list in isTablet ? [acrossList, downList, listView] : Lists)
        foreach (var pause in InTurns(list.InitializeView(puzzleController)))
            yield return pause;

        IEnumerable<Wait?> InTurns(IEnumerable<Node> parts)
        {
            foreach (var _ in parts)
            {
                if (Stopwatch.GetElapsedTime(since) < BuildTime)
                    continue;
                yield return null;
                since = Stopwatch.GetTimestamp();
            }
        }
    }

    private void Arrange()
    {
        if (Size.X <= 0 || Size.Y <= 0)
            return;
        LandLetters();
        layout = BoardLayout.For(Size);
        (screen.SizeDelta, screen.Scale) = (layout.Size, new(Size.Y / layout.Size.Y));
        (topBar.Box, tabs.Box) = (layout.TopBar, layout.Tabs);
        (clueBar.Box, Keyboard.Box) = (layout.ClueBar, layout.Keyboard);
        Grid.Fit(gridType == ShowPuzzleGridType.mini ? layout.MiniGrid : layout.Grid, isTablet);
        clueBar.IsWide = acrossList.Active = downList.Active = isTablet;
        Keyboard.HasListButton = !isTablet;
        if (isTablet)
            ChangeView(false);

        // The lists of the other layout are kept ready, in a size that they may have there.
        var narrow = isTablet ? BoardLayout.For(Canvas.UprightPage) : layout;
        var both = (isTablet ? layout : BoardLayout.For(new(1280, 800))).Lists;
        var width = (both.Width - ListGap) / 2;
        listView.Box = narrow.Lists;
        acrossList.Box = both with { Right = both.Left + width };
        downList.Box = both with { Left = both.Right - width };
        PlaceToast();
        PlaceSolved();
    }

    /// <summary>A window of the same shape has as many units but other pixels, and the grid is fitted to those.
    /// </summary>
    private sealed class WindowWatcher(Action changed) : Component
    {
        protected override void OnEnabled()
        {
            Node.Stage!.Default.Rescaled += changed;
            changed();
        }

        protected override void OnDisabled() => Node.Stage!.Default.Rescaled -= changed;

        protected override void OnRectangleChanged() => changed();
    }
}
