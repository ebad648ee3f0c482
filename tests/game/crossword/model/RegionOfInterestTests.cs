/*
 * Checks which entries and squares belong to a region around a pivot entry, and how one walks
 * within it. All tests share a full three by three grid, in which 1, 2 and 3 go down and 1, 4 and
 * 5 go across. Squares are written as row, column and direction.
 */
using Tqv.Game.Core.Models;
using static Tqv.Game.Core.Models.GridDirection;
using static Tqv.Game.Core.Models.SequenceDirection;

namespace Tqv.Tests.Crossword.Model;

public class RegionOfInterestTests
{
    private readonly Puzzle puzzle = Grids.Create("ABC", "DEF", "GHI");

    [Fact]
    public void A_region_holds_the_entries_that_cross_its_pivot()
    {
        var pivot = puzzle.Entry(2, Down);
        var region = new RegionOfInterest(RoiKind.IntersectingEntries, pivot);
        Assert.Equal("2-Down 1-Across 4-Across 5-Across",
            string.Join(' ', region.Entries.Select(entry => entry.ClueAddress)));
        // The three crossing rows cover the whole grid, and the squares they share with the pivot
        // count once.
        Assert.Equal(9, region.CellSet.Length);
        Assert.Equal(pivot, region.GetNextEntry(puzzle.Entry(5, Across), null));
        Assert.Equal(puzzle.Entry(5, Across), region.GetPreviousEntry(pivot, null));
        // 1-Down is not in the region, so there is no next entry to tell.
        Assert.Null(region.GetNextEntry(puzzle.Entry(1, Down), null));

    }

    [Theory]
    [InlineData(SequenceOrder.Geometric, "2 1 Down", "0 0 Across")]
    [InlineData(SequenceOrder.Geometric, "2 2 Across", "0 1 Down")]
    [InlineData(SequenceOrder.Numerical, "0 2 Across", "1 0 Across")]
    [InlineData(SequenceOrder.Numerical, "2 2 Across", "0 1 Down")]
    [InlineData(SequenceOrder.Numerical, "0 0 Down", null)]
    public void One_goes_round_square_by_square_within_a_region(SequenceOrder order, string from, string? expected)
    {
        // From the last square of an entry the walk goes to the first square of the region's next
        // one. "2 2 Across" ends the last entry and leads back to the pivot, while "0 0 Down" lies
        // on an entry outside and gives null.
        var region = new RegionOfInterest(RoiKind.IntersectingEntries, puzzle.Entry(2, Down));
        Assert.Equal(expected, region.GetSequenceVector(GridVector.Parse(from), Next, order, null)?.ToString());
    }

    [Fact]
    public void A_pivot_without_references_is_a_region_of_its_own()
    {
        var pivot = puzzle.GetFirstEntry();
        var region = new RegionOfInterest(RoiKind.RelatedEntries, pivot);
        Assert.Equal([pivot], region.Entries);
        // There is no other entry to go to, but square by square the walk still turns from the end
        // of the pivot to its start.
        Assert.Null(region.GetNextEntry(pivot, null));
        Assert.Equal("0 0 Across", region.GetSequenceVector(
            GridVector.Parse("0 2 Across"), Next, SequenceOrder.Numerical, null)?.ToString());
        // Regions are equal only if the kind agrees as well as the pivot.
        Assert.NotEqual(new RegionOfInterest(RoiKind.IntersectingEntries, pivot), region);
        Assert.Equal(new RegionOfInterest(RoiKind.RelatedEntries, pivot), region);
    }
}
