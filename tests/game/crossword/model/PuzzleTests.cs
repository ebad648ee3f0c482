/*
 * Checks the puzzle as a whole: the entries and numbers that follow from its shape, the walk
 * through the entries, progress and counts, merging and comparing. Grids.Create makes each puzzle
 * from rows of solution letters, with "." for a block. The tests write to the squares directly and
 * then ask the puzzle, whose answers must keep up with them.
 */
using Tqv.Game.Core.Models;
using static Tqv.Game.Core.Models.GridDirection;
using static Tqv.Game.Core.Models.SequenceNavigationStyle;

namespace Tqv.Tests.Crossword.Model;

public class PuzzleTests
{
    [Fact]
    public void Entries_and_numbers_follow_from_the_shape()
    {
        var puzzle = Grids.Create("ARM.", "LOAF", "LANE", ".DEW");
        Assert.Equal(
            "1-Across 4-Across 6-Across 7-Across 1-Down 2-Down 3-Down 5-Down", Names(puzzle.EntriesAcrossDown));
        Assert.Equal(
            "1-Across 1-Down 2-Down 3-Down 4-Across 5-Down 6-Across 7-Across", Names(puzzle.InterleavedEntries));
        Assert.Equal("ARM LOAF LANE DEW ALL ROAD MANE FEW",
            string.Join(' ', puzzle.EntriesAcrossDown.Select(entry => entry.Solution)));
        Assert.Equal(8, puzzle.GatTotalClueCount());
        // Row 1, column 3 is the F that starts 5-Down. The square at 1, 1 starts no entry, which
        // is told by 0.
        Assert.Equal(5, puzzle.GetClueNumber(puzzle.At(1, 3)));
        Assert.Equal(0, puzzle.GetClueNumber(puzzle.At(1, 1)));
    }

    [Fact]
    public void A_single_square_is_no_entry()
    {
        var puzzle = Grids.Create("A.B", "...");
        // Without entries the clue total is still 1, so it can't be used to find out whether there
        // are any.
        Assert.Equal((0, 1), (puzzle.EntriesCount, puzzle.GatTotalClueCount()));
    }

    [Theory]
    [InlineData(Bidirectional, "3-Across 1-Down 2-Down 1-Across")]
    [InlineData(Unidirectional, "3-Across 1-Across")]
    [InlineData(Interleaved, "1-Down 2-Down 3-Across 1-Across")]
    public void One_goes_round_through_the_entries(SequenceNavigationStyle style, string expected)
    {
        var puzzle = Grids.Create("AB", "CD");
        var first = puzzle.GetFirstEntry();
        var way = new List<GridEntry>();
        // The empty list lets the loop begin although it stands at its own end. Each entry is
        // added after the step, so the way starts with the second entry and ends with the first,
        // and way[^2] is the one before the first.
        for (var entry = first; way.Count == 0 || entry != first; way.Add(entry))
            entry = puzzle.GetNextEntry(entry, style, null)!;
        Assert.Equal(expected, Names(way));
        Assert.Equal(way[^2], puzzle.GetPreviousEntry(first, style, null));
        // The filter admits only the start itself, and the walk gives null instead of returning to
        // it.
        Assert.Null(puzzle.GetNextEntry(first, style, entry => entry == first));
        Assert.Null(puzzle.GetNextEntry(first, SequenceNavigationStyle.None, null));
    }

    [Theory]
    [InlineData(200, 1, 1)]
    [InlineData(200, 199, 99)]
    [InlineData(200, 200, 100)]
    [InlineData(8, 0, 0)]
    [InlineData(8, 1, 12)]
    [InlineData(8, 3, 38)]
    public void Progress_is_0_only_at_the_beginning_and_100_only_at_the_end(int squares, int filled, int percent)
    {
        var puzzle = Grids.Create(new string('A', squares));
        foreach (var cell in puzzle.Cells.Take(filled))
            cell.Response = "X";
        // Halves go to the even number: 12.5 becomes 12 and 37.5 becomes 38. The ends are kept
        // apart from that: 1 of 200 is 0.5 and shows 1, and 199 of 200 is 99.5 and shows 99.
        Assert.Equal(percent, puzzle.CompletionPercent);
    }

    [Fact]
    public void The_count_of_filled_squares_follows_every_change()
    {
        var puzzle = Grids.Create("ABCDEF");
        var cells = puzzle.Cells;
        // Each square changes in a different way, and the counts must follow all of them. Squares
        // 0 and 5 end up right, 1 and 4 wrong, 2 revealed and 3 empty.
        cells[0].Response = "a";
        cells[1].Response = "X";
        cells[2].IsRevealed = true;
        cells[3].Response = "D";
        cells[3].Clear(uncheck: true);
        cells[4].Memento = cells[1].Memento;
        cells[5].BackendMerge('f', '1');
        Assert.Equal(5, puzzle.GetFilledCellCount(out var correct, out var incorrect, out var revealed));
        Assert.Equal((2, 2, 1), (correct, incorrect, revealed));

        // Square 2 is empty again, and square 1 turns from wrong to right because its solution
        // changed, not its response.
        cells[2].IsRevealed = false;
        cells[1].Solution = 'X';
        puzzle.GetFilledCellCount(out correct, out incorrect, out revealed);
        Assert.Equal((3, 1, 0), (correct, incorrect, revealed));
    }

    [Fact]
    public void Copies_of_a_puzzle_merge_only_if_their_shapes_agree()
    {
        var puzzle = Grids.Create("AB", "CD");
        puzzle.At(0, 0).Response = "X";
        var other = Grids.Create("AB", "CD");
        other.At(0, 0).Response = "A";
        other.At(1, 1).Response = "X";
        // The other copy's A replaces the X although it has no precedence, because A is right. Its
        // wrong X at 1, 1 is taken too, as that square was empty here.
        puzzle.Merge(other, otherHasPrecedence: false);
        Assert.Equal("A- -X", puzzle.Responses());

        // One stranger differs in size, the other only in a block. Both must be refused before any
        // square is changed, as the unchanged responses show.
        foreach (var stranger in new[] { Grids.Create("AB."), Grids.Create("AB", "C.") })
            Assert.Throws<ArgumentException>(() => puzzle.Merge(stranger, otherHasPrecedence: true));
        Assert.Equal("A- -X", puzzle.Responses());
    }

    [Fact]
    public void Differences_are_told_line_by_line()
    {
        var puzzle = Grids.Create("AB", "CD");
        // One changed letter is told twice, once for each entry through that square.
        var other = Grids.Create("AB", "CE");
        other.Entry(1, Across).Clue = "The first two";
        ((PuzzleDescription)other.Description).Title = "Letters";
        var diffs = new List<string>();
        Puzzle.Diff(puzzle, other, diffs);
        Assert.Equal(
            ["Title:  --> Letters", "1A clue:  --> The first two", "3A solution: CD --> CE", "2D solution: BD --> BE"],
            diffs);
    }

    private static string Names(IEnumerable<GridEntry> entries) =>
        string.Join(' ', entries.Select(entry => entry.ClueAddress));
}
