/*
 * Checks how a square and its direction are read from text, and how clue addresses sort. The text
 * gives row, column and direction, the last by name or number, whereas Point wants the column
 * first.
 */
using System.Drawing;
using Tqv.Game.Core.Models;

namespace Tqv.Tests.Crossword.Model;

public class VectorTests
{
    [Theory]
    [InlineData("3 7 Down", 3, 7, GridDirection.Down)]
    [InlineData("0 4 1", 0, 4, GridDirection.Across)]
    public void A_square_and_direction_are_read_from_text(string text, int row, int column, GridDirection direction) =>
        Assert.Equal(new GridVector(new Point(column, row), direction), GridVector.Parse(text));

    /// <summary>
    /// A number too large for an int must also end in a FormatException, not an overflow.
    /// Enum.Parse alone would take "7" and "None,Across", so these rows need a check of their own.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("3  7 Down")]
    [InlineData("3 x Down")]
    [InlineData("3 99999999999 Down")]
    [InlineData("3 7 down")]
    [InlineData("3 7 7")]
    [InlineData("3 7 None,Across")]
    public void Other_texts_name_no_square(string text) =>
        Assert.Equal($"Invalid GridVector string: {text}",
            Assert.Throws<FormatException>(() => GridVector.Parse(text)).Message);

    /// <summary>
    /// Direction goes before number, so 17-Across comes ahead of 1-Down.
    /// </summary>
    [Fact]
    public void Clues_are_sorted_by_direction_and_number() =>
        Assert.Equal("2-Across 17-Across 1-Down", string.Join(' ', new ClueVector[]
        {
            new(1, GridDirection.Down), new(17, GridDirection.Across), new(2, GridDirection.Across),
        }.Order()));
}
