/*
 * Checks how a square takes a letter that is typed, merged from another copy or sent by the
 * server, and which rectangle encloses several squares. A memento gathers the response and its
 * marks in one value, so that a single comparison also catches a mark that should have been
 * dropped.
 */
using Tqv.Game.Core.Models;

namespace Tqv.Tests.Crossword.Model;

public class GridCellTests
{
    [Fact]
    public void A_revealed_square_is_locked()
    {
        var cell = new GridCell(0, 0, 'S', "STAR", false) { Response = "x", IsChecked = true, IsPencil = true };
        Assert.True(cell.NeedsResponse);
        // Revealing puts in the whole solution "STAR" and drops the check and pencil marks. The
        // two assignments after it must have no effect.
        cell.IsRevealed = true;
        cell.Response = "Q";
        cell.IsChecked = true;
        Assert.Equal(new GridCellMemento("STAR", false, true, false), cell.Memento);
        Assert.True(cell.IsCorrect);
        Assert.False(cell.NeedsResponse);

        cell.IsRevealed = false;
        Assert.Equal(default, cell.Memento);
    }

    [Theory]
    [InlineData("K", "M", false, "M")]
    [InlineData(null, "N", false, "N")]
    [InlineData("K", "N", false, "K")]
    [InlineData("K", "N", true, "N")]
    [InlineData("M", "N", true, "M")]
    [InlineData("K", null, true, "K")]
    public void The_right_answer_wins_over_the_preferred_one(
        string? own, string? other, bool otherHasPrecedence, string expected)
    {
        var cell = new GridCell(0, 0, 'M', null, false, own, false, false, false);
        // The solution is M, and M wins from either side. If neither is right, precedence decides
        // between K and N, but a missing response never displaces a letter. The pencil mark comes
        // along only with the other square's letter.
        cell.Merge(new GridCell(0, 0, 'M', null, false, other, false, false, isPencil: true), otherHasPrecedence);
        Assert.Equal(new GridCellMemento(expected, false, false, expected == other), cell.Memento);
    }

    [Theory]
    [InlineData(null, 'q', '1', "Q", false)]
    [InlineData("M", 'q', '1', "M", false)]
    [InlineData("K", '7', '1', "K", false)]
    [InlineData("K", '-', '4', "M", true)]
    public void The_servers_letter_replaces_what_is_not_right(
        string? own, char occupant, char status, string expected, bool isRevealed)
    {
        var cell = new GridCell(0, 0, 'M', null, false) { Response = own };
        // A right M stays although the server says q, and "7" is no letter, so K stays. In the
        // last row the square is revealed and takes its own solution, as "-" brings no letter.
        cell.BackendMerge(occupant, status);
        Assert.Equal((expected, isRevealed), (cell.Response, cell.IsRevealed));
    }

    [Fact]
    public void A_box_encloses_squares()
    {
        GridCell[] cells = [new(2, 5, 'A', null, false), new(4, 3, 'B', null, false)];
        // Columns 3 to 5 and rows 2 to 4 count with both ends, hence 3 by 3; at 0.5 a square the
        // height is 1.5.
        Assert.Equal("{X=3,Y=2,Width=3,Height=3}", GridCell.GetLogicalBoundingBox(cells).ToString());
        Assert.Equal(1.5f, GridCell.GetActualBoundingBox(cells, 0.5f).Height);
        Assert.True(GridCell.GetLogicalBoundingBox([]).IsEmpty);
    }
}
