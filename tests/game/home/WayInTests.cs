/*
 * Checks which players pass from the loading screen to home when servers fail, the device is
 * offline or the account is suspended. Most tests run several games on one folder, so that a later
 * start relies on what an earlier one left on the device.
 */
using Engine.Tests;
using Norvo.Core.Net;
using Tqv.Core;
using Tqv.Game.Managers;
using Tqv.GameStates;

namespace Tqv.Tests.HomeScreen;

/// <summary>Who gets from the loading screen to home, and who doesn't.</summary>
public sealed class WayInTests : IDisposable
{
    private readonly TestFolder place = new();

    public void Dispose()
    {
        Reachability.IsCutOff = false;
        place.Dispose();
    }

    [Theory]
    [InlineData("*=500", false)]
    [InlineData("*=silent", false)]
    [InlineData("*getUserAttributesV2=500", false)]
    [InlineData("/pelq/*=500", false)]
    [InlineData(null, true)]
    public void WithoutServersAReturningPlayerGoesOnWithWhatHisDeviceHolds(string? faults, bool isCutOff)
    {
        var name = "";
        // The first session, without faults, stores the account. Its name is kept to show that the
        // next start finds the same player.
        RunningGame.PlaySignedIn(place, _ => name = GameMvt.Instance.PlayerName);
        Reachability.IsCutOff = isCutOff;
        RunningGame.Play(place, game =>
        {
            game.Until(() => game.Sees("Play"));
            Assert.StartsWith("Player", name);
            Assert.Contains(name, game.Texts);
            Assert.True(GameMvt.Instance.GameStateManager.Current<GameStateHome>());
        }, faults);
    }

    [Fact]
    public void ANewPlayerWhoseAccountCannotBeCheckedIsBackAtTheLogin() => RunningGame.Play(place, static game =>
    {
        game.Until(() => game.Sees("Play as guest"));
        game.Application.Stage.Keyboard.Press(new(Engine.Key.Enter));
        // Loading has to be seen first; otherwise the login screen from before the key press would
        // already satisfy the next wait.
        game.Until(GameMvt.Instance.GameStateManager.Current<GameStateLoading>);
        game.Until(GameMvt.Instance.GameStateManager.Current<GameStateLogin>);
    }, "*getUserAttributesV2=500");

    [Theory]
    [InlineData(null)]
    [InlineData("*getUserAttributesV2=slow:3.5x1")]
    public void ASuspendedAccountStaysOutWithAndWithoutServersUntilItIsFree(string? faults)
    {
        var player = 0;
        RunningGame.PlaySignedIn(place, game =>
        {
            player = GameMvt.Instance.PlayerId;
            game.Backend.Accounts.SetState(player, "suspend");
        });
        RunningGame.Play(place, StaysOut, faults);
        // With all requests failing, the block can only come from the device. The suspension is
        // lifted on the server during this session, and the next start, with servers, lets the
        // player in.
        RunningGame.Play(place, game =>
        {
            StaysOut(game);
            game.Backend.Accounts.SetState(player, null);
        }, "*=500");
        RunningGame.Play(place, static game => game.Until(() => game.Sees("Play")));

        static void StaysOut(RunningGame game)
        {
            game.Until(() => game.Sees("Account Suspended"));
            Assert.False(GameMvt.Instance.GameStateManager.Contains<GameStateHome>());
        }
    }

    /// <summary>
    /// Blocking needs a status and a date under the player's own id: the third answer lacks the
    /// date, and the fourth belongs to player 8 instead of 7.
    /// </summary>
    [Theory]
    [InlineData("{}")]
    [InlineData("[1]")]
    [InlineData("""{"7":{"5100":{"gdpr_request_status.status":"suspend"}}}""")]
    [InlineData("""{"8":{"5100":{"gdpr_request_status.status":"suspend","gdpr_request_status.stat_date":"1"}}}""")]
    public void AnAnswerOfAnotherShapeBlocksNobody(string answer) =>
        Assert.Null(ComplianceState.Read(answer, "7", "5100"));
}
