/*
 * Checks where a PuzzleController puts the selection after picks, arrow keys, steps to the next
 * square and the loading of a saved state. Positions are compared as text, and a list of
 * appearance changes shows when nothing was redrawn. Start initialises the same controller again
 * with a saved selection, which is how a test gets to the square it begins from.
 */
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.Models;

namespace Tqv.Tests.Crossword.Controller;

public class SelectionTests
{
    /// <summary>
    /// The Y at the bottom has no neighbour to the left, so it belongs only to the word down, FEWY.
    /// Several tests use it as a square without a crossing word.
    /// </summary>
    private readonly Puzzle puzzle = Grids.Create("ARM.", "LOAF", "LANE", ".DEW", "...Y");
    private readonly PuzzleController controller = new();
    private readonly List<string> events = [];

    /// <summary>
    /// Row, column and direction, so "4 3 Down" is the Y. The events write the column first, as X.
    /// </summary>
    private string Selection => controller.Selection.ToString();

    public SelectionTests()
    {
        controller.Initialize(puzzle, null);
        controller.AppearanceChanged += (_, change) => events.Add(change.ToString());
    }

    [Fact]
    public void A_new_puzzle_begins_with_its_first_entry() => Assert.Equal("0 0 Across", Selection);

    [Fact]
    public void A_picked_square_keeps_the_direction_if_it_can()
    {
        Assert.Equal(SelectionChange.Both, controller.PickCell(puzzle.At(1, 2)));
        Assert.Equal("1 2 Across", Selection);
        // No word runs across here, so the direction has to change. The next pick keeps Down
        // although LANE runs across there.
        controller.PickCell(puzzle.At(4, 3));
        Assert.Equal("4 3 Down", Selection);
        controller.PickCell(puzzle.At(2, 0));
        Assert.Equal("2 0 Down", Selection);
        controller.PickCell(puzzle.At(2, 1), forcedDirection: GridDirection.Across);
        Assert.Equal("2 1 Across", Selection);
        // The crossing word at 2 1 is number 2 down. The last two checks speak of the square
        // before, 2 0, where the selected word was 1 down and LANE crossed it.
        Assert.Equal(puzzle.Entry(2, GridDirection.Down), controller.OppositeEntry);
        Assert.Equal(puzzle.Entry(1, GridDirection.Down), controller.LastSelectedEntry);
        Assert.Equal(puzzle.Entry(6, GridDirection.Across), controller.LastOppositeEntry);
    }

    [Fact]
    public void Picking_the_selected_square_turns_it()
    {
        controller.PickCell(puzzle.At(0, 0));
        Assert.Equal("0 0 Down", Selection);
        // The first pick moves here; the second would turn the selection, but there is no word
        // across, so nothing changes and no event is sent.
        controller.PickCell(puzzle.At(4, 3));
        events.Clear();
        Assert.Equal(SelectionChange.None, controller.PickCell(puzzle.At(4, 3)));
        Assert.Equal("4 3 Down", Selection);
        Assert.Empty(events);
    }

    [Fact]
    public void Arrows_go_over_black_squares_and_round_the_grid()
    {
        // Left and right run through the rows as one line, up and down through the columns. From 0
        // 2, up leaves the top of column 2 and comes in at the bottom of column 1, where row 4 is
        // black, so it stops at 3 1.
        Start("0 2 Across");
        Check(controller.MoveRight, "1 0 Across");
        Check(controller.MoveLeft, "0 2 Across");
        Check(controller.MoveUp, "3 1 Across");
        Check(controller.MoveDown, "0 2 Across");
        Start("4 3 Down");
        Check(controller.MoveRight, "0 0 Down");
        Check(controller.MoveUp, "4 3 Down");

        void Check(Action move, string expected)
        {
            move();
            Assert.Equal(expected, Selection);
        }
    }

    [Fact]
    public void The_next_square_may_lie_in_another_entry()
    {
        Start("0 2 Across");
        events.Clear();
        Assert.Equal(SelectionChange.None, Next(withinSelectedEntry: true));
        Assert.Empty(events);
        Next(withinSelectedEntry: false);
        Assert.Equal("1 0 Across", Selection);

        // Nine squares are rows 0 and 1 and the first two of row 2, so the next open one after 1 0
        // is 2 2.
        foreach (var cell in puzzle.Cells.Take(9))
            cell.Response = "X";
        Next(withinSelectedEntry: false, skipCompleted: true);
        Assert.Equal("2 2 Across", Selection);

        SelectionChange Next(bool withinSelectedEntry, bool skipCompleted = false) => controller.PickNextVector(
            SequenceNavigationStyle.Bidirectional, SequenceOrder.None, withinSelectedEntry, skipCompleted);
    }

    [Fact]
    public void An_entry_is_entered_at_its_first_open_square()
    {
        var entry = puzzle.Entry(4, GridDirection.Across);
        entry.Cells[0].Response = "L";
        controller.PickEntry(entry, skipCompletedCells: true);
        Assert.Equal("1 1 Across", Selection);
        controller.PickEntry(entry, entry.Cells[3]);
        Assert.Equal("1 3 Across", Selection);
        // A square that is not in the entry leads to the entry's first square, even though that
        // one is filled.
        controller.PickEntry(entry, puzzle.At(0, 0));
        Assert.Equal("1 0 Across", Selection);
    }

    /// <summary>
    /// A black square or one outside the grid gives the first entry. A square that has a word only
    /// in the other direction is kept, and the selection turns.
    /// </summary>
    [Theory]
    [InlineData("0 0 Across", "0 0 Across")]
    [InlineData("0 0 Down", "0 0 Down")]
    [InlineData("2 2 Down", "2 2 Down")]
    [InlineData("4 3 Across", "4 3 Down")]
    [InlineData("0 3 Down", "0 0 Across")]
    [InlineData("-1 99 Down", "0 0 Across")]
    public void The_saved_selection_comes_back_if_the_grid_has_it(string saved, string expected)
    {
        Start(saved);
        Assert.Equal(expected, Selection);
    }

    [Fact]
    public void A_region_of_interest_keeps_play_to_itself()
    {
        // The region is ARM with the three words down that cross it. Column 3 lies outside, and so
        // do the words across below ARM.
        controller.Initialize(puzzle,
            new PuzzleControllerState { Selection = GridVector.Parse("0 1 Across"), ROIString = "1:0 0 Across" });
        Assert.Equal(ClueScope.Intersecting, controller.Scope);
        Assert.Equal("1:0 0 Across", controller.SaveState().ROIString);

        events.Clear();
        Assert.Equal(SelectionChange.None, controller.PickCell(puzzle.At(4, 3)));
        Assert.Equal(SelectionChange.None, controller.PickEntry(puzzle.Entry(5, GridDirection.Down), false));
        Assert.Empty(events);
        // The pick turns to Down, because LANE is not in the region but the word down through its
        // N is.
        controller.PickCell(puzzle.At(2, 2));
        Assert.Equal("2 2 Down", Selection);
        // The move passes over 2 3, which is outside the region, and the black 3 0.
        controller.MoveRight();
        Assert.Equal("3 1 Down", Selection);

        controller.Completed = true;
        Assert.Equal((null, ClueScope.All), (controller.RegionOfInterest, controller.Scope));
    }

    [Fact]
    public void Time_runs_only_while_one_can_play()
    {
        // Of three ticks only the first counts: the second comes during a pause, the third after
        // completion.
        controller.TimerTick();
        controller.TimerPaused = true;
        controller.TimerTick();
        controller.TimerPaused = false;
        controller.Completed = true;
        controller.TimerTick();
        Assert.Equal(1, controller.TimerElapsed);

        var again = new PuzzleController();
        again.Initialize(puzzle, controller.SaveState());
        Assert.Equal((1, true, false), (again.TimerElapsed, again.Completed, again.Enabled));
    }

    /// <summary>
    /// The letters live in the puzzle, not in this state, so those already entered stay.
    /// </summary>
    private void Start(string selection) =>
        controller.Initialize(puzzle, new PuzzleControllerState { Selection = GridVector.Parse(selection) });
}
