/*
 * Posts one number to a leaderboard for the signed-in player or the one named by --player. It
 * either sets the score or, with --add, increments it, and returns 0 only if the service accepted
 * it.
 */
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.LeaderboardV2;

namespace Tools.Services;

public static class ScoreCommand
{
    public static readonly ToolCommand Command = new(
        "score", "BOARD N [--add] [--player P]", "posts a score, or adds to the one that is there",
        words => GameHost.RunSignedIn(words, async (services, left) =>
        {
            var isMore = ToolOptions.TakeFlag(ref left, "--add");
            var player = ToolOptions.Take(ref left, "--player") is { } other ? new Pid(other) : (Pid?)null;
            // Exactly two words must remain once the options are taken, and the second must parse
            // as a long in invariant format.
            if (left is not [var board, var number] || !StringUtil.TryParseInvariant(number, out long score))
                throw new FormatException($"./tool services score {Command!.Arguments}");

            var service = services.Get<LeaderboardServiceBase>();
            var result = await (isMore
                ? service.IncrementScore(new(board), score, null, null, player)
                : service.SetScore(new(board), score, null, null, player));
            Console.WriteLine(result.IsSuccessful ? "posted" : ScoresCommand.Describe(result.ErrorInfo));
            return result.IsSuccessful ? 0 : 1;
        }));
}
