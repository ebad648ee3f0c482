using Engine;
using LocalBackend;
using LocalBackend.Requests;
using Norvo.Authentication;
using Norvo.Core;
using Norvo.Core.Net;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Track;
using Tools.Kit;
using Tools.Services;
using Tqv.Game.Managers;

namespace Tools;

/// <summary>Runs a command in a program that starts as the game does, but without a window: with the options of
/// <c>./play</c>, its data folder, a back end and its services.</summary>
public static class GameHost
{
    /// <param name="work">Gets the words that are left, and answers the exit code.</param>
    public static int Run(
        string[] words, AuthenticationFlowCallbacksBase callbacks, Func<Mvt, string[], Task<int>> work)
    {
        if (ToolOptions.Take(ref words, "--clock") is { } time)
            TimeUtil.Clock = new ShiftedClock(ShiftedClock.ParseTime(time)
                ?? throw new FormatException($"\"{time}\" is no time such as 2026-01-05T12:00:00Z."));
        TrackingLog.IsWanted = ToolOptions.TakeFlag(ref words, "--tracking");
        var faults = ToolOptions.Take(ref words, "--fail") is { } rules ? FaultRules.Parse(rules) : FaultRules.None;
        var server = ToolOptions.Take(ref words, "--server") is { } address ? ParseServer(address) : null;
        using var folder = DataFolder.Open(ToolOptions.Take(ref words, "--data"), server);
        if (folder is null)
            return 1;

        using var backend = server is null
            ? new Backend(new(folder.Path, Content.Folder) { Clock = TimeUtil.Clock, Faults = faults })
            : null;
        backend?.Start();
        Reachability.BackEnd = server ?? backend!.Address;
        return CoreServices.Run(folder, () => GameServices.Build(callbacks), services => work(services, words));
    }

    /// <summary>Signs in first, and says so only if that fails.</summary>
    public static int RunSignedIn(string[] words, Func<Mvt, string[], Task<int>> work) => Run(
        words, new ConsoleCallbacks(), async (services, left) =>
        {
            var player = await GameServices.SignIn(services);
            return player.IsSuccessful ? await work(services, left) : AccountLine.Write(player);
        });

    private static Uri ParseServer(string text) =>
        Uri.TryCreate(text, UriKind.Absolute, out var address) && ThisMachine.Trusts(address)
            ? address
            : throw new FormatException("--server needs an address with https, or http on this machine.");
}
