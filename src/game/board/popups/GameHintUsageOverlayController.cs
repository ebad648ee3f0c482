/*
 * Connects the question about paying for a power-up with its answers: both pop the overlay's
 * state, and yes then runs the context's onAccept. The constructor subscribes the handlers first
 * and then fills the view from model and context.
 */
using Tqv.Core;
using Tqv.GameStates;
using Tqv.UI.Models;
using Tqv.UI.Views;

namespace Tqv.UI.Controllers;

public sealed class GameHintUsageOverlayController : ControllerBase<GameHintUsageOverlayModel, GameHintUsageOverlayView>
{
    public GameHintUsageOverlayController(
        GameHintUsageOverlayModel model, GameHintUsageOverlayView view, GameModeGameHintUsageOverlayContext context)
        : base(model, view)
    {
        // It closes first, for the power-up may answer with a pop-up of its own.
        view.OnYesPressed += Close;
        // Handlers run in the order of subscription, so the overlay has been popped when this
        // starts; a null onAccept adds nothing.
        view.OnYesPressed += context.onAccept;
        view.OnNoPressed += Close;
        view.Initialize(model.PromptType, context.hintId, model.Cost, model.LetterCount);
    }

    private static void Close() =>
        GameMvt.Instance.GameStateManager.CheckAndPopCurrent<GameStateGameHintUsageOverlay>();
}
