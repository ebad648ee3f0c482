using Norvo.Mvt.Services.Track;
using Tqv.Core;
using Tqv.Game.Core.Controllers;
using Tqv.Utility;

namespace Tqv.Game.Managers;

/// <summary>A power-up on one open puzzle: whether the player may use it, and what a use costs him.</summary>
public abstract class Hint : IDisposable
{
    protected Hint(PowerUp powerUp, SolverPuzzleController puzzleController)
    {
        (PowerUp, Solver) = (powerUp, puzzleController);
        Game.CoinManager.CoinTransactionPosted += TrackSpent;
    }

    public PowerUp PowerUp { get; }

    /// <summary>True makes every use free.</summary>
    public bool BypassConfirmation { get; set; }

    /// <summary>Without a session nobody could take the coins.</summary>
    public bool IsAffordable =>
        BypassConfirmation || (Game.RnxChannel.Session is not null && Game.CoinManager.CanAfford(PowerUp.Kind));

    protected TqvGame Game { get; } = GameMvt.Instance;

    protected SolverPuzzleController Solver { get; }

    /// <summary>What analytics call it where they tell of coins.</summary>
    protected virtual string SpentOn => PowerUp.TrackName;

    protected virtual string GoodsName => Solver.PuzzleTrackingGoodsPrefix + "hints";

    protected abstract (string? Class, string? Family, string? Genus) SpentWhere { get; }

    public void Dispose()
    {
        Game.CoinManager.CoinTransactionPosted -= TrackSpent;
        GC.SuppressFinalize(this);
    }

    /// <summary>The answer to a use that isn't affordable.</summary>
    protected void Refuse()
    {
        if (Game.RnxChannel.Session is null)
            GameStateManager.ShowNoConnection(false, false, ErrorMessages.NoSession);
        else
            GameStateManager.ShowTooFewCoins(); // later: with the shop, GameStateBoard.StopTimer()
    }

    /// <summary>Pays for a use that has done something, from the stock or with coins, and counts it.</summary>
    /// <param name="detail">What analytics hear of this use.</param>
    protected void Charge(string? detail)
    {
        var cost = Game.CoinManager.CoinCostOfTransaction(PowerUp.Kind);
        if (!BypassConfirmation)
        {
            Game.CoinManager.PostTransaction(PowerUp.Kind);
            var date = Solver.PuzzleDateForTracking;
            Game.JTrackManager.TrackGameAction("hints", SpentOn, Solver.PuzzleTrackingType, date, detail, cost);
            Game.JTrackManager.TrackGameAction(
                "hints", PowerUp.TrackName, "gameboard", Solver.PuzzleTrackingRecency, date, cost == 0 ? 2 : 0);
            // later: TimedRewardsManager.UseExpiryPowerUp
        }
        Game.User.CoinsSpent += Math.Abs(cost);
        // later: EarlyGameQuestManager.StepAndSave, for regular puzzles but the starter
    }

    protected void OnCompleted() =>
        Game.GameEventManager.FireEvent(GameEventManager.OnHintAnimationComplete, PowerUp.Id);

    private void TrackSpent(object? sender, CoinTransactionEventArgs posted)
    {
        if (posted.Transaction != PowerUp.Kind)
            return;
        var (clazz, family, genus) = SpentWhere;
        Game.JTrackManager.TrackEconomySpent(
            GoodsName, "coin", posted.Amount, new Taxonomy("hints", SpentOn, clazz, family, genus));
    }
}
