/*
 * Checks what a PuzzleController does to the letters of a small puzzle when they are typed, filled
 * in, merged, cleared or checked. xUnit builds the class anew for each case, so the constructor
 * hands an empty grid to a new controller and then listens to two of its events. Both kinds are
 * written as text to one list, which shows their order too. Some tests clear that list just before
 * the step they look at.
 */
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.Models;

namespace Tqv.Tests.Crossword.Controller;

public class ResponseTests
{
    /// <summary>
    /// Eight white squares. Strings of letters below count them row by row without the black one,
    /// so index 6 is the D at row 2, column 1.
    /// </summary>
    private readonly Puzzle puzzle = Grids.Create("ARM", "LOA", ".DN");
    private readonly PuzzleController controller = new();
    private readonly List<string> events = [];

    public ResponseTests()
    {
        controller.Initialize(puzzle, null);
        controller.AppearanceChanged += (_, change) => events.Add(change.ToString());
        controller.CorrectnessChanged += (_, counts) =>
            events.Add($"{counts.CellCountCorrect} + {counts.CellCountRevealed} of {counts.CellCountWhite} right, "
                + $"{counts.CellCountIncorrect} wrong");
    }

    [Fact]
    public void A_letter_is_told_with_the_new_counts()
    {
        // The small letter counts as right against the capital in the solution, and this overload
        // moves the selection on.
        controller.EnterResponse("a", SequenceNavigationStyle.Bidirectional, SequenceOrder.None, true, false,
            AutoCheckStyle.Off);
        Assert.Equal(
            ["Selection change: Cell -- Changed cells: {X=0,Y=0}", "1 + 0 of 8 right, 0 wrong"], events);

        // The same letter once more changes no square, so no counts are sent. The short overload
        // also leaves the selection where it is.
        events.Clear();
        controller.PickCell(puzzle.At(0, 0));
        controller.EnterResponse("A", AutoCheckStyle.Off);
        Assert.Equal(["Selection change: Cell", "Selection change: None"], events);
    }

    [Theory]
    [InlineData("X", AutoCheckStyle.MistakesOnly, true)]
    [InlineData("A", AutoCheckStyle.MistakesOnly, false)]
    [InlineData("A", AutoCheckStyle.AllCells, true)]
    [InlineData("X", AutoCheckStyle.Off, false)]
    public void Letters_are_checked_at_once_if_asked_for(string letter, AutoCheckStyle autoCheck, bool isChecked)
    {
        // This overload does not move on, so SelectedCell below is still the square that got the
        // letter.
        controller.EnterResponse(letter, autoCheck);
        Assert.Equal(isChecked, controller.SelectedCell.IsChecked);
    }

    [Fact]
    public void Part_of_the_solution_is_entered()
    {
        // A share above 1 is refused before the time is set, so the timer still shows 0.
        Assert.Throws<ArgumentException>(() => controller.EnterSomeResponses(1.5, 7, true));
        Assert.Equal(0, controller.TimerElapsed);
        // 0.6 of 8 squares is 4.8, and 4 letters are entered: the share is rounded down.
        controller.EnterSomeResponses(0.6, 7, true);
        Assert.Equal((7, "ARM L-- .--"), (controller.TimerElapsed, puzzle.Responses()));
        controller.EnterAllResponses();
        Assert.Equal("8 + 0 of 8 right, 0 wrong", events[^1]);
    }

    /// <summary>
    /// A status of 3 reveals its square only if a letter stands there. In "1113" it belongs to the
    /// E, which gives way to the solution's L; in "1131" it falls on the empty third square and
    /// does nothing. Missing stati are accepted, and a string of 12 letters for 8 squares is passed
    /// over without an exception.
    /// </summary>
    [Theory]
    [InlineData("ab-E", "1131", "AB- E-- .--", 0)]
    [InlineData("AB-E", "1113", "AB- L-- .--", 1)]
    [InlineData("AB-E", null, "AB- E-- .--", 0)]
    [InlineData(null, null, "--- --- .--", 0)]
    [InlineData("-----------X", "", "--- --- .--", 0)]
    public void What_the_server_knows_is_entered(string? letters, string? stati, string expected, int revealed)
    {
        controller.EnterLocalGridData(new PuzzleData { grid_data = letters, status_bits = stati }, fireEvent: true);
        Assert.Equal((expected, revealed), (puzzle.Responses(), puzzle.Cells.Count(cell => cell.IsRevealed)));
    }

    [Fact]
    public void Letters_for_another_grid_change_nothing()
    {
        Assert.Equal("cellOccupants length does not equal number of puzzle cells",
            Assert.Throws<ArgumentException>(() => controller.BackendMerge("ARMLOAD", "11111111")).Message);
        Assert.Throws<ArgumentException>(() => controller.BackendMerge("ARMLOADN", "1"));
        Assert.Throws<ArgumentException>(() => controller.ReplaceGrid("ARM"));
        Assert.Empty(events);
        // Two wrong letters are put in first. The merge replaces both, and the 3 in second place
        // makes the R count as revealed, hence 7 + 1.
        controller.ReplaceGrid("XXMLOADN");
        controller.BackendMerge("ARMLOADN", "13111111");
        Assert.Equal("7 + 1 of 8 right, 0 wrong", events[^1]);
    }

    [Fact]
    public void Clearing_spares_what_it_is_told_to_spare()
    {
        controller.ReplaceGrid("ARMLXX-N");
        controller.ClearGridMistakes(uncheck: true);
        Assert.Equal("ARM L-- .-N", puzzle.Responses());

        controller.PickEntry(puzzle.Entry(1, GridDirection.Across), puzzle.At(0, 2));
        GridCellMemento[] before = [.. controller.SelectedEntry!.Cells.Select(cell => cell.Memento)];
        events.Clear();
        // The A stays because the word down through it, A and L, is full. R and M go, since the
        // words that cross them have gaps. The event names all three squares nonetheless.
        controller.ClearEntry(respectIntersecting: true, selectFirstCell: true, uncheck: true);
        Assert.Equal("A-- L-- .-N", puzzle.Responses());
        Assert.Equal("Selection change: Cell -- Changed cells: {X=0,Y=0} {X=1,Y=0} {X=2,Y=0}", events[0]);

        // One memento is needed for each square of the entry, so two for three squares are
        // refused.
        Assert.Throws<ArgumentException>(() => controller.UnclearEntry(before[1..]));
        controller.UnclearEntry(before);
        Assert.Equal("ARM L-- .-N", puzzle.Responses());

        puzzle.At(0, 1).Response = "X";
        controller.ClearEntryMistakes(selectFirstMistake: true, uncheck: true);
        Assert.Equal(("A-M L-- .-N", "0 1 Across"), (puzzle.Responses(), controller.Selection.ToString()));

        controller.ClearGrid(selectFirstEntry: true, uncheck: true);
        Assert.Equal((0, "0 0 Across"), (puzzle.CompletionPercent, controller.Selection.ToString()));
    }

    [Fact]
    public void Checking_leaves_out_empty_squares_if_asked_to()
    {
        controller.ReplaceGrid("AXMLOADN");
        controller.ClearCell();
        // The emptied first square is left out, so only the other two are reported. Another event
        // follows this one, which is why the test looks at the last but one.
        controller.CheckEntry(isChecked: true, checkEmptyCells: false);
        Assert.Equal("Selection change: None -- Changed cells: {X=1,Y=0} {X=2,Y=0}", events[^2]);
        controller.CheckGrid(isChecked: true, checkEmptyCells: true);
        Assert.All(puzzle.Cells, cell => Assert.True(cell.IsChecked));
    }

    [Fact]
    public void A_completed_puzzle_is_counted_no_more()
    {
        // The letter is still drawn, but no counts are sent and the selection stays.
        controller.Completed = true;
        controller.EnterResponse("A", AutoCheckStyle.Off);
        Assert.Equal(["Selection change: None -- Changed cells: {X=0,Y=0}"], events);
    }
}
