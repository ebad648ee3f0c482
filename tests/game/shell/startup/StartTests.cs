/*
 * Plays the game from launch to the home screen, with faults set for the back end. A test hands
 * Play a script that presses buttons by their text and waits with Until for what should appear.
 * Calls of Play within one test share a folder, so a second call is a later launch on the same
 * device. The scripts also read static state such as GameMvt.Instance, which a restart replaces.
 */
using System.Runtime.CompilerServices;
using Engine.Tests;
using Norvo.Core.Net;
using Tqv.Core;
using Tqv.Game.Managers;
using Tqv.GameStates;
using Tqv.UI.Controllers;

namespace Tqv.Tests.Shell;

/// <summary>The whole game without a window, against a back end.</summary>
public sealed class StartTests : IDisposable
{
    /// <summary>
    /// A fault names a path and a status, here followed by an error code.
    /// </summary>
    private const string ExpiredSession = "*/assignments=403:pbr.auth.expired";

    private readonly TestFolder place = new();

    public void Dispose() => place.Dispose();

    [Fact]
    public void AGuestPressesOneButtonOnceAndIsHomeByHimselfEverAfter()
    {
        string? player = null;
        Play("nowhere=500", game =>
        {
            game.Until(() => game.Sees("Play as guest"));
            game.Press("Play as guest");
            game.Until(() => game.Sees("Regular"));
            player = game.Texts.Single(static text => text.StartsWith("Player"));
        });
        // The second launch presses nothing: the stored account has to bring up the same player.
        Play("nowhere=500", game =>
        {
            game.Until(() => game.Sees("Regular"));
            Assert.Contains(player, game.Texts);
            var puzzles = GameMvt.Instance.GameLoadingManager.GetTask(GameLoadingStep.PuzzleSyncCompleted);
            game.Until(() => puzzles.IsCompleted);
            Assert.True(puzzles.Result);
        });
        // Counted over both launches, so the second one must not have created another account.
        Assert.Equal(1, place.CountRequests("account/create"));
    }

    [Fact]
    public void ManyRequestsMakeOneRestartThatLeavesNothingBehind()
    {
        Play("nowhere=500", game =>
        {
            game.Until(() => game.Sees("Play as guest"));
            game.Press("Play as guest");
            game.Until(() => game.Sees("Regular"));
            // One restart goes ahead of the measurement, so that the count compares two restarted
            // games and not a restarted one with the first.
            Restart();
            var steps = game.Application.Loop.Count;
            var old = Restart();
            Restart();

            Assert.Equal(steps, game.Application.Loop.Count);
            // Requests that were under way hold the old game until they have ended.
            game.Until(() =>
            {
                // Collected anew on each turn, because the old game can be freed only after its
                // last request has let go of it.
                GC.Collect();
                return !old.IsAlive;
            });

            // A frame of its own, or the test itself would keep the old game.
            [MethodImpl(MethodImplOptions.NoInlining)]
            WeakReference Restart()
            {
                var old = GameMvt.Instance;
                Bootstrap.Reload();
                // The second request comes while the first is pending; together they must lead to
                // one new game.
                Bootstrap.Reload();
                // The instance may be null in between, so a new one has to be there and differ
                // from the old.
                game.Until(() => GameMvt.InstanceOrNull is { } now && now != old);
                var first = GameMvt.Instance;
                game.Until(() => game.Sees("Regular"));
                game.Await(first.GameLoadingManager.GetTask(GameLoadingStep.UserDataSyncCompleted));
                game.Until(() => RewardPopupController.OnLaunchPopUpShownComplete);
                RewardPopupController.PostponePopups();
                // One more turn of the loop gives a surplus restart the chance to show before the
                // instances are compared.
                game.Application.Loop.Tick(0);
                Assert.Same(first, GameMvt.Instance);
                Assert.True(old.Ended.IsCancellationRequested);
                // Only a weak reference leaves this method; a strong one would keep the old game
                // alive and the wait for its end would not finish.
                return new(old);
            }
        });
    }

    [Fact]
    public void ARefusedGuestIsBackWhereHeCanTryAgain()
    {
        Play("*/create=500", game =>
        {
            game.Until(() => game.Sees("Play as guest"));
            game.Press("Play as guest");
            // Loading has to be seen first, or the next wait could be met by the login screen from
            // before the press.
            game.Until(GameMvt.Instance.GameStateManager.Current<GameStateLoading>);
            game.Until(GameMvt.Instance.GameStateManager.Current<GameStateLogin>);
            game.Until(() => game.Sees("Play as guest"));
        });
    }

    [Fact]
    public void SessionsThatEndAtOnceLeadToAButtonInPlaceOfEndlessRestarts()
    {
        Play(ExpiredSession, game =>
        {
            game.Until(() => game.Sees("Play as guest"));
            game.Press("Play as guest");
            game.Until(() => game.Sees("Error Loading Game"));
            game.Press("Try again");
            game.Until(() => !game.Sees("Error Loading Game"));
        });
        // Without the fault the same folder leads home with no press, so the account outlived the
        // expired sessions.
        Play("nowhere=500", game => game.Until(() => game.Sees("Regular")));
    }

    [Fact]
    public void WithoutNetworkThereIsOnePopupAndItsButtonStartsAnew()
    {
        // The switch is static, which is why the finally block resets it even when the script
        // fails.
        Reachability.IsCutOff = true;
        try
        {
            Play("nowhere=500", game =>
            {
                game.Until(() => game.Sees("No connection"));
                Assert.False(game.Sees("Play as guest"));
                // The network returns before the press, since the button starts the game anew at
                // once.
                Reachability.IsCutOff = false;
                game.Press("Try again");
                game.Until(() => game.Sees("Play as guest"));
            });
        }
        finally
        {
            Reachability.IsCutOff = false;
        }
    }

    private void Play(string faults, Action<RunningGame> work) => RunningGame.Play(place, work, faults);
}
