/*
 * Joins the view's power-up events to the three hints, and the changes of coins and stock back to
 * the view. ConnectPowerUps subscribes when the board opens, and ReleasePowerUps lets go when it
 * closes. A tap runs through HandleHintUse, which may drop it, ask for confirmation or run the
 * hint. Letters to be shown come back as a CellAnimationRequested event, and PlayAnimation holds
 * the board until they have landed. UpdateData reads every figure anew, so the handlers ignore
 * their arguments and just call it.
 */
using Engine;
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers;
using Tqv.GameStates;
using static Tqv.Game.Managers.PowerupHelper;
using static Tqv.Game.Managers.TutorialManager;

namespace Tqv.UI.Controllers;

// The three power-ups with their tabs, the coins, and the letters that they and frenzy bring.
public sealed partial class GameBoardController
{
    public SeeWrongHint SeeWrongHint { get; }

    public LetterBlastHint LetterBlastHint { get; }

    public RevealWordHint RevealWordHint { get; }

    /// <summary>
    /// A new array at each read, around the same three objects. The constructor sets them before it
    /// calls Open, because a failed Open leads to Dispose, which goes through this list.
    /// </summary>
    private Hint[] Hints => [SeeWrongHint, LetterBlastHint, RevealWordHint];

    /// <param name="id">Of a <see cref="PowerUp"/>.</param>
    public void HandleHintUse(string id)
    {
        // The order matters: while letters fly, the tap ends before the connection check can show
        // its error. An id that belongs to none of the three hints ends here without a message.
        if (AnimationPlaying || CheckAndShowInternetError()
            || Array.Find(Hints, each => each.PowerUp.Id == id) is not { } hint)
            return;
        // later: TimedRewardsManager's sheen stops; StarterPuzzleTutorialGameBoardController may forbid or warn
        TrackHintTap(hint.PowerUp);
        // See-wrong skips this line, so it can still be switched on a completed puzzle. For the
        // other two, a completed puzzle ends the tap before TakeVideoOffer is asked.
        if (hint != SeeWrongHint && (puzzleController.Completed || TakeVideoOffer(hint.PowerUp)))
            return;
        if (NeedsConfirmation(hint))
            ShowGameHintUsageOverlay(hint.PowerUp);
        else if (hint == SeeWrongHint)
            SeeWrongHint.SeeWrong = !SeeWrongHint.SeeWrong;
        else if (hint == LetterBlastHint)
            LetterBlastHint.LetterBlast();
        else
            RevealWordHint.RevealWord();
    }

    /// <summary>Shows the coins, the stock and the prices as they are now.</summary>
    public void UpdateData()
    {
        // While coins fly the animation owns the counter. FlyCoins calls this method again
        // afterwards, which brings in whatever was skipped.
        if (!CoinAnimPlaying)
            view.UpdateCoinAmount(game.CoinManager.CoinBalance);
        view.SetHintAmounts(
            Stock(PowerUp.LetterBlast), Stock(PowerUp.RevealWord),
            offeredOnTab?.Item ?? WeeklyChallengeInventoryItem.None);
        view.SetHintCost(Cost(PowerUp.SeeWrong), Cost(PowerUp.LetterBlast), Cost(PowerUp.RevealWord));
        view.UpdateSeeWrongIcon(puzzleController.CanAutoCheck, SeeWrong, Stock(PowerUp.SeeWrong));
        // later: TimedRewardsManager tells what expires when, for GameBoardView.SetHintExpiryTimer
    }

    /// <summary>
    /// Whatever is not one of the first two gets the id for reveal-word, so a further power-up
    /// would need a case of its own.
    /// </summary>
    private static TutorialId ConfirmationOf(PowerUp powerUp) =>
        powerUp == PowerUp.SeeWrong ? TutorialId.SeeWrongPayUsage
        : powerUp == PowerUp.LetterBlast ? TutorialId.LetterBlastPayUsage
        : TutorialId.RevealWordPayUsage;

    /// <summary>
    /// Run once, from Open: a second run would add each handler twice, and one tap would then count
    /// as two.
    /// </summary>
    private void ConnectPowerUps()
    {
        view.SetHintText(game.MidiHelper.LetterBlastCountForMidis);
        view.UseHint += HandleHintUse;
        view.PlayPowerup += HandlePlayPowerup;
        view.RefreshPowerUpTabs += UpdateData;
        view.OnAdButtonPressed += HandleAdButtonPressed;
        puzzleController.CellAnimationRequested += PuzzleController_CellAnimationRequested;
        SeeWrongHint.SeeWrongChanged += OnSeeWrongChanged;
        game.InventoryManager.InventoryChanged += UpdateAmount;
        game.CoinManager.CoinTransactionPosted += OnCoinTransactionPosted;
        game.FrenzyModeManager.Watch(puzzleController);
        UpdateData();
    }

    /// <summary>
    /// The two managers belong to the game and would go on calling a closed board. This also works
    /// after an Open that failed halfway, since removing a handler that was never added does
    /// nothing.
    /// </summary>
    private void ReleasePowerUps()
    {
        game.InventoryManager.InventoryChanged -= UpdateAmount;
        game.CoinManager.CoinTransactionPosted -= OnCoinTransactionPosted;
        foreach (var hint in Hints)
            hint.Dispose();
    }

    private void UpdateAmount(object? sender, CoinTransaction transaction) => UpdateData();

    private void OnCoinBalanceUpdated(string eventId, object[]? data) => UpdateData();

    private void OnCoinTransactionPosted(object? sender, CoinTransactionEventArgs posted)
    {
        // The event brings only the new balance, so the old one is worked out: a credit of 20 that
        // results in 120 lets the counter run from 100 to 120.
        if (posted.Transaction == CoinTransaction.CreditMoPubRewardedVideo)
            Start(FlyCoins(posted.ResultingBalance - posted.Amount, posted.ResultingBalance));
        else
            UpdateData();
    }

    private IEnumerator<Wait?> FlyCoins(int before, int after)
    {
        game.ViewManager.ShowCoinAnim(view.coinContainer, before, after, view.coinAmount);
        CoinAnimPlaying = true;
        // This method only raises the flag and waits for it to fall. If the board closes first,
        // Dispose stops the routine and lowers the flag itself.
        yield return Wait.Until(static () => !CoinAnimPlaying);
        UpdateData();
    }

    private void OnSeeWrongChanged(object? sender, EventArgs e)
    {
        // At once, so that a game that is killed doesn't ask for the coins again.
        if (SeeWrong)
            SavePuzzleLocal();
        UpdateData();
    }

    /// <summary>The player is asked once for each power-up: when it is about to cost him coins for the first time.
    /// </summary>
    private bool NeedsConfirmation(Hint hint) => hint.IsAffordable && Cost(hint.PowerUp) < 0
        && !puzzleController.Completed
        && !(hint == SeeWrongHint && puzzleController.CanAutoCheck)
        && !(hint == RevealWordHint && puzzleController.SelectedEntry?.IsCorrect == true)
        && !game.TutorialManager.HasSeen(ConfirmationOf(hint.PowerUp));

    private void MarkConfirmed(PowerUp powerUp) =>
        Database.TryWrite(_ => game.TutorialManager.SetHasSeen(ConfirmationOf(powerUp), true));

    private void ShowGameHintUsageOverlay(PowerUp powerUp)
    {
        // Marked before the answer is known, so a refusal counts as asked too. It also lets
        // onAccept work: the second HandleHintUse finds NeedsConfirmation false and runs the hint
        // instead of opening this pop-up again.
        MarkConfirmed(powerUp);
        game.GameStateManager.Add<GameStateGameHintUsageOverlay, GameModeGameHintUsageOverlayContext>(new()
        {
            DeactivatesPreviousGameMode = false, hintId = powerUp.Id, gridType = gridType,
            onAccept = () => HandleHintUse(powerUp.Id),
        });
    }

    /// <summary>What the player has switched on before play, one after the other. The switch was his answer, so he is
    /// not asked again.</summary>
    private IEnumerable<Wait?> UseChosenPowerUps(bool letterBlast, bool revealWord)
    {
        SetSeeWrong();
        if (revealWord)
            UseChosen(RevealWordHint);
        // HandleHintUse drops a call while letters fly, so a letter blast started before the
        // revealed word has landed would be lost.
        yield return Wait.Until(static () => !AnimationPlaying);
        // This pause comes even when nothing was chosen; StartPlay starts the timer only after
        // these steps.
        yield return Wait.Seconds(SecondsBeforePlay);
        if (!letterBlast)
            yield break;
        // Asked again, as another animation may have begun during the pause.
        yield return Wait.Until(static () => !AnimationPlaying);
        UseChosen(LetterBlastHint);
    }

    private void UseChosen(Hint hint)
    {
        // With the mark set, HandleHintUse goes straight to the hint. Its other checks, such as
        // the connection, still apply.
        if (NeedsConfirmation(hint))
            MarkConfirmed(hint.PowerUp);
        HandleHintUse(hint.PowerUp.Id);
    }

    private void SetSeeWrong()
    {
        // The starter puzzle, the one origin that is not IsDailyPuzzle, needs the see-wrong
        // tutorial to have been seen as well as the remembered switch.
        var isWanted = IsSeeWrongRemembered(gridType)
            && (IsDailyPuzzle || game.TutorialManager.HasSeen(TutorialId.SeeWrong));
        if (isWanted && NeedsConfirmation(SeeWrongHint))
            MarkConfirmed(PowerUp.SeeWrong);
        // Called for false too, so the hint is told its state either way.
        SeeWrongHint.SetSeeWrong(isWanted, loadingPuzzle: true);
    }

    private void PuzzleController_CellAnimationRequested(object? sender, CellAnimationEventArgs e)
    {
        // later: CollectionEventCollector, whose words have an animation of their own
        switch (e.Animation)
        {
            case CellAnimationKind.RevealEntryAcross or CellAnimationKind.RevealEntryDown:
                PlayAnimation(e, game.FtueManager.CheckFirstWordRevealed());
                break;
            case CellAnimationKind.LetterBlast:
                PlayAnimation(e, game.FtueManager.CheckFirstLetterBlasted());
                break;
            // With auto-advance off the guard fails and the kind falls to the last case, which
            // plays the same animation but leaves the selection where it is.
            case CellAnimationKind.W2ERevealWord when game.User.Settings.AutoAdvanceEntry:
                PlayAnimation(e, landed: () => puzzleController.AdvanceEntry(SequenceDirection.Next));
                break;
            // WordFound and None play nothing here, so they don't hold the board.
            case not (CellAnimationKind.WordFound or CellAnimationKind.None):
                PlayAnimation(e);
                break;
        }
    }

    private void TrackHintTap(PowerUp powerUp)
    {
        var kind = powerUp == PowerUp.SeeWrong ? "see_Wrong"
            : powerUp == PowerUp.RevealWord ? "reveal_word"
            : LetterBlastNames.Of(gridType, game.MidiHelper).Pressed;
        // Runs before the hint does, so SeeWrong is still the old state: if it is on, this tap
        // switches it off, and 0 is sent as the price.
        TrackTap("hint", kind, powerUp == PowerUp.SeeWrong && SeeWrong ? 0 : Cost(powerUp));
    }
}
