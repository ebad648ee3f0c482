/*
 * Plays puzzles on the board of a running game and checks what has to outlive a keystroke: the
 * puzzle's record, the stored grid, the timer and the requests that reach the server.
 * RunningGame.Play runs each test body on the test's own folder, and a BoardPlayer presses the
 * keys and lets time pass. The folder lives as long as the test object, so a second Play in one
 * test goes on from what the first one left.
 */
using Engine;
using Engine.Tests;
using Norvo.UI.Gallery;
using Tqv.Core;
using Tqv.GameStates;
using Tqv.Tests.Crossword;
using static Tqv.Core.PuzzleManager;
using static Tqv.Tests.Board.BoardPlayer;

namespace Tqv.Tests.Board;

public sealed class GameBoardControllerTests : IDisposable
{
    private const string Complete = "user_puzzles/complete";
    private const string AlmostThere = "Almost there: some letters are wrong";

    private readonly TestFolder place = new();

    /// <summary>
    /// True for any current state but the board, however the board was left, so a test that cares
    /// about the way out has to check that separately.
    /// </summary>
    private static bool IsAfterPlay => !GameMvt.Instance.GameStateManager.Current<GameStateBoard>();

    public void Dispose() => place.Dispose();

    [Fact]
    public void ASolveIsStoredAtOnceCelebratedAndPostedOnce() => RunningGame.Play(place, game =>
    {
        var player = new BoardPlayer(game).Begin();
        player.Pass(3);
        player.Fill();
        // Taken right after the last letter, so that the comparison at the end fails if the
        // seconds of the celebration were added to the record.
        var seconds = player.Solver.TimerElapsed;
        Assert.True(player.Record.IsCompleted);

        // The typist's last keys.
        player.Press(Key.Escape);
        player.Pass(3);
        Assert.True(game.Sees("Solved!") && !IsAfterPlay);
        player.Press(Key.Escape);
        // The request may arrive later than the change of state, so both are waited for.
        game.Until(() => IsAfterPlay && place.CountRequests(Complete) > 0);

        Assert.False(GameMvt.Instance.GameStateManager.Contains<GameStateExitPuzzleOverlay>());
        Assert.Equal((seconds, 1), (player.Record.Elapsed, place.CountRequests(Complete)));
    });

    [Fact]
    public void NeitherASilentServerNorFailingFollowUpsKeepThePlayerOnTheBoard()
    {
        RunningGame.Play(place, game =>
        {
            var player = new BoardPlayer(game).Begin();
            // One square stays empty, so that the trigger is in place for the letter that solves
            // the puzzle and not for the ones before it.
            player.Fill(left: 1);
            var database = GameMvt.Instance.LocalDatabaseManger.TqvDatabase;
            database.Write($"CREATE TEMP TRIGGER broken BEFORE UPDATE ON settings BEGIN SELECT RAISE(FAIL, 'no'); END");
            player.Fill();
            database.Write($"DROP TRIGGER broken");
            // No key is pressed here: the celebration has to end by itself, although the server is
            // silent and a write to the settings failed during the solve.
            player.Pass(11.5);
            Assert.True(IsAfterPlay && player.Record.IsCompleted);
        }, "*/complete=silent");

        // The silent run may have counted requests already, so the second run, which has no fault,
        // must raise the number: a solve that got no answer is posted again at the next start.
        var before = place.CountRequests(Complete);
        RunningGame.Play(place, game => game.Until(() => place.CountRequests(Complete) > before));
    }

    [Fact]
    public void WhatIsTypedIsInTheFileASecondLater() => RunningGame.Play(place, game =>
    {
        var player = new BoardPlayer(game).Begin();
        player.Pass(2);
        player.Type();
        player.Type(isRight: false);
        player.Press(Key.Space);
        // Nothing closes the board, so only saving during play can have put the letters into the
        // file.
        player.Pass(1.05);

        var stored = Store.LoadPuzzle(player.Record.ID, out var state);
        Assert.Equal(player.Solver.Puzzle.Responses(), stored.Responses());
        Assert.Equal(player.Solver.Selection, state.Selection);
        // Two seconds passed before the first letter, hence the lower bound; the timer may have
        // run on since the save, hence the upper one.
        Assert.InRange(state.TimerElapsed, 2, player.Solver.TimerElapsed);
    });

    [Fact]
    public void TheTimerStandsUnderAPopupAndWhileMinimisedAndEnterLeaves() => RunningGame.Play(place, game =>
    {
        var player = new BoardPlayer(game).Begin();
        var solver = player.Solver;
        player.Type();
        player.Press(Key.Escape);
        player.Press(Key.Escape);
        game.Until(() => game.Sees("Leave this puzzle?"));
        Assert.Equal(0, SecondsCounted());
        player.Press(Key.Escape);
        // The timer counts whole seconds, so one second either way is allowed for five seconds of
        // play.
        Assert.InRange(SecondsCounted(), 4, 6);
        game.Application.Lifecycle.SetPaused(true);
        Assert.Equal(0, SecondsCounted());
        game.Application.Lifecycle.SetPaused(false);
        Assert.InRange(SecondsCounted(), 4, 6);

        player.Press(Key.Escape);
        player.AnswerPopupsUntil(() => player.Board is null);
        // The local still holds the solver of the board that was left, which must not go on
        // counting; Begin then loads another one from the file.
        Assert.Equal(0, SecondsCounted());
        player.Begin();
        Assert.Equal(solver.Puzzle.Responses(), player.Solver.Puzzle.Responses());
        Assert.InRange(player.Solver.TimerElapsed - solver.TimerElapsed, 0, 1);

        int SecondsCounted()
        {
            var before = solver.TimerElapsed;
            player.Pass(5);
            return solver.TimerElapsed - before;
        }
    });

    [Fact]
    public void AFullGridWithMistakesSaysSoOnce() => RunningGame.Play(place, game =>
    {
        var player = new BoardPlayer(game).Begin();
        player.Type(isRight: false);
        player.Fill();
        game.Until(() => game.Sees(AlmostThere));
        // The first message has to be gone, or the check below would see it and take it for a
        // second one.
        game.Until(() => !game.Sees(AlmostThere));
        player.Type(isRight: false);
        player.Pass(0.5);

        Assert.False(game.Sees(AlmostThere) || player.Record.IsCompleted);
        Assert.True(Store.GetAlmostThereShown(player.Record.ID));
    });

    [Fact]
    public void AGridThatWasSavedFullAndRightIsCompletedWhenPlayBegins() => RunningGame.Play(place, game =>
    {
        var player = new BoardPlayer(game);
        var puzzle = Store.LoadPuzzle(player.Record.ID, out var state);
        foreach (var cell in puzzle.Cells)
            cell.Response = $"{cell.Solution}";
        // The full grid goes straight into the store with no key typed, so only the start of play
        // can notice that it is solved.
        Store.SavePuzzle(player.Record.ID, puzzle, state);

        Assert.True(player.Begin().Record.IsCompleted);
    });

    [Fact]
    public void AReplayEmptiesTheRowAndTellsTheServer() => RunningGame.Play(place, game =>
    {
        var player = new BoardPlayer(game).Begin();
        player.Pass(3);
        player.Fill();
        player.AnswerPopupsUntil(() => player.Board is null);
        player.Begin().Pass(1);

        player.Board!.OnReplay(null);

        Assert.True(player.Record is { IsCompleted: false, CompletionPercent: 0, Elapsed: 0 });
        game.Until(() => place.CountRequests("user_puzzles/replay_puzzle") == 1);
    });

    [Fact]
    public void APuzzleThatCannotBeReadCostsOneSentence() => RunningGame.Play(place, game =>
    {
        var player = new BoardPlayer(game);
        // The puzzle's row remains and can still be opened, but its clues are gone.
        GameMvt.Instance.LocalDatabaseManger.TqvDatabase.Write($"DELETE FROM puzzle_clue");
        player.Open();

        game.Until(() => game.Sees("This puzzle could not be opened."));
        Assert.Null(player.Board);
    });

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1280, 800)]
    public void ALetterAndASecondDrawLittle(int width, int height) => RunningGame.Play(place, game =>
    {
        var stage = game.Application.Stage;
        stage.Resize(new(width, height));
        var player = new BoardPlayer(game, ShowPuzzleGridType.regular).Begin();
        using var picture = new KeptPicture(stage);
        player.Pass(2);
        picture.Update();
        picture.Update();

        player.Pass(1);
        // At 540 by 960 the upper bound is 5184 of 518400 pixels. The lower one makes sure that
        // the second was drawn at all.
        Assert.InRange(ShareDrawn(), 0.0001, 0.01);
        player.Type(isRight: false);
        Assert.InRange(ShareDrawn(), 0.001, 0.3);
        player.Press(Key.Tab);
        player.Pass(1);
        // Drawing little is worth something only if no changed pixel was left out.
        Assert.Null(picture.FindStalePixel());

        double ShareDrawn() => picture.Update().Sum(area => area.Width * area.Height) / (double)(width * height);
    });
}
