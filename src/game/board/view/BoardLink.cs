using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers;

namespace Tqv.UI.Views;

/// <summary>Joins the board's view and the rules of play: keys and clicks become operations of the puzzle controller,
/// and its changes are drawn. With nothing else it is a crossword that can be solved.</summary>
public sealed class BoardLink : IDisposable
{
    private readonly GameBoardView view;
    private readonly SolverPuzzleController puzzle;
    private readonly Queue<Action> waiting = [];
    private bool isFrenzy;
    private bool isCatchingUp;
    private bool isDisposed;

    public BoardLink(GameBoardView view, SolverPuzzleController puzzle)
    {
        (this.view, this.puzzle) = (view, puzzle);
        puzzle.AppearanceChanged += Redraw;
        view.CellSelectionChanged += (row, column) =>
            Do(BoardInput.Square, () => puzzle.PickCell(puzzle.Puzzle.Grid[row, column]!));
        view.CellSelectionChangedList += (clue, cell) => Do(BoardInput.Row, () => puzzle.TapEntry(clue, cell));
        view.LetterInput += letter => Enter(letter[0]);
        view.DeleteInput += () => Do(BoardInput.Delete, puzzle.KeyboardDelete, () => puzzle.Enabled);
        view.ClearInput += () => Do(BoardInput.Delete, puzzle.ClearCell,
            () => puzzle is { Enabled: true, SelectedCell: { IsEmpty: false, IsRevealed: false } });
        view.CluePressed += direction => Do(BoardInput.Turn, () => Turn(direction));
        view.RightNavPressed += () => Do(BoardInput.Next, () => puzzle.AdvanceEntry(SequenceDirection.Next));
        view.LeftNavPressed += () => Do(BoardInput.Previous, () => puzzle.AdvanceEntry(SequenceDirection.Previous));
        view.ViewChanged += () => Do(BoardInput.SwitchView, () => view.ChangeView(!view.IsListShown));
        view.CursorMoved += (move, isHeld) =>
            Do(BoardInput.Move, () => Cursor.Move(puzzle, move, isHeld, view.IsListShown));
    }

    /// <summary>An input was allowed, and nothing has changed yet.</summary>
    public event Action<BoardInput>? Starting;

    public event Action<BoardInput>? Done;

    /// <summary>While it is true input is dropped. Only during a frenzy, which comes unasked into a typist's word, it
    /// waits in its order.</summary>
    public bool IsHeld
    {
        get => view.IsInputHeld;
        set
        {
            view.IsInputHeld = value;
            // An input may set off an animation that ends at once; the next must not come in the middle of it.
            if (isCatchingUp)
                return;
            isCatchingUp = true;
            try
            {
                while (!IsHeld && waiting.TryDequeue(out var input))
                    input();
            }
            finally
            {
                isCatchingUp = false;
            }
        }
    }

    /// <summary>That of the latest <see cref="BoardInput.Letter"/>.</summary>
    public char LastLetter { get; private set; }

    /// <summary>Plays what the puzzle controller asked for, in the form that fits grid or list. Both actions are called
    /// once and in this order, whatever happens.</summary>
    /// <param name="landed">The letters have arrived.</param>
    /// <param name="released">The player may go on.</param>
    /// <param name="isFirstUse">The power-up introduces itself.</param>
    public void Animate(CellAnimationEventArgs e, Action landed, Action released, bool isFirstUse = false)
    {
        isFrenzy = e.Animation == CellAnimationKind.FrenzyMode;
        var end = new AnimationEnd(landed, released);
        var cells = e.AnimatedCells ?? [];
        var isAcross = e.GridEntry?.Direction != GridDirection.Down;
        switch (e.Animation, view.IsListShown)
        {
            case (CellAnimationKind.RevealEntryAcross or CellAnimationKind.RevealEntryDown, false):
                view.AnimateReveal(cells, isAcross, end, isFirstUse);
                break;
            case (CellAnimationKind.RevealEntryAcross or CellAnimationKind.RevealEntryDown, true):
                view.AnimateRevealListView(cells, isAcross, end, isFirstUse);
                break;
            case (CellAnimationKind.LetterBlast, false):
                view.AnimateLetterBlast(cells, end, isFirstUse);
                break;
            case (CellAnimationKind.LetterBlast, true) when isFirstUse:
                view.AnimateFirstPowerUpUse(WeeklyChallengeInventoryItem.HintLetterBlast, end);
                end.Land();
                break;
            case (CellAnimationKind.BulkReveal, false):
                view.AnimateBulkReveal(cells, end);
                break;
            case (CellAnimationKind.FrenzyMode, false):
                view.FrenzyAnimateLetterBlast(cells, e.ExtraAnimatedCells ?? [], end);
                break;
            case (CellAnimationKind.W2ELetterBlast or CellAnimationKind.W2ERevealWord, false):
                view.AnimateW2EPowerup(e.Animation == CellAnimationKind.W2ELetterBlast, cells, end, isAcross);
                break;
            case (CellAnimationKind.NextSelection, false):
                view.AnimateNextSelection(cells, end);
                break;
            case (CellAnimationKind.WordFound, false) when e.GridEntry is { } word:
                view.AnimateWordFound(word);
                end.Release();
                break;
            default:
                end.Release();
                break;
        }
    }

    public void Dispose()
    {
        isDisposed = true;
        puzzle.AppearanceChanged -= Redraw;
    }

    private void Redraw(object? sender, AppearanceChangeEventArgs e) => view.ChangeAppearance(sender, e, puzzle);

    private void Do(BoardInput input, Action operation, Func<bool>? isPossible = null)
    {
        if (IsHeld && isFrenzy)
            waiting.Enqueue(() => Do(input, operation, isPossible));
        if (IsHeld || isDisposed || isPossible?.Invoke() == false)
            return;
        Starting?.Invoke(input);
        operation();
        Done?.Invoke(input);
    }

    private void Enter(char letter) =>
        Do(BoardInput.Letter, () => puzzle.KeyboardLetter(LastLetter = letter), () => puzzle.Enabled);

    /// <param name="direction">That of the clue which was clicked, where both are shown.</param>
    private void Turn(GridDirection direction)
    {
        if (direction != GridDirection.None && direction == puzzle.Direction)
            return;
        puzzle.ToggleDirection();
        SoundManager.Instance?.Play("button-click");
    }
}
