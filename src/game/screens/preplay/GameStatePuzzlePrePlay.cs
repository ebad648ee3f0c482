using Tqv.Core;
using Tqv.Game.Core.Controllers;
using Tqv.UI.Controllers;
using Tqv.UI.Views;
using static Tqv.Core.PuzzleManager;

namespace Tqv.GameStates;

/// <summary>Lies over a board that has just opened, until the player plays or leaves.</summary>
public class GameStatePuzzlePrePlay : GameStateBase<GameModePuzzlePrePlayOverlayContext>
{
    public override void OnAdd() =>
        CreateView<PuzzlePrePlayView>(view => new PuzzlePrePlayController(PrePlayRow.Regular, view, Context));

    protected override void Abandon() => GameMvt.Instance.GameStateManager.CheckAndPopCurrent<GameStateBoard>();
}

public sealed class GameModePuzzlePrePlayOverlayContext : GameModeContextBase
{
    // later: W2EPuzzleManager's isW2EPuzzle; DailyBonusManager's isExpiringPuzzle and remainingTimeToExpire
    public required SolverPuzzleController puzzleController;

    public ShowPuzzleOrigin puzzleOrigin;

    public bool paymentDue;

    /// <summary>What analytics call the place where the player asked for the puzzle.</summary>
    public string entryFrom = "";

    /// <summary>The player has begun it already.</summary>
    public bool isResume;
}
