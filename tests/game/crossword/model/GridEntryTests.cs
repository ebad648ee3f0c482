/*
 * Checks what an entry learns from its clue's text, how references lead from entry to entry, and
 * when an entry counts as checked. The first two tests need text alone; the others take linked
 * entries and squares from a small puzzle.
 */
using Tqv.Game.Core.Models;
using static Tqv.Game.Core.Models.GridDirection;

namespace Tqv.Tests.Crossword.Model;

public class GridEntryTests
{
    /// <summary>
    /// A number without a direction borrows the one that follows: "17- and 23-Across" names two
    /// clues. The last two rows keep an empty result apart from null, so callers must be ready for
    /// both.
    /// </summary>
    [Theory]
    [InlineData("See 17- and 23-Across", "17-Across 23-Across")]
    [InlineData("With 5-Down and 9-across", "5-Down 9-Across")]
    [InlineData("Across the road-Across", "")]
    [InlineData("Of 3-D films", null)]
    public void A_clue_names_other_clues(string clue, string? expected)
    {
        var found = GridEntry.ParseClueReferences(clue);
        Assert.Equal(expected, found is null ? null : string.Join<ClueVector>(' ', found));
    }

    /// <summary>
    /// The lengths must be digits in brackets at the very end; even a trailing space spoils them.
    /// </summary>
    [Theory]
    [InlineData("Out of bed (3,2)", true)]
    [InlineData("Out of bed (up)", false)]
    [InlineData("Out of bed (2) ", false)]
    public void A_clue_tells_lengths_itself(string clue, bool expected) =>
        Assert.Equal(expected, new GridEntry(default, Across, 1) { Clue = clue }.HasExplicitEnumeration);

    [Fact]
    public void References_are_followed_over_other_clues()
    {
        var puzzle = Grids.Create("ABC", "DEF", "GHI");
        var (first, second, third) = (puzzle.Entry(1, Across), puzzle.Entry(2, Down), puzzle.Entry(5, Across));
        first.AddReference(second, ClueReferenceDirection.Forward);
        first.AddReference(second, ClueReferenceDirection.Backward);
        first.AddReference(first, ClueReferenceDirection.Forward);
        second.AddReference(third, ClueReferenceDirection.Forward);
        third.AddReference(first, ClueReferenceDirection.Forward);
        // Adding the same entry forward and backward gives one reference with both directions, and
        // the entry's reference to itself is dropped.
        Assert.Equal(ClueReferenceDirection.Bidirectional, Assert.Single(first.DirectReferences!).Value);
        // The references form a ring from first over second and third to first again. The walk has
        // to end there and doesn't list its own start.
        Assert.Equal([second, third], first.ReachableReferences);
    }

    [Fact]
    public void An_entry_is_checked_when_more_than_half_of_its_letters_are()
    {
        var entry = Grids.Create("ABCDE").GetFirstEntry();
        Assert.False(entry.IsChecked);
        // The fifth square stays empty. Two checks are too few, whether counted against five
        // squares or four letters; three are enough either way.
        foreach (var cell in entry.Cells.Take(4))
            cell.Response = "X";
        entry.Cells[0].IsChecked = entry.Cells[1].IsChecked = true;
        Assert.False(entry.IsChecked);
        entry.Cells[2].IsChecked = true;
        Assert.True(entry.IsChecked);
    }
}
