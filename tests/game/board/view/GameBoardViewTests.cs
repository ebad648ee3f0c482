/*
 * Checks what the board's view does over time and at different sizes: animations, the celebration,
 * the timer, the tabs above the keyboard and the layout of the squares. Time moves only when a
 * test calls Pass, so the moments at which callbacks arrive can be read from the loop and compared
 * with seconds. Keys and clicks in between show whether the board is locked or free.
 */
using Engine;
using Norvo.UI;
using Norvo.UI.Widgets;
using Tqv.Game.Core.Controllers;
using Tqv.UI.Views;
using Tqv.Utility;

namespace Tqv.Tests.Board;

public class GameBoardViewTests
{
    private readonly ShownBoard board = new("CAT.", "ARE.", "BEAM");

    private GameBoardView View => board.View;

    [Fact]
    public void AResizeInTheMiddleOfALetterBlastLandsTheLettersAndLosesNothing()
    {
        board.Press("C");
        board.Puzzle.RevealRandom(3, board.Puzzle.Puzzle.Cells.TakeLast(3), null, CellAnimationKind.LetterBlast, null);
        // Well before the landing at 0.85 seconds, so the letters are still in flight and the X
        // typed next is refused.
        board.Pass(0.15);
        board.Press("X");
        Assert.Equal("C---------", board.Letters);

        board.Resize(ShownBoard.Wide);
        // The resize lands the flying letters at once instead of waiting for their time.
        Assert.Equal("C------EAM", board.Letters);
        Assert.Empty(board.Visible<Flight>());

        board.Resize(ShownBoard.Narrow);
        // Runs past the moment at which the blast would have ended, to show that nothing lands a
        // second time and that the board takes keys again.
        board.Pass(1.1);
        board.Press("A");
        Assert.Equal(("CA-----EAM", "0 2 Across"), (board.Letters, board.Selection));
    }

    [Fact]
    public void BackFromTheWideLayoutTheGridShows()
    {
        View.Keyboard.ViewTypePressed();

        board.Resize(ShownBoard.Wide);
        board.Resize(ShownBoard.Narrow);

        Assert.True(View.Grid.IsVisible);
        Assert.Empty(board.Visible<ListItemEntry>());
        Assert.Contains(board.Visible<Text>(), text => text.Content == "LIST");
    }

    /// <summary>
    /// The two numbers are the seconds until the letters land and until the board is released.
    /// </summary>
    [Theory]
    [InlineData(CellAnimationKind.LetterBlast, 0.85, 1.15)]
    [InlineData(CellAnimationKind.BulkReveal, 0.65, 2.15)]
    [InlineData(CellAnimationKind.FrenzyMode, 0.6, 0.9)]
    [InlineData(CellAnimationKind.RevealEntryAcross, 0.2, 1.2)]
    [InlineData(CellAnimationKind.W2ELetterBlast, 4.1, 4.5)]
    [InlineData(CellAnimationKind.W2ERevealWord, 5.3, 5.3)]
    public void AnAnimationTellsBothOfItsMomentsOnce(CellAnimationKind kind, double landing, double release)
    {
        using var link = new BoardLink(View, board.Puzzle);
        var word = board.Puzzle.SelectedEntry!;
        var start = board.Stage.Loop.Time;
        var moments = new List<double>();

        link.Animate(new(kind, word.Cells, word.Cells, null, word), Note, Note);
        // Six seconds outlast the longest animation, and ticks of 0.002 keep the measured moments
        // well within the tolerance of 0.06.
        board.Pass(6, tick: 0.002);

        Assert.Equal([landing, release], moments, (expected, actual) => Math.Abs(expected - actual) < 0.06);
        Assert.Empty(board.Visible<Flight>());

        moments.Clear();
        // With no squares to animate both callbacks still have to come, and at once, since no tick
        // follows.
        link.Animate(new(kind, [], null, null), Note, Note);
        Assert.Equal(2, moments.Count);

        void Note() => moments.Add(board.Stage.Loop.Time - start);
    }

    [Fact]
    public void WhoeverFailsAtTheLandingStillReleasesTheBoard()
    {
        var isReleased = false;

        // The landing throws at 0.85 seconds; the release due at 1.15 must come all the same, or
        // the board would stay locked.
        View.AnimateLetterBlast(board.Puzzle.SelectedEntry!.Cells,
            new(() => throw new InvalidOperationException(), () => isReleased = true));
        board.Pass(1.2);

        Assert.True(isReleased);
    }

    /// <summary>
    /// Left alone the celebration ends after 9 seconds. With a later key it ends at 2, the 1.2 and
    /// 0.8 seconds that pass before that key.
    /// </summary>
    [Theory]
    [InlineData(false, 9)]
    [InlineData(true, 2)]
    public void TheCelebrationIgnoresTheLastKeysOfATypistAndEndsAtALaterOne(bool pressesLater, double end)
    {
        var start = board.Stage.Loop.Time;
        var ends = new List<double>();
        View.ShowPuzzleCompleteAnimation(Palette.Mini, 38, () => ends.Add(board.Stage.Loop.Time - start));
        Assert.True(View.IsPuzzleCompleteAnimationInProgress());

        board.Pass(1.2);
        board.Press("C Escape");
        board.Click(board.Square(1, 1));
        board.Pass(0.8);
        // A repeated key comes from one that is being held, so even at this moment it must not end
        // the celebration.
        board.Press(pressesLater ? "Escape" : "*C");
        board.Pass(8);

        // Single also proves that the callback came only once, although time runs on to 10
        // seconds.
        Assert.Equal(end, Assert.Single(ends), 0.1);
        Assert.Equal(("----------", "0 0 Across"), (board.Letters, board.Selection));

        View.HidePuzzleCompleteAnimation();
        board.Press("C");
        Assert.Equal(("C---------", Colors.Card), (board.Letters, board.Square(2, 2).Ground));
    }

    [Fact]
    public void TheTimerLosesNothingToLateTicksAndStandsWhileItIsHeld()
    {
        board.Pass(2);
        Assert.Equal(0, board.Puzzle.TimerElapsed);

        View.canStartTimer = true;
        View.StartTimer();
        // These are 1420 ticks, and the second already begun counts, hence 100. A timer that
        // dropped the overshoot would need 15 ticks, or 1.05 seconds, for each count and fall
        // behind by about five.
        board.Pass(99.4, tick: 0.07);
        Assert.Equal(100, board.Puzzle.TimerElapsed);

        View.SetPaused(true);
        board.Pass(5);
        // The pause ends before the timer is held, so that each of the two has to stop it alone.
        View.SetPaused(false);
        View.IsTimerHeld = () => true;
        board.Pass(5);
        Assert.Equal(100, board.Puzzle.TimerElapsed);
    }

    [Fact]
    public void ATabShowsWhatMattersMostAndSeeWrongTellsItsLatestState()
    {
        View.SetHintCost(-20, -30, -40);
        View.SetHintAmounts(0, 3);
        View.UpdateSeeWrongIcon(true, false, 0);
        // Costs are given as negative numbers and shown without the sign. The second tab has no
        // stock and shows its price, while the third shows its stock of 3 instead of 40.
        Assert.Equal(["OFF", "30", "3"], View.Tabs.Tabs.Select(tab => tab.Words));

        View.UpdateSeeWrongIcon(true, true, 0);
        var toast = Assert.Single(board.Visible<Toast>());
        Assert.Equal("See Wrong turned ON", toast.Children.OfType<Text>().Single().Content);

        var refreshes = 0;
        View.RefreshPowerUpTabs += () => refreshes++;
        View.SetHintExpiryTimer(null, TimeUtils.Now.AddHours(29), TimeUtils.Now.AddSeconds(-1), null);
        board.Pass(4);
        // Of 29 hours only the full day is shown. The time that has already run out asks for one
        // refresh, not one for each of the four seconds.
        Assert.Equal(("1d", 1), (View.Tabs.LetterBlast.Words, refreshes));
        Assert.Empty(board.Visible<Toast>());
    }

    [Theory]
    [InlineData(405, 720)]
    [InlineData(540, 960)]
    [InlineData(777, 911)]
    [InlineData(1600, 900)]
    public void EveryEdgeOfASquareLiesOnAWholePixel(int width, int height)
    {
        // A width of 405 pixels leaves less than 20 for each of 21 squares and does not divide
        // evenly, so the squares cannot all be equally wide.
        var large = new ShownBoard([.. Enumerable.Repeat(new string('A', 21), 21)]);

        large.Resize(new(width, height));

        var squares = large.Puzzle.Puzzle.Cells.Select(cell => large.View.Grid[cell]!.WorldCorners).ToArray();
        // Corners 0 and 2 lie opposite each other, so together they give all four edges.
        Assert.All(squares.SelectMany(corners => new[] { corners[0].X, corners[0].Y, corners[2].X, corners[2].Y }),
            edge => Assert.Equal(MathF.Round(edge), edge, 0.01));
        Assert.InRange(squares.Select(corners => MathF.Round(corners[2].X - corners[0].X)).Distinct().Count(), 1, 2);
    }
}
