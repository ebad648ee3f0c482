/*
 * Checks the bytes in which a grid is saved, and that reading them gives the grid back. Each
 * square is placed in a grid of one row, after an empty place, packed, compared with the expected
 * bytes, and then unpacked and packed again.
 */
using Tqv.Game.Core.Models;

namespace Tqv.Tests.Crossword.Model;

public class SavedGridTests
{
    /// <summary>
    /// A response equal to a one-letter solution takes no byte of its own: A answered by A needs
    /// two bytes, by B four.
    /// </summary>
    public static TheoryData<GridCell, string> Squares => new()
    {
        { new(0, 1, 'A', null, false), "01 41" },
        { new(0, 1, 'A', null, false, "A", isChecked: true, false, false), "12 41" },
        { new(0, 1, 'A', null, true, "B", false, false, false), "0B 41 01 42" },
        { new(0, 1, 'A', null, false, "A", false, false, isPencil: true), "42 41" },
        { new(0, 1, 'S', "ST", false, "ST", false, isRevealed: true, false), "27 53 02 53 54 02 53 54" },
        { new(0, 1, 'Ñ', null, false, "Ā", false, false, false), "03 D1 01 3F" },
    };

    [Theory]
    [MemberData(nameof(Squares))]
    public void A_square_is_saved_in_few_bytes_and_comes_back_as_it_was(GridCell cell, string bytes)
    {
        var packed = new Puzzle(new PuzzleDescription(), new[,] { { null, cell } }).PackGrid();
        Assert.Equal($"01 02 00 {bytes}", BitConverter.ToString(packed).Replace('-', ' '));

        var grid = Puzzle.UnpackGrid(packed);
        Assert.Null(grid[0, 0]);
        // The bytes are compared and not the responses, because "Ā" is saved as 3F, a question
        // mark, and can't come back.
        Assert.Equal(packed, new Puzzle(new PuzzleDescription(), grid).PackGrid());
        Assert.Equal((cell.SolutionRebus, cell.Circled), (grid[0, 1]!.SolutionRebus, grid[0, 1]!.Circled));
    }

    [Fact]
    public void A_grid_that_was_cut_off_fails_as_a_whole()
    {
        var packed = Grids.Create("BAT", "A.E", "TEN").PackGrid();
        // Every shorter piece, even one of no bytes, must throw, so that no half-read grid gets
        // out.
        for (var length = 0; length < packed.Length; length++)
            Assert.Throws<ArgumentOutOfRangeException>(() => Puzzle.UnpackGrid(packed[..length]));
    }
}
