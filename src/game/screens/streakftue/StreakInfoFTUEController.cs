/*
 * Ties the locked streak's pop-up to the game: either button records it as shown and takes it off
 * the stack, and Play then goes on to the puzzle.
 */
using Tqv.Core;
using Tqv.GameStates;
using Tqv.UI.Models;
using Tqv.UI.Views;

namespace Tqv.UI.Controllers;

public sealed class StreakInfoFTUEController : ControllerBase<StreakInfoFTUEModel, StreakInfoFTUEView>
{
    public StreakInfoFTUEController(StreakInfoFTUEModel model, StreakInfoFTUEView view, Action onPlayHandled)
        : base(model, view)
    {
        view.OnCloseButtonClickedEvent += Close;
        view.OnPlayButtonClickedEvent += () =>
        {
            // The pop-up leaves the stack before the callback opens the puzzle.
            Close();
            onPlayHandled();
        };
        view.Initialize(model.Week);
    }

    private static void Close()
    {
        GameMvt.Instance.StreakManager.UpdateFTUEShowed(true);
        GameMvt.Instance.GameStateManager.CheckAndPopCurrent<GameStateStreakFtueOverlay>();
    }
}
