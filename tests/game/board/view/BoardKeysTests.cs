/*
 * Presses keys and clicks on a board of three short rows, without a game, and compares the letters
 * and the selection. Letters has one character for each of the ten white squares, row by row; a
 * selection reads row, column and direction, counted from zero. The test framework makes a new
 * object for each case, so each one starts on an empty grid at "0 0 Across".
 */
using Engine;
using Tqv.Game.Core.Models;
using Tqv.UI.Views;

namespace Tqv.Tests.Board;

public class BoardKeysTests
{
    /// <summary>
    /// The last column is white only in the bottom row, so the M belongs to no word down.
    /// </summary>
    private readonly ShownBoard board = new("CAT.", "ARE.", "BEAM");

    /// <summary>
    /// Held keys repeat for moving and erasing but not for letters: "C *C *C" types one C, while
    /// "Tab *Tab" goes on to the third row.
    /// </summary>
    [Theory]
    [InlineData("C A", "CA--------", "0 2 Across")]
    [InlineData("C *C *C", "C---------", "0 1 Across")]
    [InlineData("^C", "----------", "0 0 Across")]
    [InlineData("Right", "----------", "0 1 Across")]
    [InlineData("Down", "----------", "0 0 Down")]
    [InlineData("Down Down", "----------", "1 0 Down")]
    [InlineData("Right *Right *Right", "----------", "0 2 Across")]
    [InlineData("Right Right Right", "----------", "1 0 Across")]
    [InlineData("Left Up", "----------", "2 2 Across")] // no word crosses the last square
    [InlineData("Space", "----------", "0 0 Down")]
    [InlineData("Enter Enter", "----------", "0 0 Across")]
    [InlineData("Tab *Tab", "----------", "2 0 Across")]
    [InlineData("Tab +Tab", "----------", "0 0 Across")]
    [InlineData("C A Backspace *Backspace", "----------", "0 0 Across")]
    [InlineData("C A Left Delete Delete", "C---------", "0 1 Across")]
    [InlineData("End", "----------", "0 2 Across")]
    [InlineData("C A Home", "CA--------", "0 0 Across")]
    public void OnTheGrid(string keys, string letters, string selection)
    {
        board.Press(keys);

        Assert.Equal((letters, selection), (board.Letters, board.Selection));
    }

    /// <summary>
    /// Left and right stay within the word here, so three times Right stops at "0 2", where the
    /// grid goes on to "1 0". Up and down walk the clues, across before down; Up on the first wraps
    /// to the last, but a held Up stops there.
    /// </summary>
    [Theory]
    [InlineData("Right Right Right", "0 2 Across")]
    [InlineData("C A T Up", "0 0 Across")] // also to a solved clue
    [InlineData("Down Down Down Right", "1 0 Down")]
    [InlineData("*Up", "0 0 Across")]
    [InlineData("Up", "0 2 Down")]
    public void InTheList(string keys, string selection)
    {
        board.View.Keyboard.ViewTypePressed();

        board.Press(keys);

        Assert.Equal(selection, board.Selection);
    }

    [Fact]
    public void DeleteLeavesARevealedSquare()
    {
        board.Puzzle.RevealCell();

        board.Press("Delete");

        Assert.Equal("C---------", board.Letters);
    }

    [Fact]
    public void OverlappingKeysAllCountAndLookPressedUntilTheWindowLosesTheFocus()
    {
        // No key is released before the next goes down, as happens in fast typing.
        foreach (var key in new[] { Key.C, Key.A, Key.T })
            board.Stage.Keyboard.Press(new(key));
        board.Stage.Keyboard.Release(Key.C);

        Assert.Equal("CAT-------", board.Letters);
        Assert.Equal([false, true, true], "CAT".Select(letter => board.View.Keyboard[$"{letter}"].IsDown));
        Assert.True(board.Stage.Pointer.IsHidden);
        Assert.False(board.Stage.Keyboard.WantsText);

        board.Stage.Keyboard.ReleaseAll();
        board.Stage.Pointer.Move(new(5, 5));

        Assert.DoesNotContain(board.Visible<KeyCap>(), key => key.IsDown);
        Assert.False(board.Stage.Pointer.IsHidden);
    }

    [Fact]
    public void ButtonsHaveTheKeysOnlyAfterF6AndUntilALetter()
    {
        var used = new List<string>();
        board.View.UseHint += used.Add;

        board.Click(board.View.Tabs.SeeWrong);
        // A click does not give the button the keys: Space still turns the direction on the grid
        // and uses no second hint.
        board.Press("Space");
        Assert.Equal(("0 0 Down", 1), (board.Selection, used.Count));

        board.Press("F6 Down Space");
        Assert.Equal(("0 0 Down", 2), (board.Selection, used.Count));

        // The letter takes the keys back to the grid. It moves down to "1 0", and Space then turns
        // to across.
        board.Press("C Space");
        Assert.Equal(("1 0 Across", 2), (board.Selection, used.Count));
    }

    [Fact]
    public void ASquareAnswersWhenTheButtonGoesDownAndAKeyWhenItComesUp()
    {
        board.PointDown(board.Square(1, 1));
        Assert.Equal("1 1 Across", board.Selection);
        board.Click(board.Square(1, 1));
        Assert.Equal("1 1 Down", board.Selection);

        board.PointDown(board.View.Keyboard["R"]);
        Assert.Equal("----------", board.Letters);
        // While the key is held a second text shows its letter, which goes away with the release.
        Assert.Equal(2, board.Visible<Text>().Count(text => text.Content == "R"));
        board.Stage.Pointer.Up(PointerButton.Left);

        Assert.Equal("----R-----", board.Letters);
        Assert.Single(board.Visible<Text>(), text => text.Content == "R");
    }

    [Fact]
    public void RowsOfBothLayoutsSelectTheirWord()
    {
        board.View.Keyboard.ViewTypePressed();
        // Clue 5 across is BEAM, and its fourth box is the M at row 2, column 3.
        board.Click(board.Row(5, GridDirection.Across).Boxes[3]);
        Assert.Equal("2 3 Across", board.Selection);

        board.Resize(ShownBoard.Wide);
        board.Click(board.Row(2, GridDirection.Down));
        Assert.Equal("0 1 Down", board.Selection);
    }
}
