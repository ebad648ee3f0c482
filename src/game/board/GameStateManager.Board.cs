using Tqv.GameStates;
using static Tqv.Core.PuzzleManager;

namespace Tqv.Core;

public partial class GameStateManager
{
    /// <summary>Opens a stored puzzle, once no pop-up is showing.</summary>
    /// <param name="puzzleId">Its row in the player's database.</param>
    /// <param name="entryFrom">What analytics call the place where the player asked for it.</param>
    public static void StateGameBoard(
        int puzzleId, ShowPuzzleOrigin origin, bool isW2EPuzzle, string entryFrom, bool needToPay,
        ShowPuzzleGridType gridType, bool isExpiringPuzzle = false, string remainingTime = "")
    {
        GameMvt.Instance.ViewManager.SetScreenBlock(false, 0);
        AfterPopups(() => Stack.Add<GameStateBoard, GameModeBoardContext>(new()
        {
            ViewPrefabPath = AssetManifest.GetGameBoardPrefabPath(), DeactivatesPreviousGameMode = false,
            puzzleID = puzzleId, showPuzzleOrigin = origin, isW2EPuzzle = isW2EPuzzle, entryFrom = entryFrom,
            paymentDue = needToPay, showPuzzleGridType = gridType, isExpiringPuzzle = isExpiringPuzzle,
            remainingTimeToExpire = remainingTime,
        }));
    }

    public static void ExitPuzzleOverlay(ShowPuzzleOrigin origin, Action<string>? onClosePressed)
    {
        // A pop-up counts as one only when its view is there, and a second Escape can be quicker than that.
        if (!Stack.IsPopUpActive() && !Stack.Contains<GameStateExitPuzzleOverlay>())
            Stack.Add<GameStateExitPuzzleOverlay, GameModeExitPuzzleOverlayContext>(new()
            {
                DeactivatesPreviousGameMode = false, puzzleOrigin = origin, onClose = onClosePressed,
            });
    }
}
