using System.Diagnostics;
using Norvo.Authentication;
using Tqv.Core;
using Tqv.Game.Managers;
using Tqv.Utility;

namespace Tqv.RNX;

/// <summary>The step of the start that leads from the player's account to his session with the game server. Nearly all
/// other steps follow from how it ends.</summary>
public sealed class RnxLoginController(TqvGame game)
{
    private const GameLoadingStep Step = GameLoadingStep.AcquiredRnxSession;

    private readonly GameLoadingManager loading = game.GameLoadingManager;

    public void CreateSession(AccountDetails accountDetails) => game.Forget(CreateWithTries(accountDetails));

    /// <summary>One try.</summary>
    public async Task<SessionResult> CreateSessionAsync(AccountDetails accountDetails)
    {
        var start = Stopwatch.GetTimestamp();
        var token = accountDetails.WuxToken!;
        var result = await game.Await(game.RnxChannel.SetSessionFromWux(
            new(token.Token!, token.ExpiresAt), $"{accountDetails.GameAccount!.PlayerId}"));
        game.JTrackManager.TrackLoadTimePerformance(
            "rnx", "session_create", "", (long)Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        return result;
    }

    /// <summary>There will be no session in this run. Whoever plays is the one who played last, with what the device
    /// holds, and no step stays open that waits for the server.</summary>
    public void GiveUp()
    {
        if (loading.GetTask(Step).IsCompleted)
            return;
        game.InitializeBackendUser();
        game.GameEventManager.FireEvent(GameEventManager.RnxSessionGivenUp);
        loading.GiveUpStepsNotStarted();
        loading.SetTaskCompleted(Step, false);
    }

    private async Task CreateWithTries(AccountDetails account)
    {
        SessionResult? result = null;
        if (!await loading.Try(Step, async () => (result = await Open(account)).IsSuccessful, game.Ended))
        {
            GiveUp();
            return;
        }
        (game.rnxAcquiredLocalTimeStamp, game.rnxSessionAcquiredTimeStamp) = (TimeUtils.LocalTimeNow, TimeUtils.UTCNow);
        game.PlayerName = result!.SessionData!.name ?? "";
        loading.SetTaskCompleted(Step, true);
        game.GameEventManager.FireEvent(GameEventManager.RnxSessionAcquiredEvent, result);
    }

    private async Task<SessionResult> Open(AccountDetails account)
    {
        var result = await CreateSessionAsync(account);
        if (result.IsSuccessful)
            game.InitializeBackendUser();
        return result;
    }
}
