/*
 * Stacks the exit prompt and leaves the mode below it active.
 */
using Tqv.GameStates;

namespace Tqv.Core;

public partial class GameStateManager
{
    public static void StateShowExitPopup() =>
        Stack.Add<GameStateAppExitPrompt, GameModeContextBase>(new() { DeactivatesPreviousGameMode = false });
}
