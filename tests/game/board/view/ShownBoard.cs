/*
 * Puts a GameBoardView on a private stage and lets SampleBoard join it to the rules, so that tests
 * can press, point, resize and read the outcome. Nothing moves by itself: animations and the timer
 * advance only as Pass ticks the stage's loop.
 */
using System.Numerics;
using Engine;
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.Models;
using Tqv.Tests.Crossword;
using Tqv.UI.Views;
using static Tqv.Core.PuzzleManager;

namespace Tqv.Tests.Board;

/// <summary>The board's view with the real rules behind it, on a stage of its own and without a game.</summary>
internal sealed class ShownBoard
{
    public static readonly Vector2 Narrow = new(540, 960);
    public static readonly Vector2 Wide = new(1280, 800);

    private readonly SampleBoard sample;

    public ShownBoard(params string[] rows)
    {
        Stage.Default.Add(View);
        sample = new(View);
        sample.Show(Grids.Create(rows), ShowPuzzleGridType.regular);
        View.Open(null);
        // Half a second of loop time is gone before a test begins, so tests measure from the
        // loop's current time and not from zero.
        Pass(0.5);
    }

    public Stage Stage { get; } = new(new(), Narrow);

    public GameBoardView View { get; } = new() { Active = false };

    public SolverPuzzleController Puzzle => sample.Puzzle;

    public bool IsAnimating => sample.IsAnimating;

    /// <summary>Row, column and direction.</summary>
    public string Selection => $"{Puzzle.Selection}";

    /// <summary>What the white squares show, with "-" for an empty one.</summary>
    public string Letters => string.Concat(Puzzle.Puzzle.Cells.Select(cell => View.Grid[cell]!.Letter.PadLeft(1, '-')));

    /// <param name="keys">Names with spaces between; "+" in front for Shift, "^" for Control, "*" for a repeat.</param>
    public void Press(string keys)
    {
        foreach (var word in keys.Split(' '))
        {
            // Names must match the Key enum, and a double space would give an empty word, which
            // Parse refuses.
            var key = Enum.Parse<Key>(word.TrimStart('+', '^', '*'));
            // Only the first character is looked at, so one word can carry one modifier.
            Stage.Keyboard.Press(new(key, Shift: word[0] == '+', Control: word[0] == '^', IsRepeat: word[0] == '*'));
            Stage.Keyboard.Release(key);
        }
    }

    public void PointDown(Node node)
    {
        // The button stays down until the caller releases it; Click does both.
        Stage.Pointer.Move(node.Center);
        Stage.Pointer.Down(PointerButton.Left);
    }

    public void Click(Node node)
    {
        PointDown(node);
        Stage.Pointer.Up(PointerButton.Left);
    }

    public GridCellView Square(int row, int column) => View.Grid[Puzzle.Puzzle.At(row, column)]!;

    public ListItemEntry Row(int number, GridDirection direction) =>
        Visible<ListItemEntry>().Single(row => row.Entry.ClueAddress == new ClueVector(number, direction));

    public IEnumerable<T> Visible<T>() where T : Node => View.FindVisible<T>();

    public void Pass(double seconds, double tick = Loop.SecondsPerTick)
    {
        // The ticks are counted beforehand, so rounding errors do not add up: 99.4 seconds at 0.07
        // are exactly 1420 ticks.
        for (var ticks = Math.Round(seconds / tick); ticks > 0; ticks--)
            Stage.Loop.Tick(tick);
    }

    public void Resize(Vector2 pixels)
    {
        Stage.Resize(pixels);
        // Settles the stage here so that callers can read the new layout without a Pass.
        Stage.Settle();
    }
}
