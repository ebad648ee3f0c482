/*
 * Drives the pre-play view through its states by hand, without a controller, wallet or payment. Of
 * returns a delegate for one grid size, which shows a free puzzle at once and registers the other
 * states as steps. Most steps go through the local Show, which fills the view anew, and then
 * change what they want to differ.
 */
using Norvo.UI.Gallery;
using Tqv.Game.Managers;
using Tqv.UI.Models;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;
using static Tqv.Game.Managers.WeeklyChallengeInventoryItem;

namespace Tqv.UI.Views;

/// <summary>The pop-up before a puzzle in the gallery.</summary>
internal static class PrePlaySamples
{
    private const int Coins = 1240;
    private const int WordPrice = -30;

    public static Action<PuzzlePrePlayView, Exhibit> Of(ShowPuzzleGridType size) => (view, exhibit) =>
    {
        var monday = PuzzleHeading.Sample(size, DayOfWeek.Monday);
        var isRegular = size == ShowPuzzleGridType.regular;
        // Prices are negative because they are added to the balance.
        var (price, best) = size == ShowPuzzleGridType.mini ? (-5, 45) : (-10, 522);
        var free = new PuzzlePrePlayModel(monday) { BestSeconds = best };
        var priced = new PuzzlePrePlayModel(monday) { PlayAmount = price };
        view.PopupClosed += action => exhibit.Tell($"{action}");
        Show(free);
        exhibit.Step("price", () => Show(priced));
        exhibit.Step("no offer", () => Show(free, hasOffer: false));
        exhibit.Step("started", () => Show(new(monday) { Seconds = 700, BestSeconds = best }, hasOffer: false));
        // The goal is in minutes, so this time lies seven seconds past it: a goal of 5 gives 307
        // seconds.
        exhibit.Step("solved", () => Show(
            new(monday)
            {
                Completed = true, Seconds = PlayerStatsManager.GetStarGoals(size).Three * 60 + 7, ReplayAmount = price,
            },
            hasOffer: false));
        exhibit.Step("paying", () =>
        {
            Show(priced);
            view.ShowPaying(PuzzlePrePlayModel.PopupAction.play);
        });
        exhibit.Step("refused", () =>
        {
            Show(priced);
            view.ShowNotPaid(ErrorMessages.PaymentUnanswered);
        });
        // Balance and tip come after Show, which would overwrite them with its own.
        exhibit.Step("long", () =>
        {
            Show(new(PuzzleHeading.Sample(size, DayOfWeek.Wednesday, isLong: true)) { BestSeconds = 86399 });
            view.UpdateBalance(999999);
            view.SetTrivia(Tips.Longest);
        });
        // Regular is the size whose PrePlayRow has a help card. The step doesn't call Show, so the
        // puzzle of the step before stays.
        if (isRegular)
            exhibit.Step("help", () =>
            {
                view.ShowTutorialCard();
                view.SetTrivia(Tips.First);
            });
        foreach (var day in Enum.GetValues<DayOfWeek>())
            exhibit.Step(Day.ToStringForTracking(day), () => Show(new(PuzzleHeading.Sample(size, day))));

        void Show(PuzzlePrePlayModel model, bool hasOffer = true)
        {
            view.Initialize(model);
            view.ShowAwardCard(model);
            view.SetTrivia(Tips.First);
            if (!hasOffer)
                return;
            // Set before the power-ups, as the static balance is shared with the selector. With a
            // price of -10 it is 1240 - 10 = 1230.
            var left = PowerupSelector.balanceAvailable = Coins + model.PlayAmount;
            view.SetPowerup(HintSeeWrong, 4, 0, true, Tell);
            view.SetPowerup(HintLetterBlast, 3, 0, false, Tell);
            // The balance is worked out from left on each toggle, not from the last value, so 1230
            // goes to 1200 and back without drifting.
            if (isRegular)
                view.SetPowerup(HintRevealWord, 0, WordPrice, false,
                    (_, isOn) => view.UpdateBalance(left + (isOn ? WordPrice : 0)));
            view.SetPowerupSection(left);
        }

        void Tell(WeeklyChallengeInventoryItem item, bool isOn) => exhibit.Tell($"{item} {isOn}");
    };
}
