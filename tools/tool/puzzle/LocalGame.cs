using Engine;
using LocalBackend;
using LocalBackend.Requests;
using Norvo.Core.Net;
using Norvo.Core.Util;
using Tools.Kit;

namespace Tools.Puzzles;

/// <summary>Runs a command in the game as <c>./play</c> starts it: with the same options, its data folder and a back
/// end. <c>--player N</c> lets somebody else play than the first player.</summary>
public static class LocalGame
{
    /// <param name="work">Gets the words that are left, and answers the exit code.</param>
    public static int Run(string[] words, Func<PuzzleGame, string[], Task<int>> work)
    {
        if (ToolOptions.Take(ref words, "--clock") is { } time)
            TimeUtil.Clock = new ShiftedClock(ShiftedClock.ParseTime(time)
                ?? throw new FormatException($"\"{time}\" is no time such as 2026-01-05T12:00:00Z."));
        var faults = ToolOptions.Take(ref words, "--fail") is { } rules ? FaultRules.Parse(rules) : FaultRules.None;
        var player = ToolOptions.Take(ref words, "--player");
        var server = ToolOptions.Take(ref words, "--server");
        using var folder = DataFolder.Open(ToolOptions.Take(ref words, "--data"));
        if (folder is null)
            return 1;

        using var backend = server is null
            ? new Backend(new(folder.Path, Content.Folder) { Clock = TimeUtil.Clock, Faults = faults })
            : null;
        backend?.Start();
        return CoreServices.Run(async mvt =>
        {
            using var game = new PuzzleGame(mvt.Get<WebClientBase>(), backend?.Address ?? ParseServer(server!), folder);
            if (backend is not null)
                game.SignIn(backend.OpenSession(player is null ? null : ParsePlayer(player)).Result);
            return await work(game, words);
        });
    }

    private static Uri ParseServer(string text) =>
        Uri.TryCreate(text, UriKind.Absolute, out var address) && ThisMachine.Trusts(address)
            ? address
            : throw new FormatException("--server needs an address with https, or http on this machine.");

    private static int ParsePlayer(string text) =>
        StringUtil.TryParseInvariant(text, out int number) && number > 100_000
            ? number
            : throw new FormatException("--player needs a number above 100000.");
}
