/*
 * Uses the power-ups, frenzy and the rewarded video in a signed-in game and compares the letters
 * they reveal with the coins they cost. Play starts the game, fills the fields game and player and
 * runs the test's work; Use, SolveWords and ExpectCoins read those fields and so work only inside
 * it. Experiments are set on the folder before Play. A player starts with 250 coins, and a second
 * Play in the same test continues with the same puzzle and purse.
 */
using Engine;
using Engine.Tests;
using Tqv.Core;
using Tqv.Game.Managers;
using Tqv.GameStates;
using Tqv.UI.Controllers;
using Tqv.UI.Views;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;

namespace Tqv.Tests.Board;

public sealed class PowerUpTests : IDisposable
{
    private readonly TestFolder place = new();
    /// <summary>
    /// Both fields are null until Play sets them, and each Play replaces them.
    /// </summary>
    private RunningGame game = null!;
    private BoardPlayer player = null!;

    private static TqvGame Game => GameMvt.Instance;

    private static bool IsAsked => Game.GameStateManager.Contains<GameStateGameHintUsageOverlay>();

    /// <summary>
    /// Counts only squares that the game revealed; letters typed by the player do not count, even
    /// when they are right.
    /// </summary>
    private int Revealed => player.Solver.Puzzle.Cells.Count(static cell => cell.IsRevealed);

    public void Dispose() => place.Dispose();

    [Fact]
    public void SeeWrongIsAskedForOnceAndPaidOnceForAPuzzle()
    {
        Play(ShowPuzzleGridType.mini, () =>
        {
            // Kept before typing, because a letter moves the selection on to the next square.
            var cell = player.Solver.SelectedCell;
            player.Type(isRight: false);

            // The first use asks and turns the checking on, the second turns it off and the third
            // on again, both unasked. One payment of 20 leaves 230 of the 250 coins.
            Assert.True(Use(PowerUp.SeeWrong) && cell.IsChecked);
            Assert.False(Use(PowerUp.SeeWrong) || cell.IsChecked);
            Assert.True(!Use(PowerUp.SeeWrong) && cell.IsChecked);
            ExpectCoins(230);
        });
        Play(ShowPuzzleGridType.mini, () =>
        {
            // The new run finds the power-up bought and still on, so both were stored with the
            // puzzle.
            Assert.Equal("ON", player.View.Tabs.SeeWrong.Words);
            ExpectCoins(230);
        });
    }

    [Theory]
    [InlineData(ShowPuzzleGridType.regular, "7", 10)]
    [InlineData(ShowPuzzleGridType.mini, "7", 5)]
    [InlineData(ShowPuzzleGridType.midi, "8", 8)]
    [InlineData(ShowPuzzleGridType.midi, "many", 7)]
    public void ALetterBlastBringsWhatItPromises(ShowPuzzleGridType size, string midiLetters, int letters)
    {
        // The experiment counts for the midi size alone: "7" leaves a regular grid at 10 letters
        // and a mini at 5. A value that is no number, such as "many", gives 7.
        place.SetExperiment("TQV_MidiHelper_Config", $$"""{"letter_blast_quantity": "{{midiLetters}}"}""");
        Play(size, () =>
        {
            player.View.HintPressed(PowerUp.LetterBlast.Id);
            game.Until(() => game.Sees($"Show {letters} random letters in the puzzle for 10 coins?"));
            player.AnswerPopupsUntil(() => Revealed > 0);

            Assert.Equal(letters, Revealed);
            ExpectCoins(240);
        });
    }

    [Fact]
    public void TheStockGoesUnaskedAndWhatRevealsNothingCostsNothing() => Play(ShowPuzzleGridType.mini, () =>
    {
        game.Backend.Wallets.Give(Game.PlayerId, "one_reveal_word");
        // The word was given on the server, so the tab can show a stock of 1 only after a sync.
        game.Await(Game.UserDataSyncManager.SyncUserDataAsync(true));
        Assert.Equal("1", player.View.Tabs.RevealWord.Words);
        var word = player.Solver.SelectedEntry!;

        Assert.False(Use(PowerUp.RevealWord));
        // The word is complete by now, so the second use has nothing to reveal. The stock is gone
        // and the tab shows the price of 10, yet the player is neither asked nor charged.
        player.Solver.TapEntry(word);
        Assert.False(Use(PowerUp.RevealWord));

        Assert.Equal((word.Length, "10"), (Revealed, player.View.Tabs.RevealWord.Words));
        ExpectCoins(250);
    });

    [Fact]
    public void WithTooFewCoinsNothingIsSpentAndTheTimerRunsOn() => Play(ShowPuzzleGridType.mini, () =>
    {
        // Each debit takes 5 coins: 250 less 49 times 5 leaves 5, too few for any of the three
        // power-ups.
        for (var i = 0; i < 49; i++)
            game.Await(Game.CoinManager.PostTransactionAsync(CoinTransaction.DebitArchiveMiniPuzzle));

        // Use returns false each time, so the chain does not stop early and all three are tried.
        Assert.False(Use(PowerUp.SeeWrong) || Use(PowerUp.LetterBlast) || Use(PowerUp.RevealWord));
        var seconds = player.Solver.TimerElapsed;
        player.Pass(2.1);

        Assert.True(Revealed == 0 && !player.Solver.CanAutoCheck && player.Solver.TimerElapsed > seconds);
        ExpectCoins(5);
    });

    [Fact]
    public void WithoutASessionNobodyCanPaySoNothingIsRevealed()
    {
        // This run only leaves a signed-in player's data in the folder; the next one cannot create
        // a session and still has to show the 250 coins.
        Play(ShowPuzzleGridType.mini, static () => { });
        Play(ShowPuzzleGridType.mini, () =>
        {
            player.View.HintPressed(PowerUp.RevealWord.Id);
            game.Until(() => game.Sees(ErrorMessages.NoSession));
            Assert.Equal((0, 250), (Revealed, Game.CoinManager.CoinBalance));
        }, "*sessions/create=500");
    }

    [Fact]
    public void TheSelectorOfAReplayCountsTheCoinsAndIsTheAnswer() => Play(ShowPuzzleGridType.regular, () =>
    {
        player.Board!.OnReplay(null);
        // Copied into an array first, so that pressing a row cannot disturb the search that finds
        // the rows.
        foreach (var row in game.Visible<PowerupSelector>().ToArray())
            row.ButtonPressed();
        // See Wrong for 20, a blast for 10 and a word for 10 make 40, taken from 250 before
        // anything is confirmed.
        Assert.Equal(210, PowerupSelector.balanceAvailable);

        player.Press(Key.Enter);
        // The three letters of the word and the ten of the blast add up to 13 only if the blast
        // picks none of the word's squares.
        game.Until(() => Revealed == "PIE".Length + 10);

        Assert.True(player.Board.Controller!.SeeWrong && !IsAsked);
        ExpectCoins(210);
    });

    [Theory]
    [InlineData(true, 5)]
    [InlineData(false, 0)]
    public void TheThirdRightWordBringsFrenzy(bool isWanted, int letters) => Play(ShowPuzzleGridType.regular, () =>
    {
        Game.User.Settings.FrenzyMode = isWanted;
        // Two words must bring nothing; the third brings five letters and the popup, or neither
        // when the setting is off.
        SolveWords(2);
        Assert.Equal(0, Revealed);

        SolveWords(1);
        player.Pass(1);

        Assert.Equal((letters, isWanted), (Revealed, Game.GameStateManager.Current<GameStateFrenzyMode>()));
    });

    [Fact]
    public void FrenzyTakesNoLetterFromATypistAndIsExplainedInHisPause()
    {
        place.SetExperiment("TQV_FrenzyMode_Config", """
            {"regularEnabled": true, "regularConfig": {
                "NoOfLettersToBeUnlock": 5, "MinWordsToFirstFrenzy": 1, "FrenzyStopThreshold": 100}}
            """);
        Play(ShowPuzzleGridType.regular, () =>
        {
            // So that his letters go to the same squares wherever frenzy's fall.
            var settings = Game.User.Settings;
            settings.SkipCompletedCells = settings.SkipCompletedEntries = settings.AutoAdvanceEntry = false;
            // Fixed before the first key, because the letters of frenzy change which words are
            // still open.
            var words = player.Solver.Puzzle.EntriesAcrossDown.Take(4).ToArray();
            foreach (var word in words)
            {
                player.Press(Key.Home);
                foreach (var letter in word.Solution)
                {
                    // Counts on the letter keys following each other in the enum: 'C' is two after
                    // 'A' and gives Key.C.
                    player.Press(Key.A + (letter - 'A'));
                    player.Pass(0.2);
                }
                player.Press(Key.Tab);
            }

            // The first word already sets frenzy off, so its five letters fall while he types the
            // other three, and each of his own must still reach its square.
            Assert.Equal((5, true), (Revealed, words.All(static word => word.IsCorrect)));
            Assert.False(Game.GameStateManager.IsPopUpActive());
            // The popup was held back as long as keys kept coming and appears once he stops.
            game.Until(Game.GameStateManager.Current<GameStateFrenzyMode>);
        });
    }

    [Fact]
    public void LaterFrenziesKeepTheirDistanceAndTheirLimitAlsoInTheNextRun()
    {
        place.SetExperiment("TQV_FrenzyMode_Config", """
            {"regularEnabled": true, "regularConfig": {
                "NoOfLettersToBeUnlock": 1, "FrenzyDayCountLimit": 2, "FrenzyPuzzleCountLimit": 9,
                "CooldownCountToMoreFrenzy": 3, "MinWordsToFirstFrenzy": 1, "FrenzyStopThreshold": 100}}
            """);
        Play(ShowPuzzleGridType.regular, () =>
        {
            SolveWords(1);
            player.Pass(1);
            player.AnswerPopupsUntil(static () => !Game.GameStateManager.IsPopUpActive());
            SolveWords(1);
            // The word right after the first frenzy is too close to it and reveals nothing more.
            Assert.Equal(1, Revealed);
            player.Pass(1);
            player.Press(Key.Tab);
            SolveWords(1);
            player.Pass(1);
            // The second frenzy reveals its letter without a popup.
            Assert.Equal((2, false), (Revealed, Game.GameStateManager.IsPopUpActive()));
            // The save must be over before the next run reads the day's count. WhenAny completes
            // normally even if the save fails, so a failure would show only in that run.
            game.Await(Task.WhenAny(Game.UserDataSyncManager.SaveFrenzyData()));
        });
        Play(ShowPuzzleGridType.regular, () =>
        {
            SolveWords(4);
            // Both letters come from the first run. Four more words would be distance enough, but
            // the limit of two a day is used up.
            Assert.Equal(2, Revealed);
        });
    }

    [Fact]
    public void AStuckPlayerIsOfferedOneVideoWhichRevealsAnUnsolvedWord()
    {
        place.SetExperiment("TQV_w2e_Powerup", """
            {"minisEnabled": true, "coinBalance": 999, "lbBalance": 1, "rwBalance": 1, "minisConfig": {
                "gameboard_nudge": true, "w2e_powerup": 2, "max_w2e_powerup_day": 1, "max_w2e_puzzle": 9,
                "words_skipped_w2e_powerup": 2, "time_input_w2e_powerup": 999, "w2e_filled_stop": 90}}
            """);
        Play(ShowPuzzleGridType.mini, () =>
        {
            Game.Features.IsRewardedAdReady = static () => true;
            // Kept so that it can be selected again once it is solved: the reveal then has to look
            // for a word that is still open.
            var first = player.Solver.SelectedEntry!;
            SolveWords(1);
            // The elements are evaluated from left to right, so the offer comes with the second
            // skipped word, as the experiment sets it.
            Assert.Equal([false, true], [Skip(), Skip()]);

            Assert.False(Use(PowerUp.RevealWord));
            player.Solver.TapEntry(first);
            // Raised by the test itself, in place of a video watched to its end.
            Game.GameEventManager.FireEvent(GameEventManager.RewardAdEventId, WatchAdSource.powerup);
            game.Until(static () => !GameBoardController.AnimationPlaying);

            Assert.Equal("HORSE".Length, Revealed);
            // One video a day is the limit, so skipping two more words brings no new offer.
            Assert.Equal([false, false], [Skip(), Skip()]);
            ExpectCoins(250);
        });

        bool Skip()
        {
            player.Press(Key.Tab);
            return player.View.Tabs.RevealWord.IsOffered;
        }
    }

    private void Play(ShowPuzzleGridType size, Action work, string? faults = null) =>
        RunningGame.PlaySignedIn(place, running =>
        {
            game = running;
            // Frenzy's data must be loaded before the puzzle opens, or a test could solve its
            // first words without it.
            game.Await(Game.GameLoadingManager.GetTask(GameLoadingStep.FrenzyBlobDataLoaded));
            player = new BoardPlayer(game, size).Begin();
            work();
        }, faults);

    /// <returns>Whether the player was asked; he says yes.</returns>
    private bool Use(PowerUp powerUp)
    {
        player.View.HintPressed(powerUp.Id);
        // Read before the popups are answered, since the answer closes the overlay.
        var wasAsked = IsAsked;
        player.AnswerPopupsUntil(static () => !IsAsked && !GameBoardController.AnimationPlaying);
        player.Pass(0.3);
        return wasAsked;
    }

    /// <summary>Each is one that he has not typed yet: the same word again counts for no frenzy.</summary>
    private void SolveWords(int count)
    {
        for (var i = 0; i < count; i++)
        {
            // DistinctBy keeps the first entry of each solution, so a later one with the same
            // letters is never chosen, even while it is empty. First throws when fewer than count
            // words are left.
            var word = player.Solver.Puzzle.EntriesAcrossDown.DistinctBy(static entry => entry.Solution)
                .First(static entry => entry.NeedsResponse);
            player.Solver.TapEntry(word);
            // Asks the word instead of counting its letters, because crossing words and reveals
            // may have filled some of its squares.
            while (word.NeedsResponse)
                player.Type();
            game.Until(static () => !GameBoardController.AnimationPlaying);
        }
    }

    private void ExpectCoins(int coins)
    {
        // The balance and its text on the board may change at different moments, so both are
        // awaited before the server's figure is compared.
        game.Until(() => Game.CoinManager.CoinBalance == coins && player.View.coinAmount.Text == $"{coins}");
        Assert.Equal(coins, game.CoinsOnServer);
    }
}
