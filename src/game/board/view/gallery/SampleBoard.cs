/*
 * Drives a board view with sample puzzles and registers gallery steps that show its states and
 * animations. Show gives each puzzle a new controller and a new link to the view; after that,
 * power-ups go through Use, requested animations through Animate and the solved check through
 * Judge. The constructor only prepares the view, so Show must run before anything touches Puzzle.
 * Steps that act on the current puzzle wait until the view is loaded and no longer holds input.
 */
using Engine;
using Norvo.UI;
using Norvo.UI.Gallery;
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;

namespace Tqv.UI.Views;

/// <summary>A board that can be played without a game: the real rules behind the view, but no store and no server.
/// Power-ups cost nothing.</summary>
public sealed class SampleBoard : ISolverScreen
{
    /// <summary>
    /// Null until the first Show, then replaced for each puzzle. Animate relies on it being set.
    /// </summary>
    private BoardLink? link;
    /// <summary>
    /// Set by Show; decides how many letters a blast reveals and which palette a solved grid gets.
    /// </summary>
    private ShowPuzzleGridType gridType;

    /// <param name="view">Stands on a stage.</param>
    public SampleBoard(GameBoardView view)
    {
        View = view;
        // Pictures and tests must not depend on how fast the machine is.
        view.BuildTime = TimeSpan.MaxValue;
        view.SetUpUserSettings(new());
        view.UpdateCoinAmount(1240);
        view.SetHintAmounts(3, 0);
        view.SetHintCost(20, 40, 30);
        view.UpdateSeeWrongIcon(true, SeeWrong, 0);
        view.IsTimerHeld = () => IsAnimating;
        view.Loaded += () => view.SetOverlay(false);
        view.UseHint += Use;
        // The view gives the beat, but the controller keeps the count, so the time shown is read
        // back from it.
        view.IncreaseTimer += () =>
        {
            Puzzle.TimerTick();
            view.SetTime(Puzzle.TimerElapsed);
        };
    }

    public GameBoardView View { get; }

    public SolverPuzzleController Puzzle { get; private set; } = null!;

    public bool IsAnimating => View.IsInputHeld;

    public bool SeeWrong { get; private set; } = true;

    public bool GridVisible => !View.IsListShown;

    /// <summary>Its entry in the gallery.</summary>
    public static void Sample(GameBoardView view, Exhibit exhibit)
    {
        var board = new SampleBoard(view);
        // Shown at once, so that Puzzle is set before any step can use it.
        board.ShowRegular();
        exhibit.Step("regular", board.ShowRegular);
        exhibit.Step("mini", board.ShowMini);
        exhibit.Step("midi", () => board.Show(SamplePuzzles.OfSide(11), ShowPuzzleGridType.midi));
        exhibit.Step("21x21", () => board.Show(SamplePuzzles.OfSide(21), ShowPuzzleGridType.regular));
        Step("list", board.ShowList);
        Step("wrong", () => Array.ForEach([.. "XQZ"], board.Puzzle.KeyboardLetter));
        Step("letter blast", () => board.Use("LetterBlast"));
        Step("reveal word", () => board.Use("RevealWord"));
        Step("bulk reveal", () => board.Puzzle.RevealRandom(40, null, null, CellAnimationKind.BulkReveal, null));
        Step("frenzy", () => board.Puzzle.FrenzyModeRevealRandom(5, null, board.Puzzle.SelectedEntry?.Cells, null));
        Step("word found", () => board.Puzzle.AnimateCollectibleEarnedEntry(board.Puzzle.SelectedEntry!));
        Step("next selection", () => view.AnimateNextSelection(board.Puzzle.OppositeEntry?.Cells ?? [], new()));
        Step("video letters", () => board.Puzzle.RevealRandom(8, null, null, CellAnimationKind.W2ELetterBlast, null));
        Step("video word", () => board.Puzzle.RevealEntry(true, out _, null, CellAnimationKind.W2ERevealWord));
        Step("first use", () => view.AnimateFirstPowerUpUse(WeeklyChallengeInventoryItem.HintLetterBlast));
        Step("selector", board.ShowSelector);
        Step("expiring", board.ShowExpiring);
        Step("lifted", board.ShowLifted);
        Step("solved", () => board.Puzzle.EnterAllResponses(487));
        exhibit.Step("no doors", () => view.ShowDoors(false, false));
        // A picture would show another time whenever it is taken.
        exhibit.Value("timer", false, isOn =>
        {
            view.canStartTimer = isOn;
            view.StartTimer();
        });

        // Hides behind the same name as exhibit.Step but defers the action. The steps that bring
        // in another puzzle call exhibit.Step directly, since they need not wait for the old one
        // to come to rest.
        void Step(string name, Action run) => exhibit.Step(name, () => exhibit.Stage.Loop.Routines.Start(
            WhenFree(run), view));

        IEnumerator<Wait?> WhenFree(Action run)
        {
            // Checked again each time the routine resumes. Use would drop a power-up that came
            // during an animation, so the step waits instead.
            while (!view.IsLoaded || board.IsAnimating)
                yield return null;
            run();
        }
    }

    public void Show(Puzzle puzzle, ShowPuzzleGridType size, int seconds = 0, GridVector? selection = null)
    {
        // The old link goes before the view is closed and reused. Clearing IsInputHeld matters
        // because an animation cut short could leave it set, and then IsAnimating would stay true
        // and block Use and the waiting steps.
        link?.Dispose();
        View.OnClose();
        (gridType, View.IsInputHeld) = (size, false);
        Puzzle = new(this, new UserSettings(), ShowPuzzleOrigin.today, size, static () => DateTime.Today);
        Puzzle.Initialize(puzzle, new() { Selection = selection, TimerElapsed = seconds, CanAutoCheck = true });
        // Subscribed after Initialize, so nothing raised while the puzzle loads reaches these
        // handlers. The controller is new each time, so they do not pile up.
        Puzzle.CellAnimationRequested += Animate;
        Puzzle.CorrectnessChanged += Judge;
        link = new(View, Puzzle);
        View.Initialize(size);
        View.SetHintText(7);
        View.DrawPuzzle(Puzzle);
        View.StartTimer();
    }

    /// <summary>
    /// Marks the cells in the model, so it must run before Show draws them. The puzzle must contain
    /// the entry; a missing one throws.
    /// </summary>
    private static void Reveal(Puzzle puzzle, int number, GridDirection direction) =>
        Array.ForEach(puzzle.GetEntry(new ClueVector(number, direction))!.Cells, static cell => cell.IsRevealed = true);

    private void ShowRegular()
    {
        var puzzle = SamplePuzzles.Regular();
        // In this puzzle 34 Across is TONAL, already filled in, so its squares carry the revealed
        // mark.
        Reveal(puzzle, 34, GridDirection.Across);
        // The solution here is W, the end of PEW. A checked N therefore shows as a wrong letter.
        puzzle.Grid[8, 14]!.Memento = new("N", IsChecked: true, IsRevealed: false, IsPencil: false);
        Show(puzzle, ShowPuzzleGridType.regular, 402, new(new(2, 10), GridDirection.Across));
    }

    private void ShowMini()
    {
        var puzzle = SamplePuzzles.Mini();
        // 5 Down is LEAF, the first column below the black corner.
        Reveal(puzzle, 5, GridDirection.Down);
        Show(puzzle, ShowPuzzleGridType.mini, 38, new(new(2, 1), GridDirection.Across));
    }

    private void ShowList()
    {
        // In the regular puzzle this is DRUM, so D and R are typed. A puzzle without a 68 Across
        // just switches to the list.
        if (Puzzle.Puzzle.GetEntry(new ClueVector(68, GridDirection.Across)) is { } word)
        {
            Puzzle.TapEntry(word);
            Array.ForEach([.. word.Solution[..2]], Puzzle.KeyboardLetter);
        }
        View.ChangeView(true);
    }

    private void ShowSelector()
    {
        // Closed first, then filled from the tabs' own stock and price, then opened. The 1240
        // repeats the coins set in the constructor, so keep them alike.
        View.SetPowerupOverlay(false, -1);
        PowerupSelector.balanceAvailable = 1240;
        foreach (var tab in View.Tabs.Tabs)
            View.SetPowerup(tab.PowerUp.Item, tab.Stock, tab.Price, tab.IsOn == true, false, static (_, _) => { });
        View.SetPowerupOverlay(true, 1240);
    }

    private void ShowExpiring()
    {
        // Both ends are reckoned from now, so the time left is the same whenever the step runs.
        View.SetHintExpiryTimer(null, TimeUtils.Now.AddMinutes(25.5), TimeUtils.Now.AddHours(5.5), null);
        View.AnimatePowerUpSheen(false, true, true, 5);
        View.ShowExpiryPowerUpNudge(PowerUp.LetterBlast);
    }

    private void ShowLifted()
    {
        // Read once before the overlay changes, then passed to all the calls, so running the step
        // again undoes it.
        var state = !View.IsVeiled;
        View.SetOverlay(state);
        View.HiglightGridCells(Puzzle.SelectedEntry?.Cells ?? [], state);
        View.HighlightClueBar(null, state, 0);
        View.HighlightKeyBoardLetter("N", state);
        View.HiglightRevealWordHintIcon(state, takesTaps: false, isW2e: true);
    }

    private void Use(string id)
    {
        if (IsAnimating || Puzzle.Completed)
            return;
        switch (id)
        {
            case "SeeWrong":
                SeeWrong = !SeeWrong;
                // Pairs each cell with whether it is to be marked wrong. With SeeWrong off each
                // value is false, which takes the marks away.
                Puzzle.CheckCells(
                    Puzzle.Puzzle.Cells.Select(cell => KeyValuePair.Create(cell, SeeWrong && !cell.IsCorrect)), false);
                View.UpdateSeeWrongIcon(true, SeeWrong, 0);
                break;
            case "LetterBlast":
                Puzzle.RevealRandom(gridType == ShowPuzzleGridType.regular ? 10 : 5);
                break;
            // Any other id counts as revealing the selected word, so a new power-up needs its own
            // case above.
            default:
                Puzzle.RevealEntry(revealEmptyCells: true);
                break;
        }
    }

    private void Animate(object? sender, CellAnimationEventArgs e)
    {
        // Held before the animation starts, so that a completion called straight away still
        // releases it last.
        link!.IsHeld = true;
        link.Animate(e, () => e.AnimationCompletedHandler?.Invoke(), () => link.IsHeld = false);
    }

    private void Judge(object? sender, CorrectnessEventArgs e)
    {
        if (!e.FullyFilledCorrectly)
            return;
        // From here on Use ignores power-ups.
        Puzzle.Completed = true;
        View.SetTime(Puzzle.TimerElapsed);
        View.ShowPuzzleCompleteAnimation(gridType switch
        {
            ShowPuzzleGridType.mini => Palette.Mini,
            ShowPuzzleGridType.midi => Palette.Midi,
            _ => Palette.Of(DayOfWeek.Monday),
        }, Puzzle.TimerElapsed);
    }
}
