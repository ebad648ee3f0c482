/*
 * Checks two ways through the game states: the no-network pop-up that a key press closes, and the
 * home screen that a forced update holds back.
 */
using Engine;
using Norvo.UI.Tests;
using Tqv.Core;
using Tqv.GameStates;

namespace Tqv.Tests.Shell;

public class NavigationTests
{
    private readonly TestScreens screens = new();

    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.Escape)]
    public void WhoWaitsForTheNetworkGoesOnWithOneKey(Key key)
    {
        // The opener waits on the task in this context, so closing the pop-up must also complete
        // it; otherwise the waiting code would hang.
        var context = new GameModeNoInternet { DeactivatesPreviousGameMode = false };
        screens.Open<TestScreens.First>();
        screens.Stack.Add<GameStateNoInternet, GameModeNoInternet>(context);
        screens.Stage.Loop.Run(0.5);
        Assert.True(screens.Stack.IsPopUpActive());
        Assert.False(context.TaskCompletionSource.Task.IsCompleted);

        screens.Stage.Keyboard.Press(new(key));

        Assert.True(context.TaskCompletionSource.Task.IsCompletedSuccessfully);
        Assert.True(screens.Stack.Current<TestScreens.First>());
    }

    [Fact]
    public void HomeOpensOnlyWhenNoUpdateIsForced()
    {
        GameMvt.Instance.Features.IsForcedUpdateDue = () => true;
        GameStateManager.StateHomeScreen();
        // Asks for the interface that states share, so false means that nothing at all was opened.
        Assert.False(screens.Stack.Current<IGameState>());

        GameMvt.Instance.Features.IsForcedUpdateDue = () => false;
        GameStateManager.StateHomeScreen();
        Assert.True(screens.Stack.Current<GameStateHome>());
    }
}
