/*
 * Checks how a PuzzleController reveals words and random squares, and how it counts correct words.
 * The constructor starts it on an empty grid and notes saves and redrawn squares in one list, so
 * that a test can tell which came first. The reveal of a word hands its listener a handler to call
 * when the animation is over, and the redrawing waits for that call.
 */
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.Models;
using static Tqv.Game.Core.Models.GridDirection;

namespace Tqv.Tests.Crossword.Controller;

public class RevealTests
{
    private readonly Puzzle puzzle = Grids.Create("ARM", "LOA", ".DN");
    private readonly PuzzleController controller = new();
    private readonly List<string> events = [];
    private int completedEntries;

    public RevealTests()
    {
        controller.Initialize(puzzle, null);
        controller.gridCellCompleted += value => completedEntries += value;
        controller.PuzzleAction += (_, _) => events.Add("save");
        controller.AppearanceChanged += (_, change) => events.Add(string.Join<GridCell>(' ', change.CellStateChanges));
    }

    [Fact]
    public void A_word_is_revealed_and_drawn_after_its_animation()
    {
        // With O and D in place, the R that is revealed fills both ARM and the word down, ROD.
        puzzle.At(0, 0).Response = "A";
        puzzle.At(1, 1).Response = "O";
        puzzle.At(2, 1).Response = "D";
        Action? finish = null;
        controller.CellAnimationRequested += (_, request) =>
        {
            events.Add($"{request.Animation} {request.AnimatedCells!.Length}");
            // The handler is kept and not run here, so the test can look at the state in between:
            // letters entered and saved, but nothing redrawn.
            finish = request.AnimationCompletedHandler;
        };

        Assert.True(controller.RevealEntry(true, out var solution, () => events.Add("done")));
        Assert.Equal(("ARM", "ARM -O- .D-", 2), (solution, puzzle.Responses(), completedEntries));
        Assert.Equal(["RevealEntryAcross 3", "save"], events);
        finish!();
        Assert.Equal(["{X=1,Y=0} {X=2,Y=0}", "done"], events[2..]);

        // A full, correct word has nothing to reveal: the answer is false and no event comes, but
        // the solution is still handed out.
        Assert.False(controller.RevealEntry(true, out solution));
        Assert.Equal("ARM", solution);
        Assert.Equal(4, events.Count);
    }

    [Fact]
    public void Random_squares_are_open_ones_unless_they_are_named()
    {
        controller.ReplaceGrid("ARMLOXXX");
        events.Clear();
        // The first of these is right already and is revealed all the same, because it is named.
        GridCell[] named = [puzzle.At(0, 0), puzzle.At(1, 2)];
        Assert.True(controller.RevealRandom(2, named, null, CellAnimationKind.LetterBlast, null));
        Assert.All(named, cell => Assert.True(cell.IsRevealed));
        Assert.Equal("save", events[0]);

        // Nine are asked for, more than are open. The square in the third argument is spared, so
        // its X stays while the last one becomes N.
        Assert.True(controller.FrenzyModeRevealRandom(9, null, [puzzle.At(2, 1)], null));
        Assert.Equal("ARM LOA .XN", puzzle.Responses());
        Assert.False(controller.FrenzyModeRevealRandom(0, null, null, null));
        // Only the D is open now. Fewer squares than asked for still give true; none at all gives
        // false.
        Assert.True(controller.RevealRandom(3));
        Assert.False(controller.RevealRandom(3));
        Assert.True(new CorrectnessEventArgs(puzzle).FullyFilledCorrectly);
    }

    [Fact]
    public void Correct_words_are_counted()
    {
        Assert.Equal((0, 0), (controller.NoOfCorrectWordsInPuzzle, controller.WordCompletionPercentage()));
        controller.EnterAllResponses();
        controller.Initialize(puzzle, null);
        Assert.Equal((6, 100), (controller.NoOfCorrectWordsInPuzzle, controller.WordCompletionPercentage()));

        // The X spoils the selected word, but the answer stays false until the selection has left
        // that word for another.
        controller.EnterResponse("X", AutoCheckStyle.Off);
        Assert.False(controller.IsLastWordFoundIncorrect());
        controller.PickEntry(puzzle.Entry(5, Across), skipCompletedCells: false);
        Assert.True(controller.IsLastWordFoundIncorrect());
    }
}
