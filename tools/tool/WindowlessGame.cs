using System.Diagnostics;
using Engine;
using Norvo.Authentication;
using Norvo.Core.Tasks;
using Norvo.Core.Util;
using Tqv.Core;
using Tqv.Game.Managers;
using Tqv.RNX;
using Tqv.UI.Models;
using Tqv.Utility;

namespace Tools;

/// <summary>The whole game with all its managers, but without screens: they would show things to nobody, and note them
/// as seen.</summary>
public static class WindowlessGame
{
    /// <summary>More than all tries take at a silent server.</summary>
    private static readonly TimeSpan LongestStart = TimeSpan.FromMinutes(3);

    private static readonly TimeSpan LongestEnd = TimeSpan.FromSeconds(3);

    /// <summary>Runs its main thread until the work has ended, and what that has set going.</summary>
    public static T Run<T>(DataFolder folder, Func<TqvGame, Task<T>> work)
    {
        using var application = new Application(folder, Bootstrap.BeginWithoutScreens).MakeMain();
        application.Start();
        try
        {
            application.Loop.Tick(0);
            var game = GameMvt.Instance;
            var result = work(game);
            application.Loop.RunUntil(result);
            application.Loop.RunUntil(ComeToRest(game));
            return result.GetAwaiter().GetResult();
        }
        finally
        {
            application.Stage.Clear();
        }
    }

    /// <summary>Brings back the player who was here last, or else makes a new guest.</summary>
    public static Task<Result<AccountDetails, IdentityErrorInfo>> SignIn(TqvGame game) =>
        game.Authentication.Login(frictionlessRecoveryEnabled: true);

    /// <summary>What the loading screen makes of a sign-in: the account may be blocked.</summary>
    public static Task<LoadingEvent> Admit(Task<Result<AccountDetails, IdentityErrorInfo>> signIn)
    {
        var outcome = new TaskCompletionSource<LoadingEvent>();
        var model = new LoadingModel(default, isAutoLogin: true, signIn);
        model.LoadingEvent += outcome.SetResult;
        return model.LastDispatchedEvent is { } early ? Task.FromResult(early) : outcome.Task;
    }

    /// <summary>Goes the way of the loading screen, and waits for the end of each step.</summary>
    /// <param name="account">Null plays without servers, as the one who was here last.</param>
    public static async Task Load(TqvGame game, AccountDetails? account)
    {
        if (account is null)
            game.LoginManager.GoOnWithoutServers();
        else
            new RnxLoginController(game).CreateSession(account);
        await game.GameLoadingManager.GetTask(GameLoadingStep.AcquiredRnxSession);
        game.RunAfterSignIn();
        KeyValueStore.SetBool(TqvGame.LoggedOutKey, false);

        // These two stay open when there is no configuration to be had.
        var steps = Task.WhenAll(Enum.GetValues<GameLoadingStep>()
            .Except([GameLoadingStep.LoadSettingsCached, GameLoadingStep.LoadSettingsRemote])
            .Select(game.GameLoadingManager.GetTask));
        await Task.WhenAny(steps, TaskUtil.Delay(LongestStart));
    }

    /// <summary>Lets the work end that nobody waits for: a request, a file.</summary>
    public static async Task ComeToRest(TqvGame game)
    {
        var start = Stopwatch.GetTimestamp();
        while (game.IsBusy && Stopwatch.GetElapsedTime(start) < LongestEnd)
            await TaskUtil.Delay(TimeSpan.FromMilliseconds(1));
    }
}
