using Tqv.Core;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;

namespace Tqv.Game.Managers;

/// <summary>What one pop-up offers of the power-ups, and which of them the player has switched on.</summary>
/// <remarks>See Wrong begins as it is remembered.</remarks>
public sealed class PowerupHelper(ShowPuzzleGridType gridType)
{
    // later: TimedRewardsManager's offers
    private readonly HashSet<PowerUp> selected = IsSeeWrongRemembered(gridType) ? [PowerUp.SeeWrong] : [];

    /// <summary>In the order of their cards.</summary>
    public List<PowerUp> Offered { get; } = [];

    /// <summary>The one that costs a video instead of coins.</summary>
    public PowerUp? ForVideo { get; private set; }

    public bool PowerupShown => Offered.Count > 0;

    public bool IsVideoSelected => ForVideo is not null && IsSelected(ForVideo);

    /// <summary>What the chosen ones take from the wallet: below 0, or 0 as far as they are in stock.</summary>
    public int SelectedCost => selected.Where(each => each != ForVideo).Sum(Cost);

    private static TqvGame Game => GameMvt.Instance;

    public static int Stock(PowerUp powerUp) => Game.InventoryManager.InventoryAvailable(powerUp.Kind);

    /// <summary>Below 0, or 0 for what is in stock.</summary>
    public static int Cost(PowerUp powerUp) => Game.CoinManager.CoinCostOfTransaction(powerUp.Kind);

    /// <summary>The player left it on in his last puzzle of this size, and by his settings it stays so.</summary>
    public static bool IsSeeWrongRemembered(ShowPuzzleGridType size) =>
        KeyValueStore.GetBool(SeeWrongHint.KeyOf(size)) && size switch
        {
            ShowPuzzleGridType.mini => Game.User.Settings.PersistentSeeWrongMinis,
            ShowPuzzleGridType.midi => Game.User.Settings.PersistentSeeWrongMidis,
            _ => Game.User.Settings.PersistentSeeWrongThemed,
        };

    /// <summary>Offers those that the experiments have switched on for this size.</summary>
    public void OfferForCoins()
    {
        var stock = Game.InventoryManager;
        (bool IsOn, bool[] Switches) offer = gridType switch
        {
            ShowPuzzleGridType.mini => (stock.MinisPreplayExperimentEnabled,
                [stock.MinisPreplaySeeWrongEnabled, stock.MinisPreplayLetterBlastEnabled]),
            ShowPuzzleGridType.midi => (stock.MidisPreplayExperimentEnabled,
                [stock.MidisPreplaySeeWrongEnabled, stock.MidisPreplayLetterBlastEnabled]),
            _ => (stock.PreplayExperimentEnabled,
                [stock.PreplaySeeWrongEnabled, stock.PreplayLetterBlastEnabled, stock.PreplayRevealWordEnabled]),
        };
        if (offer.IsOn)
            Offered.AddRange(PowerUp.All.Where((_, place) => offer.Switches.ElementAtOrDefault(place)));
    }

    /// <summary>See Wrong stands beside it, for coins.</summary>
    public void OfferForVideo(PowerUp powerUp) => Offered.AddRange(PowerUp.SeeWrong, ForVideo = powerUp);

    public bool IsSelected(PowerUp powerUp) => selected.Contains(powerUp);

    public void Select(PowerUp powerUp, bool isOn) => _ = isOn ? selected.Add(powerUp) : selected.Remove(powerUp);
}
