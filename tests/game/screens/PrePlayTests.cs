/*
 * Checks what a player pays before a puzzle and that he is charged once, even when requests fail
 * or the game ends early. Each Play is a fresh start on the same folder and server state, so a
 * test can break a payment in one run and repeat it in the next. SpendAllBut first lowers the
 * balance where a second charge has to show, and PlayForTheLastCoins confirms that the retry
 * starts the puzzle and leaves nothing.
 */
using Engine;
using Engine.Tests;
using Tqv.Game.Managers;
using Tqv.GameStates;
using Tqv.UI.Views;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;
using static Tqv.Core.PuzzleManager.ShowPuzzleGridType;
using static Tqv.Tests.Screens.AroundAPuzzle;

namespace Tqv.Tests.Screens;

public sealed class PrePlayTests : IDisposable
{
    private readonly TestFolder place = new();

    public void Dispose() => place.Dispose();

    [Theory]
    [InlineData(regular, 10, 3, 10, "How to play")]
    [InlineData(mini, 5, 2, 5, "Mini Puzzle")]
    [InlineData(midi, 10, 2, 7, "6-8 mins")]
    public void A_past_puzzle_is_paid_once_and_begins_with_what_was_switched_on(
        ShowPuzzleGridType size, int price, int offers, int letters, string text) => Play(game =>
    {
        game.OpenPrePlay(1, size);
        var cards = game.Visible<PowerupSelector>().ToArray();
        Assert.Equal(($"Play {price}", offers, $"{250 - price}"), (game.Actions, cards.Length, game.CoinsLeft));
        Assert.Contains(text, game.Texts);

        // The two power-ups cost 30 together and the shown coins drop at once. For a price of 10
        // they go from 240 to 210.
        cards[0].ButtonPressed();
        cards[1].ButtonPressed();
        Assert.Equal($"{220 - price}", game.CoinsLeft);
        game.Hit(Key.Enter);
        // The second Enter and the Escape come while the game is starting; they must neither
        // charge again nor stop it.
        game.Hit(Key.Enter);
        game.Hit(Key.Escape);
        game.UntilTimerRuns();
        Assert.Equal(letters, Solver.Puzzle.Cells.Count(static cell => cell.IsRevealed));
        // The balance follows the charges with a delay, so it is waited for before the server is
        // compared.
        game.Until(() => TheGame.CoinManager.CoinBalance == 220 - price);
        Assert.Equal(220 - price, game.CoinsOnServer);

        game.LeaveBoard();
        game.OpenPrePlay(1, size);
        Assert.Equal("Play", game.Actions);
        Assert.Empty(game.Visible<PowerupSelector>());

        game.LeaveBoard();
        game.OpenPrePlay(0, size);
        // Today's puzzle has no price, yet the shown coins stand 20 below the balance: 190 against
        // 210 for a price of 10, with nothing pressed on this pre-play.
        Assert.Equal(("Play", $"{200 - price}"), (game.Actions, game.CoinsLeft));
    });

    [Fact]
    public void Escape_leaves_the_puzzle_untouched() => Play(game =>
    {
        game.OpenPrePlay(0, regular);
        // Kept now, because Escape removes the board that Solver reads from.
        var solver = Solver;
        // A tween that changes nothing serves as a timer, giving the puzzle's clock a chance to
        // run behind the pre-play, which it must not do.
        var waited = game.Application.Loop.Tweens.Run(null, 0, 0, 2, static _ => { });
        game.Until(() => !waited.IsRunning);
        game.Hit(Key.Escape);

        Assert.True(TheGame.GameStateManager.Current<GameStateHome>());
        Assert.Equal(0, solver.TimerElapsed);
    });

    /// <summary>The player has just enough, so a second charge, or a second look at the balance, would stop him.
    /// </summary>
    [Theory]
    [InlineData("503", 10, ErrorMessages.PaymentUnanswered)]
    [InlineData("drop", 0, ErrorMessages.PaymentUnanswered)]
    [InlineData("422", 10, ErrorMessages.PaymentRefused)]
    public void A_payment_that_fails_starts_nothing_and_the_next_try_charges_once(
        string fault, int coinsBetween, string sentence)
    {
        // Spending has its own run, because the fault below would also hit these transactions.
        Play(game => SpendAllBut(game, 10));
        Play(game =>
        {
            game.OpenPrePlay(1, regular);
            game.Hit(Key.Enter);
            game.Until(() => game.Sees(sentence));
            // With "drop" the server has taken the 10 coins although the game shows the payment as
            // unanswered. The next run must have that charge recognised, as no coins are left for
            // another.
            Assert.Equal(("Play 10", coinsBetween), (game.Actions, game.CoinsOnServer));
        }, $"*coin_transactions={fault}");
        Play(PlayForTheLastCoins);
    }

    [Fact]
    public void A_game_that_ends_between_charge_and_start_has_paid()
    {
        Play(game =>
        {
            SpendAllBut(game, 10);
            game.OpenPrePlay(1, regular);
            // Pays without starting the puzzle, and the run ends there. The next one has 0 coins
            // and must still be let in.
            Assert.Equal(
                PuzzlePayment.Outcome.Paid,
                game.Await(PuzzlePayment.Pay(TheGame, Solver.Puzzle, CoinTransaction.DebitArchivePuzzle)));
        });
        Play(PlayForTheLastCoins);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void Too_few_coins_buy_neither_puzzle_nor_power_up(int daysAgo) => Play(game =>
    {
        // With 5 coins neither the 10 for a past regular puzzle nor the second power-up can be
        // paid, so both paths must end in the same message with nothing switched on.
        SpendAllBut(game, 5);
        game.OpenPrePlay(daysAgo, regular);
        if (daysAgo > 0)
            game.Hit(Key.Enter);
        else
            game.Visible<PowerupSelector>().ElementAt(1).ButtonPressed();
        game.Until(() => game.Sees(ErrorMessages.TooFewCoins));

        Assert.True(TheGame.GameStateManager.Current<GameStatePuzzlePrePlay>());
        Assert.DoesNotContain(game.Visible<ToggleSlider>(), static each => each.IsOn);
        Assert.Equal(5, game.CoinsOnServer);
    });

    private static void PlayForTheLastCoins(RunningGame game)
    {
        game.OpenPrePlay(1, regular);
        game.Hit(Key.Enter);
        game.UntilTimerRuns();
        // Checked after the timer runs, when the start is complete. By then no setting whose key
        // begins with Payment may remain.
        Assert.Equal((0, 0), (game.CoinsOnServer, TheGame.CoinManager.CoinBalance));
        Assert.Null(TheGame.LocalDatabaseManger.TqvDatabase.SelectScalar(
            $"SELECT 1 FROM settings WHERE setting_key LIKE 'Payment%'"));
    }

    private static void SpendAllBut(RunningGame game, int coins)
    {
        game.Until(static () => TheGame.CoinManager.Initialized);
        // Spends 5 at a time, so the balance meets the target exactly only if the difference is a
        // multiple of 5. Each transaction is awaited before the balance is read again.
        while (TheGame.CoinManager.CoinBalance > coins)
            game.Await(TheGame.CoinManager.PostTransactionAsync(CoinTransaction.DebitArchiveMiniPuzzle));
    }

    private void Play(Action<RunningGame> work, string? faults = null) => RunningGame.PlaySignedIn(place, work, faults);
}
