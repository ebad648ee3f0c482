using Norvo.Mvt.Services.Track;
using Tqv.Core;
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers;
using Tqv.GameStates;
using Tqv.UI.Views;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;
using static Tqv.Game.Managers.PowerupHelper;

namespace Tqv.UI.Controllers;

// Power-ups that are offered: in the selector before a replay, and for a video when the player is stuck.
public sealed partial class GameBoardController
{
    /// <summary>What the selector offers and the player has switched on; null until it is shown.</summary>
    private PowerupHelper? selector;

    /// <summary>The power-up whose tab offers a video now.</summary>
    private PowerUp? offeredOnTab;

    private W2EConfig? VideoRules => IsDailyPuzzle ? game.W2ERewardManager.ConfigFor(gridType) : null;

    private W2EPowerupPuzzleData? VideoCounters =>
        VideoRules is null ? null : game.W2ERewardManager.GetPuzzleData(puzzleDate);

    private bool MayOfferVideo =>
        game.Features.IsRewardedAdReady() && game.W2ERewardManager.W2ETriggerBaseCondition(gridType);

    /// <returns>Whether it is shown; then play begins with its button.</returns>
    private bool SetW2ePowerupSelector()
    {
        var offer = new PowerupHelper(gridType);
        if (VideoRules is { w2e_powerup_prepuzzle: true } rules && MayOfferVideo
            && PowerUp.Find(rules.w2e_powerup) is { } powerUp)
        {
            offer.OfferForVideo(powerUp);
            game.W2ERewardManager.IncreaseW2EShownCount(puzzleDate, gridType);
        }
        else if (gridType != ShowPuzzleGridType.midi)
            offer.OfferForCoins();
        if (!offer.PowerupShown)
            return false;

        selector = offer;
        if (!SeeWrongHint.IsAffordable)
            offer.Select(PowerUp.SeeWrong, false);
        foreach (var row in offer.Offered)
        {
            var isVideo = row == offer.ForVideo;
            view.SetPowerup(row.Item, Stock(row), Cost(row), offer.IsSelected(row), isVideo, TogglePowerup);
            Track.TrackUIView(
                "replay_screen", isVideo ? "powerups_w2e_enabled" : "powerups_coin_enabled", isVideo ? "w2e" : "coin",
                row.TrackName);
        }
        ShowSelector();
        return true;
    }

    /// <summary>With the coins that will be left.</summary>
    private void ShowSelector()
    {
        PowerupSelector.balanceAvailable = game.CoinManager.CoinBalance + selector!.SelectedCost;
        view.SetPowerupOverlay(true, PowerupSelector.balanceAvailable);
    }

    private void TogglePowerup(WeeklyChallengeInventoryItem item, bool isOn)
    {
        var powerUp = PowerUp.Find(item)!;
        selector!.Select(powerUp, isOn);
        if (powerUp == PowerUp.SeeWrong)
            KeyValueStore.SetBool(SeeWrongHint.KeyOf(gridType), isOn);
        else if (powerUp == selector.ForVideo)
            Track.TrackUITap(
                "replay_Screen", "w2e_powerup", powerUp.TrackName, puzzleController.PuzzleDate, isOn ? 1 : 0);
        ShowSelector();
    }

    private void HandlePlayPowerup()
    {
        Start(ReplayCallback());
        // later: AdManager shows a video for the source powerup instead, if that is selected
        if (selector is { IsVideoSelected: false })
            Start(UseChosenPowerUps(selector.IsSelected(PowerUp.LetterBlast), selector.IsSelected(PowerUp.RevealWord))
                .GetEnumerator());
    }

    /// <summary>A letter shows that the player isn't stuck; going from word to word without one, that he may be.
    /// </summary>
    private void CountForOffers(BoardInput input)
    {
        if (input == BoardInput.Next)
            game.FrenzyModeManager.IncrementCooldownCountToMoreFrenzy(puzzleController.PuzzleDate, isSkipped: true);
        if (VideoCounters is not { } counters)
            return;
        if (input == BoardInput.Letter)
            counters.wordSkippedCount = counters.idleTime = 0;
        else if (input is BoardInput.Square or BoardInput.Row or BoardInput.Turn or BoardInput.Next
            or BoardInput.Previous)
            W2EInGameTrigger(ref counters.wordSkippedCount, VideoRules!.words_skipped_w2e_powerup);
    }

    private void CountIdleSecond()
    {
        if (offeredOnTab is null && VideoCounters is { } counters)
            W2EInGameTrigger(ref counters.idleTime, VideoRules!.time_input_w2e_powerup);
        // later: TimedRewardsManager, with the sheen and the notice for what will expire
    }

    /// <summary>Counts one more, and offers a video if that is enough.</summary>
    private void W2EInGameTrigger(ref int counter, int threshold)
    {
        var (rules, shown) = (VideoRules!, VideoCounters!.w2eShownCount);
        if (++counter < threshold || AnimationPlaying || puzzleController.Completed || !MayOfferVideo
            || shown >= rules.max_w2e_puzzle || Puzzle.CompletionPercent > rules.w2e_filled_stop
            || (IsEvent && !rules.events_enabled) || PowerUp.Find(rules.w2e_powerup) is not { } powerUp)
            return;
        if (rules.gameboard_nudge)
            OfferOnTab(powerUp, true);
        else
            GameStateManager.ShowWatchNEarnOverlay(powerUp.TrackName, puzzleController.PuzzleTrackingName ?? "");
        Track.TrackUIView(
            TrackedUI, "w2e_powerup", powerUp.TrackName, rules.gameboard_nudge ? "nudge" : "popup", shown);
        counter = 0;
        game.W2ERewardManager.IncreaseW2EShownCount(puzzleDate, gridType);
    }

    private void OfferOnTab(PowerUp powerUp, bool isOffered)
    {
        offeredOnTab = isOffered ? powerUp : null;
        if (powerUp == PowerUp.LetterBlast)
            view.HiglightLetterBlastHintIcon(isOffered, isOffered, isW2e: true);
        else
            view.HiglightRevealWordHintIcon(isOffered, isOffered, isW2e: true);
        UpdateData();
    }

    /// <returns>Whether its tab stood for a video, and so for no coins.</returns>
    private bool TakeVideoOffer(PowerUp powerUp)
    {
        if (offeredOnTab != powerUp)
            return false;
        if (!game.Features.IsRewardedAdReady())
        {
            game.ViewManager.ShowToast(
                MessageState.ShowAndHide, ErrorMessages.AdNotAvailable, 0.5f, MessageType.Loading);
            return true;
        }
        OfferOnTab(powerUp, false);
        // later: AdManager shows a video for the source powerup
        Track.TrackUITap(TrackedUI, "w2e_powerup", powerUp.TrackName, "nudge", VideoCounters?.w2eShownCount ?? 0);
        TrackVideoHint(powerUp, "gameboard");
        return true;
    }

    /// <summary>A video has been watched to its end.</summary>
    private void UseW2EPowerup(string eventId, object[]? data)
    {
        if (data is not [WatchAdSource.powerup, ..] || VideoRules is not { } rules
            || PowerUp.Find(rules.w2e_powerup) is not { } powerUp)
            return;
        game.GameStateManager.CheckAndPopCurrent<GameStateWatchNEarnOverlay>();
        if (powerUp == PowerUp.LetterBlast)
            puzzleController.RevealRandom(rules.w2e_lb_lettercount, null, null, CellAnimationKind.W2ELetterBlast, null);
        else if (powerUp == PowerUp.RevealWord)
        {
            // The video must not have been for nothing.
            if (puzzleController.SelectedEntry is { IsCorrect: true } right && Puzzle.GetSequenceEntry(
                right, SequenceDirection.Next, SequenceNavigationStyle.Bidirectional, static entry => !entry.IsCorrect)
                is { } unsolved)
                puzzleController.TapEntry(unsolved);
            puzzleController.RevealEntry(true, out _, null, CellAnimationKind.W2ERevealWord);
        }

        var isFromSelector = selector?.IsVideoSelected == true;
        if (isFromSelector)
            SetSeeWrong();
        selector?.Select(powerUp, false);
        TrackVideoHint(powerUp, isFromSelector ? "replay_screen" : "preplay_screen");
        Track.TrackW2EPowerupEconomy(
            "hints", "w2e_spend",
            new Taxonomy(
                powerUp.TrackName, "", puzzleController.PuzzleDate, puzzleController.PuzzleTrackingDOW,
                puzzleController.PuzzleTrackingGenus),
            Stock(powerUp));
    }

    private void HandleAdButtonPressed()
    {
        if (AnimationPlaying)
            return;
        var balance = game.CoinManager.CoinBalance;
        TrackTap("w2e", "", balance);
        Track.TrackSocial("ads", "gameboard", null, null, null, null, "", balance);
        // later: AdManager shows or prepares a video for the source gameboard, within AdWatchManager's limit
    }

    private void TrackVideoHint(PowerUp powerUp, string where) => Track.TrackGameAction(
        "hints", powerUp.TrackName, where, puzzleController.PuzzleTrackingRecency, puzzleController.PuzzleDate, 1);
}
