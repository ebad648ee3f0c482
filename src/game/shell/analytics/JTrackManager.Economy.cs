using System.Globalization;
using Norvo.Mvt.Services.Track;

namespace Tqv.Game.Managers;

/// <summary>What comes in and goes out. Of everything spent the part that was bought for money is told apart.</summary>
public sealed partial class JTrackManager
{
    /// <param name="amount">Its sign doesn't matter.</param>
    public void TrackEconomySpent(string goodsName, string currencyName, int amount, Taxonomy about)
    {
        if (amount == 0)
            return;
        var spent = Math.Abs(amount);
        var bought = PurchasedAmountOf(currencyName);
        var paid = Math.Min(bought, spent);
        var free = spent - paid;
        var flow = paid == 0 ? "free_spend" : free == 0 ? "paid_spend" : "mixed_spend";
        var balance = features.CoinBalance();
        track.LogEconomy(
            -spent, currencyName, about, currencyFlow: flow, amount2: -paid, amount3: -free, totalAmount: balance);
        if (paid == 0)
            return;
        SetPurchasedAmount(currencyName, bought - paid);
        track.LogGoodsPurchase(
            goodsName, GoodsType.Consumable, GoodsSubtype.Null, about, -spent, balance, currencyName,
            currencyFlow: flow, paidAmount: -paid, paidBalance: bought - paid, freeAmount: -free,
            freeBalance: balance - (bought - paid));
    }

    /// <param name="amount">Its sign doesn't matter.</param>
    /// <param name="isPaidCredit">The player has bought it for money.</param>
    /// <param name="isTimedCredit">It is gone after a while.</param>
    public void TrackEconomyEarned(
        string currencyName, bool isPaidCredit, int amount, Taxonomy about, bool isTimedCredit = false)
    {
        if (amount == 0)
            return;
        var earned = Math.Abs(amount);
        if (isPaidCredit)
            SetPurchasedAmount(currencyName, PurchasedAmountOf(currencyName) + earned);
        var flow = isTimedCredit ? "timed_credit" : isPaidCredit ? "paid_credit" : "free_credit";
        track.LogEconomy(earned, currencyName, about, currencyFlow: flow, totalAmount: features.CoinBalance());
    }

    /// <summary>One unit that cost nothing was used.</summary>
    /// <param name="amount">How many there were.</param>
    public void TrackFreeEconomy(string currencyName, string currencyFlow, Taxonomy about, int amount) =>
        track.LogEconomy(
            -1, currencyName, about, currencyFlow: currencyFlow, amount2: 0, amount3: -1, totalAmount: amount - 1);

    public void TrackW2EPowerupEconomy(string currencyName, string currencyFlow, Taxonomy about, int amount) =>
        TrackGift(currencyName, currencyFlow, about, amount, amount);

    /// <param name="balance">What there is now.</param>
    public void TrackGift(string currencyName, string currencyFlow, Taxonomy about, int amount, int balance) =>
        track.LogEconomy(amount, currencyName, about, currencyFlow: currencyFlow, totalAmount: balance);

    /// <inheritdoc cref="TrackGift"/>
    public void TrackDBCPuzzleGrant(
        string currencyName, string currencyFlow, Taxonomy about, int amount, int balance) =>
        TrackGift(currencyName, currencyFlow, about, amount, balance);

    private static string KeyOf(string currencyName) => "TrackPurchasedCurrencyAmount_" + currencyName;

    /// <summary>What of a currency was bought and not yet spent.</summary>
    private int PurchasedAmountOf(string currencyName) =>
        int.TryParse(settings.LoadSetting(KeyOf(currencyName)), CultureInfo.InvariantCulture, out var amount)
            ? amount
            : 0;

    private void SetPurchasedAmount(string currencyName, int amount) =>
        settings.SaveSetting(KeyOf(currencyName), amount.ToString(CultureInfo.InvariantCulture));
}
