/*
 * Reports to analytics how the pop-up is opened, toggled and closed, reading the model, the
 * context and the power-up selection. The constructor calls TrackOpening once the offers are set
 * up, OnPowerupToggle calls TrackToggle after a change, and HandleClose calls TrackAction before
 * it pays or closes anything. HandlePlay adds TrackCoinSpent for a puzzle with a price. The one
 * thing stored here is the flag of the first tap, which TrackOpening reads and TrackFirstTap sets.
 */
using System.Globalization;
using Tqv.Game.Managers;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;
using static Tqv.Game.Managers.PowerupHelper;
using static Tqv.UI.Models.PuzzlePrePlayModel;

namespace Tqv.UI.Controllers;

// What analytics hear of it. Minis and midis tell less, and in other words.
public partial class PuzzlePrePlayController
{
    /// <summary>
    /// The stored flag is found by these exact letters; under another key the first tap would be
    /// reported again.
    /// </summary>
    private const string FirstTapKey = "trakcer_first_daily_puzzle_tap";
    private const string Preplay = "preplay_screen";
    private const string Replay = "replay_screen";

    private JTrackManager Track => game.JTrackManager;

    private bool IsRegular => model.Size == ShowPuzzleGridType.regular;

    private bool IsMinisFtue => IsRegular && game.FtueManager.MinisFTUEEnabled;

    private string UiName => model.Completed ? Replay : Preplay;

    /// <summary>
    /// Tells whether the puzzle has a price, not whether it has been charged: it is 1 from the
    /// opening on.
    /// </summary>
    private int Paid => model.PlayAmount != 0 ? 1 : 0;

    private string? Type => Solver.PuzzleTrackingType;

    private string? Weekday => Solver.PuzzleTrackingDOW;

    private LetterBlastNames BlastNames => LetterBlastNames.Of(model.Size, game.MidiHelper);

    /// <summary>Which puzzle it is.</summary>
    private string? Genus =>
        IsRegular ? model.Heading.Date.Real.ToString(CultureInfo.InvariantCulture) : Solver.PuzzleTrackingName;

    /// <summary>A digit for each: 2 for yes, 1 for no.</summary>
    private static long Code(params bool[] facts) =>
        facts.Aggregate(0L, static (code, yes) => code * 10 + (yes ? 2 : 1));

    /// <summary>
    /// Letter Blast goes by a name that depends on the size and the midi helper, the others by
    /// their own.
    /// </summary>
    private string ChosenName(PowerUp powerUp) =>
        powerUp == PowerUp.LetterBlast ? BlastNames.Chosen : powerUp.TrackName;

    private void TrackOpening()
    {
        // Sent for a solved puzzle too, which then reports its replay view as well.
        Track.TrackUIView(Preplay, "1", Type, IsRegular ? Weekday : Genus, Paid);
        if (model.Completed && IsRegular)
            Track.TrackUIView(
                Replay, context.puzzleOrigin == ShowPuzzleOrigin.today ? "homepage" : $"{context.puzzleOrigin}",
                context.puzzleOrigin == ShowPuzzleOrigin.puzzle_pack ? "archive" : Type, Solver.PuzzleDateForTracking);
        else if (model.Completed)
            Track.TrackUIView(Replay, context.entryFrom, Type, Genus, 0);

        // Two events for each offer, the second with its place counted from 1.
        foreach (var (index, each) in powerups.Offered.Index())
        {
            var name = each == PowerUp.LetterBlast ? BlastNames.Offered : each.TrackName;
            Track.TrackUIView(UiName, "powerups_coin_enabled", "coin", name, Paid);
            Track.TrackUIView(UiName, $"{index + 1}", "hint", name, Paid);
        }
        // Minis and midis report the balance even without power-ups, so the other branch is for
        // regular puzzles alone.
        if (powerups.PowerupShown || !IsRegular)
            Track.TrackUIView(Preplay, "coins", Type, Genus, game.CoinManager.CoinBalance);
        else
            Track.TrackUIView(Preplay, "powerups_disabled", "coin/w2e", "", Paid);
        if (IsMinisFtue && KeyValueStore.GetInt(FirstTapKey) == 0)
            Track.TrackUIView("ftue_12", game.FtueManager.FtueMinisClassTracker);
    }

    private void TrackToggle(PowerUp powerUp, bool isOn)
    {
        var isOut = Stock(powerUp) < 1;
        // For a regular puzzle the first digit says whether it is now off: switched on with stock
        // gives 11, without stock 12. For See Wrong in the other sizes it says whether it is now
        // on, so the same taps give 21 and 22. Their other power-ups send a plain 1 or 0.
        Track.TrackUITap(UiName, "hint", ChosenName(powerUp), Genus,
            IsRegular ? Code(!isOn, isOut) : powerUp == PowerUp.SeeWrong ? Code(isOn, isOut) : isOn ? 1 : 0);
    }

    private void TrackAction(PopupAction action)
    {
        if (action is PopupAction.close or PopupAction.play)
            TrackFirstTap(action);
        // The order fixes the digits of the code. A regular puzzle with a price and just See Wrong
        // chosen gives 2211, a mini or midi 221, as the fourth digit is for Reveal Word. No digit
        // is ever 0, so leading facts aren't lost.
        bool[] choice = [Paid == 1, powerups.IsSelected(PowerUp.SeeWrong), powerups.IsSelected(PowerUp.LetterBlast)];
        if (IsRegular)
        {
            if (action != PopupAction.review)
                Track.TrackUITap(Preplay, $"{action}", Type, Weekday, Paid);
            Track.TrackUITap(Replay, $"{action}", Type, Weekday);
            Track.TrackUITap(action == PopupAction.play ? "preplay_Screen" : UiName, $"{action}", Type, Genus,
                Code([.. choice, powerups.IsSelected(PowerUp.RevealWord)]));
            // The selection means something only if power-ups were on show.
            if (powerups.PowerupShown)
                TrackRegularSelection();
            return;
        }
        Track.TrackUITap(action == PopupAction.close ? Preplay : UiName, $"{action}", Type, Genus, Code(choice));
        // The array sets the order of the events, Letter Blast before See Wrong.
        foreach (var each in new[] { PowerUp.LetterBlast, PowerUp.SeeWrong }.Where(powerups.IsSelected))
            Track.TrackGameAction("hints", ChosenName(each), Preplay, Type, Genus, 0);
    }

    private void TrackFirstTap(PopupAction action)
    {
        if (KeyValueStore.GetInt(FirstTapKey) != 0)
            return;
        // From here on neither this method nor the ftue view in TrackOpening reports again.
        KeyValueStore.SetInt(FirstTapKey, 1);
        Track.TrackUITap("Lark_ftue_22", action == PopupAction.play ? "Play" : "Cancel", "gameboard",
            game.TutorialManager.GetFTUETypeTrackerParameter());
        if (IsMinisFtue)
            Track.TrackUITap("ftue_12", game.FtueManager.FtueMinisClassTracker, $"{action}");
    }

    /// <summary>See Wrong, and the first of the others.</summary>
    private void TrackRegularSelection()
    {
        var seeWrong = PowerUp.SeeWrong;
        // Chosen gives 2; otherwise the code is 12 when the stock is empty and 11 when it isn't.
        Track.TrackUITap(Preplay, "hint", seeWrong.TrackName, Genus,
            powerups.IsSelected(seeWrong) ? 2 : Code(false, Stock(seeWrong) < 1));
        TrackIfSelected(seeWrong);
        // With nothing but See Wrong on offer there is no second power-up to report.
        if (powerups.Offered.Find(each => each != seeWrong) is not { } second)
            return;
        TrackIfSelected(second);
        Track.TrackUITap(Preplay, "hint", second.TrackName, Genus, powerups.IsSelected(second) ? 1 : 0);

        void TrackIfSelected(PowerUp each)
        {
            // The last value is 2 for a power-up taken from stock and 0 for one that has none in
            // stock.
            if (powerups.IsSelected(each))
                Track.TrackGameAction("hints", each.TrackName, Preplay, Type, Genus, Stock(each) > 0 ? 2 : 0);
        }
    }

    private void TrackCoinSpent()
    {
        var date = model.Heading.Date.Real;
        // PlayAmount goes out as the model holds it, a negative number.
        Track.TrackEconomySpent(Solver.PuzzleTrackingGoodsPrefix + "archive", "coin", model.PlayAmount, new(
            "puzzle", "archive_calendar", TimeUtils.DateString(date), Day.ToStringForTracking(date.DayOfWeek), "0"));
    }
}
