using Norvo.Core.JLogger;
using Norvo.Core.Tasks;
using Tqv.GameStates;

namespace Tqv.Core;

public partial class GameStateManager
{
    /// <param name="triggerCallback">Whether the game starts anew when the player goes on.</param>
    /// <param name="genericMessage">Whether it says that the game is out of reach, and not this message.</param>
    public static void ShowNoConnection(bool triggerCallback, bool genericMessage, string message)
    {
        var context = new GameModeNoInternet
        {
            DeactivatesPreviousGameMode = false, ShowGeneric = genericMessage, failMessage = message,
        };
        Stack.Add<GameStateNoInternet, GameModeNoInternet>(context);
        if (triggerCallback)
            context.TaskCompletionSource.Task.Callback(static _ => Bootstrap.Reload())
                .LogIfAnyErrors(Log<GameStateManager>.Instance, "The game could not start anew");
    }
}
