/*
 * Runs the pop-up before a puzzle, from offer to start. The constructor builds the model, fills
 * the view, offers power-ups and listens for coin changes, each of which recomputes the balance
 * through SetBalance. A button arrives in HandleClose, and play and replay go on to PayAndStart,
 * which charges if there is a price, removes the pop-up and hands over to the board. Costs are
 * negative throughout and are added to the balance, which is shared with the selector through the
 * static PowerupSelector.balanceAvailable.
 */
using Tqv.Core;
using Tqv.Game.Core.Controllers;
using Tqv.Game.Managers;
using Tqv.GameStates;
using Tqv.UI.Models;
using Tqv.UI.Views;
using Tqv.Utility;
using static Tqv.Game.Managers.PowerupHelper;
using static Tqv.UI.Models.PuzzlePrePlayModel;

namespace Tqv.UI.Controllers;

/// <summary>Names a puzzle, offers power-ups for it, takes its price and tells the board to begin.</summary>
public partial class PuzzlePrePlayController : ControllerBase<PuzzlePrePlayModel, PuzzlePrePlayView>
{
    private readonly TqvGame game = GameMvt.Instance;
    private readonly PrePlayRow row;
    private readonly GameModePuzzlePrePlayOverlayContext context;
    private readonly PowerupHelper powerups;

    /// <summary>The balance from before a payment that may or may not have gone through; else null.</summary>
    private int? coinsBeforePaying;

    public PuzzlePrePlayController(PrePlayRow row, PuzzlePrePlayView view, GameModePuzzlePrePlayOverlayContext context)
        : base(CreateModel(row, context), view)
    {
        (this.row, this.context) = (row, context);
        powerups = new(model.Size);
        view.PopupClosed += HandleClose;
        view.Initialize(model);
        CheckAndShowApplicablePrimaryCard();
        // later: the cards of the tournament's boost and the events, in place of the tip
        var hasAllStars = model.Completed && PlayerStatsManager.GetStarCount(model.Seconds, model.Size) == 3;
        view.SetTrivia(Tips.Draw(Tips.When.Before, model.Size, game.Features, hasAllStars));
        // A puzzle that is begun or solved gets no offers.
        if (!context.isResume && !model.Completed)
            SetUpPowerup();
        // Must follow SetUpPowerup, because it reports what is on offer.
        TrackOpening();
        game.CoinManager.CoinTransactionPosted += OnCoinsMoved;
        game.GameEventManager.RegisterEventHandler(GameEventManager.CoinBalanceUpdatedEvent, OnCoinsMoved);
    }

    private SolverPuzzleController Solver => context.puzzleController;

    /// <summary>Without one nothing can be paid.</summary>
    private bool HasSession => game.RnxChannel.Session is not null;

    /// <summary>
    /// Looked up afresh on each use, since the board may go while a payment is awaited.
    /// </summary>
    private GameStateBoard? Board => game.GameStateManager.GetGameMode<GameStateBoard>();

    protected override void Dispose(bool disposing)
    {
        // The managers belong to the game, and would otherwise keep this controller and go on
        // calling it after the pop-up has gone.
        game.CoinManager.CoinTransactionPosted -= OnCoinsMoved;
        game.GameEventManager.UnRegisterEventHandler(GameEventManager.CoinBalanceUpdatedEvent, OnCoinsMoved);
        base.Dispose(disposing);
    }

    private static PuzzlePrePlayModel CreateModel(PrePlayRow row, GameModePuzzlePrePlayOverlayContext context)
    {
        var (solver, wallet) = (context.puzzleController, GameMvt.Instance.CoinManager);
        var heading = PuzzleHeading.Of(solver.Puzzle);
        var isToday = heading.Date.Real == GameMvt.Instance.Today;
        // later: W2EPuzzleManager: a puzzle that a video unlocks is free, and gets its price back if the video fails
        var isDue = context.paymentDue && !isToday && !solver.Completed;
        // PlayAmount stays 0 for today's puzzle, a solved one or one whose context says nothing is
        // due, and PayAndStart then skips the payment. ReplayAmount is filled in regardless.
        return new(heading)
        {
            Completed = solver.Completed, Seconds = solver.TimerElapsed, IsToday = isToday,
            BestSeconds = row.BestTime(heading.Date.Real.DayOfWeek),
            PlayAmount = isDue ? wallet.CoinCostOfTransaction(row.ArchiveDebit) : 0,
            ReplayAmount = wallet.CoinCostOfTransaction(row.ReplayDebit),
        };
    }

    private static void HandleReplay(GameStateBoard board) => board.OnReplay(null);

    private void CheckAndShowApplicablePrimaryCard()
    {
        var prompts = game.PuzzlePrePlayPromptManager;
        // Each showing raises the count, so a threshold of 3 gives the help card three times from
        // a count of 0, and the award card after that.
        if (row.HasHelpCard && prompts.TutorialEnabled && prompts.CurrentTutorialCount < prompts.TutorialCountThreshold)
        {
            view.ShowTutorialCard();
            prompts.CurrentTutorialCount++;
        }
        else
            view.ShowAwardCard(model);
    }

    private void SetUpPowerup()
    {
        // What remains once the puzzle itself is paid for: 1240 coins and a price of -10 leave
        // 1230. Below zero the puzzle alone is too dear, so nothing more is offered.
        var left = game.CoinManager.CoinBalance + model.PlayAmount;
        if (left < 0 || !HasSession)
            return;
        // later: the offers of TimedRewardsManager, and OfferForVideo once AdManager has videos; both come first
        powerups.OfferForCoins();
        if (!powerups.PowerupShown)
            return;
        // With 20 left and a SelectedCost of -30 the sum is -10, so See Wrong is taken off. This
        // has to come before the loop, which tells the view what is selected.
        if (left + powerups.SelectedCost < 0)
            powerups.Select(PowerUp.SeeWrong, false);
        foreach (var each in powerups.Offered)
            view.SetPowerup(each.Item, Stock(each), Cost(each), powerups.IsSelected(each), OnPowerupToggle);
        // Writes the static balance that the next line reads.
        SetBalance();
        view.SetPowerupSection(PowerupSelector.balanceAvailable);
    }

    /// <summary>
    /// During an open payment the old balance counts, or the price would come off twice. With 1240
    /// before and a price of -10, a charge makes the wallet 1230; adding the price to that would
    /// show 1220, while the kept 1240 gives the right 1230.
    /// </summary>
    private void SetBalance() => view.UpdateBalance(PowerupSelector.balanceAvailable =
        (coinsBeforePaying ?? game.CoinManager.CoinBalance) + model.PlayAmount + powerups.SelectedCost);

    private void OnCoinsMoved(object? sender, object? news) => SetBalance();

    private void OnPowerupToggle(WeeklyChallengeInventoryItem item, bool isOn)
    {
        var powerUp = PowerUp.Find(item)!;
        // Has to come before SetBalance, which adds up the cost of what is selected.
        powerups.Select(powerUp, isOn);
        SetBalance();
        TrackToggle(powerUp, isOn);
    }

    private void HandleClose(PopupAction action)
    {
        // This and the next call run before any payment, so they run again if the payment fails
        // and the player presses once more.
        TrackAction(action);
        RememberSeeWrong(action);
        switch (action)
        {
            case PopupAction.play:
                game.Forget(PayAndStart(action, row.ArchiveDebit, model.PlayAmount, HandlePlay));
                break;
            case PopupAction.replay:
                game.Forget(PayAndStart(action, row.ReplayDebit, model.ReplayAmount, HandleReplay));
                break;
            case PopupAction.review:
                Close();
                break;
            default:
                // The pop-up goes first, so that the board is the current state when it is popped.
                Close();
                // later: EarlyGameQuestManager.CheckAndShowReward keeps the board
                game.GameStateManager.CheckAndPopCurrent<GameStateBoard>();
                break;
        }
    }

    private void RememberSeeWrong(PopupAction action)
    {
        var isOn = powerups.IsSelected(PowerUp.SeeWrong);
        // Closing, or a pop-up without offers, leaves the remembered choice as it was.
        if (powerups.PowerupShown && action != PopupAction.close)
            KeyValueStore.SetBool(SeeWrongHint.KeyOf(model.Size), isOn);
        // The regular row names no key, so its choice goes to KeyValueStore alone.
        if (row.SeeWrongSetting is { } key)
            game.LocalDatabaseManger.TryWrite(database => database.SettingDatabase.SaveSetting(key, isOn.ToString()));
    }

    private void HandlePlay(GameStateBoard board)
    {
        if (model.PlayAmount != 0)
            TrackCoinSpent();
        // See Wrong isn't among the arguments; RememberSeeWrong has already dealt with it.
        board.OnPlay(
            model.PlayAmount != 0 || model.IsToday, powerups.IsSelected(PowerUp.LetterBlast),
            powerups.IsSelected(PowerUp.RevealWord), null);
    }

    /// <summary>Nothing starts that isn't paid, and nothing is paid without a board to start.</summary>
    private async Task PayAndStart(PopupAction action, CoinTransaction kind, int amount, Action<GameStateBoard> start)
    {
        // Without a board, or at a price of 0, Pay isn't called. If it returns false the pop-up
        // stays, and the player can try again.
        if (Board is not null && amount != 0 && !await Pay(action, kind))
            return;
        Close();
        if (Board is { } board)
            start(board);
    }

    private async Task<bool> Pay(PopupAction action, CoinTransaction kind)
    {
        // Read before the payment starts, as that may change it.
        var coins = game.CoinManager.CoinBalance;
        var payment = PuzzlePayment.Pay(game, Solver.Puzzle, kind);
        // PuzzlePayment.Pay finds this out before its first await, so the task is already complete
        // and the view never shows a payment under way.
        if (payment is { IsCompletedSuccessfully: true, Result: PuzzlePayment.Outcome.TooFewCoins })
        {
            GameStateManager.ShowTooFewCoins();
            return false;
        }
        // A first balance is kept over further tries: if 1240 went unconfirmed and the wallet now
        // says 1230, it stays 1240.
        coinsBeforePaying ??= coins;
        view.ShowPaying(action);
        var outcome = await payment;
        // Once disposed, the view mustn't be touched and nothing may start, even if the coins are
        // paid. The note of the payment is still there, so the next try sends the same request id.
        if (disposed || outcome == PuzzlePayment.Outcome.Paid)
            return !disposed;
        var isRefused = outcome == PuzzlePayment.Outcome.Refused;
        // A refusal settles the matter, so the wallet's own balance counts again. An unconfirmed
        // payment keeps the old one.
        if (isRefused)
            coinsBeforePaying = null;
        view.ShowNotPaid(isRefused ? ErrorMessages.PaymentRefused
            : HasSession ? ErrorMessages.PaymentUnanswered
            : ErrorMessages.NoSession);
        return false;
    }

    /// <summary>Also under a pop-up that came during the payment.</summary>
    private void Close()
    {
        // If the state has already gone, there is nothing to remove and the call does nothing.
        if (game.GameStateManager.GetGameMode<GameStatePuzzlePrePlay>() is { } state)
            game.GameStateManager.Remove(state);
    }
}
