/*
 * Sends a request to the game server once or several times under one id. Grant and Call each hand
 * Repeat a function that checks the words and sends; Tell prints each answer and reduces it to
 * success or failure. Repeat then syncs the device, prints its counts and makes the exit code.
 */
using Norvo.Core.Net;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Tools.Services;
using Tqv.Core;

namespace Tools.Players;

/// <summary>Single requests through the game's own client. Repeats bear the id of the first, as they do when an answer
/// was lost.</summary>
public static class RequestCommands
{
    public static readonly ToolCommand Grant = new(
        "grant", "PACKAGE [--repeat N]", "asks the game server for a package",
        words => GameHost.RunGame(words, (game, left) => Repeat(game, left, async (rest, id) => rest is [var package]
            ? Tell(await game.RnxApiPackage.RnxPackages.Grant(package, id))
            : throw new FormatException("Name one package."))));

    /// <summary>
    /// The third word is the body and may be missing, which passes null. The id goes into a header
    /// here, while Grant passes it as an argument.
    /// </summary>
    public static readonly ToolCommand Call = new(
        "call", "METHOD PATH [JSON] [--repeat N]", "sends any request to the game server",
        words => GameHost.RunGame(words, (game, left) => Repeat(game, left, async (rest, id) => rest is [_, _, ..]
            ? Tell(await game.RnxApiPackage.Client.RequestString(
                rest[1], ToolOptions.ParseName<WebMethod>(rest[0]), rest.ElementAtOrDefault(2),
                headers: new Dictionary<string, string> { ["Request-Id"] = id }))
            : throw new FormatException("Name a method and a path."))));

    private static async Task<int> Repeat(TqvGame game, string[] words, Func<string[], string, Task<bool>> send)
    {
        // The option has to leave the words before they are sent on, because Grant accepts exactly
        // one word.
        var times = ConvertInvariant.ToInt32(ToolOptions.Take(ref words, "--repeat") ?? "1");
        var id = $"{Guid.NewGuid()}";
        var isGood = true;
        // A failure doesn't stop the repeats: &= still calls send each time, and one failure is
        // enough for exit code 1.
        for (var time = 0; time < times; time++)
            isGood &= await send(words, id);
        await game.UserDataSyncManager.SyncUserDataAsync(true);
        Console.WriteLine(Belongings.Describe(game));
        return isGood ? 0 : 1;
    }

    private static bool Tell<T>(ServiceClientResult<T> result)
    {
        Console.WriteLine(CallCommand.Describe(result));
        return result.IsSuccessful;
    }
}
