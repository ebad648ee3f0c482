using Engine;
using Norvo.Mvt.Services.Track;
using Tqv.Core;
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers;
using Tqv.GameStates;
using Tqv.UI.Views;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;

namespace Tqv.UI.Controllers;

// Power-ups that are offered: in the selector before a replay, and for a video when the player is stuck.
public sealed partial class GameBoardController
{
    /// <summary>What is switched on in the selector.</summary>
    private readonly HashSet<PowerUp> chosen = [];

    /// <summary>What the selector offers for a video.</summary>
    private PowerUp? offeredInSelector;

    /// <summary>The power-up whose tab offers a video now.</summary>
    private PowerUp? offeredOnTab;

    private W2EConfig? VideoRules => IsDailyPuzzle ? game.W2ERewardManager.ConfigFor(gridType) : null;

    /// <summary>The player has the video for this power-up still to watch.</summary>
    private bool IsVideoChosen => offeredInSelector is not null && chosen.Contains(offeredInSelector);

    private W2EPowerupPuzzleData? VideoCounters =>
        VideoRules is null ? null : game.W2ERewardManager.GetPuzzleData(puzzleDate);

    private bool MayOfferVideo =>
        game.Features.IsRewardedAdReady() && game.W2ERewardManager.W2ETriggerBaseCondition(gridType);

    /// <returns>Whether it is shown; then play begins with its button.</returns>
    private bool SetW2ePowerupSelector()
    {
        if (VideoRules is { w2e_powerup_prepuzzle: true } rules && MayOfferVideo)
            offeredInSelector = PowerUp.Find(rules.w2e_powerup);
        PowerUp[] rows = offeredInSelector is null ? [.. OfferedBeforeReplay()] : [PowerUp.SeeWrong, offeredInSelector];
        if (rows.Length == 0)
            return false;

        if (IsSeeWrongRemembered && SeeWrongHint.IsAffordable)
            chosen.Add(PowerUp.SeeWrong);
        foreach (var row in rows)
        {
            var isVideo = row == offeredInSelector;
            view.SetPowerup(row.Item, Stock(row), Cost(row), chosen.Contains(row), isVideo, TogglePowerup);
            Track.TrackUIView(
                "replay_screen", isVideo ? "powerups_w2e_enabled" : "powerups_coin_enabled", isVideo ? "w2e" : "coin",
                row.TrackName);
        }
        if (offeredInSelector is not null)
            game.W2ERewardManager.IncreaseW2EShownCount(puzzleDate, gridType);
        ShowSelector();
        return true;
    }

    private IEnumerable<PowerUp> OfferedBeforeReplay()
    {
        var offers = game.InventoryManager;
        bool[] isOffered = gridType switch
        {
            ShowPuzzleGridType.regular when offers.PreplayExperimentEnabled =>
                [offers.PreplaySeeWrongEnabled, offers.PreplayLetterBlastEnabled, offers.PreplayRevealWordEnabled],
            ShowPuzzleGridType.mini when offers.MinisPreplayExperimentEnabled =>
                [offers.MinisPreplaySeeWrongEnabled, offers.MinisPreplayLetterBlastEnabled],
            _ => [],
        };
        return Hints.Zip(isOffered).Where(static each => each.Second).Select(static each => each.First.PowerUp);
    }

    /// <summary>With the coins that will be left.</summary>
    private void ShowSelector()
    {
        PowerupSelector.balanceAvailable =
            game.CoinManager.CoinBalance + chosen.Where(each => each != offeredInSelector).Sum(Cost);
        view.SetPowerupOverlay(true, PowerupSelector.balanceAvailable);
    }

    private void TogglePowerup(WeeklyChallengeInventoryItem item, bool isOn)
    {
        var powerUp = PowerUp.Find(item)!;
        _ = isOn ? chosen.Add(powerUp) : chosen.Remove(powerUp);
        if (powerUp == PowerUp.SeeWrong)
            KeyValueStore.SetBool(SeeWrongHint.KeyOf(gridType), isOn);
        else if (powerUp == offeredInSelector)
            Track.TrackUITap(
                "replay_Screen", "w2e_powerup", powerUp.TrackName, puzzleController.PuzzleDate, isOn ? 1 : 0);
        ShowSelector();
    }

    private void HandlePlayPowerup()
    {
        Start(ReplayCallback());
        // later: AdManager shows a video for the source powerup instead, if IsVideoChosen
        if (!IsVideoChosen)
            Start(UseChosenPowerUps(chosen.Contains(PowerUp.LetterBlast), chosen.Contains(PowerUp.RevealWord))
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
            puzzleController.TrackingName!, "w2e_powerup", powerUp.TrackName, rules.gameboard_nudge ? "nudge" : "popup",
            shown);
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
            game.ViewManager.ShowToast(MessageState.ShowAndHide, ErrorMessages.AdNotAvailable, 0.5f, MessageType.Loading);
            return true;
        }
        OfferOnTab(powerUp, false);
        // later: AdManager shows a video for the source powerup
        Track.TrackUITap(
            puzzleController.TrackingName!, "w2e_powerup", powerUp.TrackName, "nudge",
            VideoCounters?.w2eShownCount ?? 0);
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

        var isFromSelector = IsVideoChosen;
        if (isFromSelector)
            SetSeeWrong();
        chosen.Clear();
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
