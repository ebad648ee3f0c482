using Engine;
using LocalBackend;
using LocalBackend.Economy;
using LocalBackend.Requests;
using Norvo.Authentication;
using Norvo.Core;
using Norvo.Core.Net;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Track;
using Tools.Kit;
using Tools.Services;
using Tqv.Core;
using Tqv.Game.Managers;
using Tqv.UI.Models;

namespace Tools;

/// <summary>Runs a command in a program that starts as the game does, but without a window: with the options of
/// <c>./play</c>, its data folder, a back end, and its services or the whole game.</summary>
public static class GameHost
{
    /// <param name="work">Gets the words that are left, and answers the exit code.</param>
    public static int Run(
        string[] words, AuthenticationFlowCallbacksBase callbacks, Func<Mvt, string[], Task<int>> work) => Serve(
        words, (folder, _, left) =>
            CoreServices.Run(folder, () => GameServices.Build(callbacks), services => work(services, left)));

    /// <summary>Signs in first, and says so only if that fails.</summary>
    public static int RunSignedIn(string[] words, Func<Mvt, string[], Task<int>> work) => Run(
        words, new ConsoleCallbacks(), async (services, left) =>
        {
            var player = await GameServices.SignIn(services);
            return player.IsSuccessful ? await work(services, left) : AccountLine.Write(player);
        });

    /// <summary>With the whole game, once its start is over. Without a connection the one who was here last plays on.
    /// </summary>
    public static int RunGame(string[] words, Func<TqvGame, WalletDesk, string[], Task<int>> work) => Serve(
        words, (folder, backend, left) => WindowlessGame.Run(folder, async game =>
        {
            var isNew = ToolOptions.TakeFlag(ref left, "--new");
            var other = ToolOptions.Take(ref left, "--as");
            var signIn = isNew ? game.Authentication.CreateAnonymousAccount()
                : other is not null ? game.Authentication.LoginWith(FindAccount(game, other))
                : WindowlessGame.SignIn(game);
            var mayPlayAlone = !isNew && other is null && game.LoginManager.IsLoggedIn;
            await WindowlessGame.Load(game, await WindowlessGame.Admit(signIn) switch
            {
                LoadingEventSuccessful { AccountDetails: var account } => account,
                _ when LoadingModel.KnownBlock is { } state =>
                    throw new UnauthorizedAccessException($"The account may not play: its state is \"{state}\"."),
                LoadingEventFailed { IsServerAway: true } when mayPlayAlone => null,
                _ => throw new IOException((await signIn).ErrorInfo is { } failure
                    ? AccountLine.Explain(failure.Error)
                    : "The servers don't tell whether the account may play."),
            });
            return await work(game, backend.Wallets, left);
        }));

    public static int RunGame(string[] words, Func<TqvGame, string[], Task<int>> work) =>
        RunGame(words, (game, _, left) => work(game, left));

    /// <summary>Beside another server our own back end is not started; its file may be that server's.</summary>
    private static int Serve(string[] words, Func<DataFolder, Backend, string[], int> run)
    {
        if (ToolOptions.Take(ref words, "--clock") is { } time)
            TimeUtil.Clock = new ShiftedClock(ShiftedClock.ParseTime(time)
                ?? throw new FormatException($"\"{time}\" is no time such as 2026-01-05T12:00:00Z."));
        TrackingLog.IsWanted = ToolOptions.TakeFlag(ref words, "--tracking");
        var faults = ToolOptions.Take(ref words, "--fail") is { } rules ? FaultRules.Parse(rules) : FaultRules.None;
        var server = ToolOptions.Take(ref words, "--server") is { } address ? ParseServer(address) : null;
        var place = DataFolder.Locate(ToolOptions.Take(ref words, "--data"));
        using var folder = DataFolder.Open(place, server);
        if (folder is null)
            return 1;

        using var backend = new Backend(new(place, Content.Folder) { Clock = TimeUtil.Clock, Faults = faults });
        if (server is null)
            backend.Start();
        Reachability.BackEnd = server ?? backend.Address;
        return run(folder, backend, words);
    }

    private static AccountDetails FindAccount(TqvGame game, string player) =>
        game.AuthenticationAccountStore.GetAccounts().FirstOrDefault(each => $"{each.GameAccount?.PlayerId}" == player)
        ?? throw new FormatException($"This folder has no player {player}; ./tool services accounts lists them.");

    private static Uri ParseServer(string text) =>
        Uri.TryCreate(text, UriKind.Absolute, out var address) && ThisMachine.Trusts(address)
            ? address
            : throw new FormatException("--server needs an address with https, or http on this machine.");
}
