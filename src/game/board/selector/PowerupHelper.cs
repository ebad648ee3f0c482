using Tqv.Core;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;

namespace Tqv.Game.Managers;

/// <summary>What one pop-up offers of the power-ups, and which of them the player has switched on.</summary>
public sealed class PowerupHelper
{
    // later: W2ERewardManager's offers for a video, and those of TimedRewardsManager
    private readonly TqvGame game = GameMvt.Instance;
    private readonly HashSet<PowerUp> selected = [];

    /// <summary>See Wrong begins as it was left in the last puzzle of this size, if the player wants that.</summary>
    public PowerupHelper(ShowPuzzleGridType gridType)
    {
        var isRemembered = gridType switch
        {
            ShowPuzzleGridType.mini => game.User.Settings.PersistentSeeWrongMinis,
            ShowPuzzleGridType.midi => game.User.Settings.PersistentSeeWrongMidis,
            _ => game.User.Settings.PersistentSeeWrongThemed,
        };
        Select(PowerUp.SeeWrong, isRemembered && KeyValueStore.GetBool(SeeWrongHint.KeyOf(gridType)));
    }

    /// <summary>In the order of their cards.</summary>
    public List<PowerUp> Offered { get; } = [];

    public bool PowerupShown => Offered.Count > 0;

    /// <summary>What the chosen ones take from the wallet: below 0, or 0 as far as they are in stock.</summary>
    public int SelectedCost => selected.Sum(Cost);

    public bool IsSelected(PowerUp powerUp) => selected.Contains(powerUp);

    public void Select(PowerUp powerUp, bool isOn) => _ = isOn ? selected.Add(powerUp) : selected.Remove(powerUp);

    public int Stock(PowerUp powerUp) => game.InventoryManager.InventoryAvailable(powerUp.Kind);

    public int Cost(PowerUp powerUp) => game.CoinManager.CoinCostOfTransaction(powerUp.Kind);
}
