/*
 * Prints leaderboard entries in one of three ways: the scores of listed players, the entries
 * around the signed-in player, or the top of the board. Run picks the service call from the
 * options and turns the entries into lines, which Write prints. Describe formats a leaderboard
 * error, for ScoreCommand too.
 */
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.LeaderboardV2;

namespace Tools.Services;

public static class ScoresCommand
{
    /// <summary>
    /// Around the player it is halved by integer division, 25 / 2 = 12 on either side, which leaves
    /// room for the player's own entry.
    /// </summary>
    private const int PageLength = 25;

    public static readonly ToolCommand Command = new(
        "scores", "BOARD [--players A,B] [--around]", "the top of a board, those around the player, or only some", Run);

    public static string Describe(ErrorInfo<LeaderboardError> error) => $"{error.Error}: {error.Message}";

    private static int Run(string[] words) => GameHost.RunSignedIn(words, async (services, left) =>
    {
        var players = ToolOptions.Take(ref left, "--players");
        var isAround = ToolOptions.TakeFlag(ref left, "--around");
        if (left is not [var name])
            throw new FormatException($"./tool services scores {Command.Arguments}");

        var (service, board) = (services.Get<LeaderboardServiceBase>(), new LeaderboardId(name));
        // A list of players wins over --around, which has been taken from the words but has no
        // effect here.
        if (players is not null)
        {
            var list = await service.GetScoresFromList(
                [.. players.Split(',').Select(each => new Pid(each))], board, extra: true, includeTier: true, null);
            return Write(
                list, list.Entries?.Select(each => $"{each.PlayerId}  {each.Score}  {each.Tier} {each.Extra}"));
        }
        var page = await (isAround
            ? service.GetLeaderboardDataForPlayerId(
                board, services.Get<ServiceClientBase>().Session!.PlayerId, null, PageLength / 2, PageLength / 2, false,
                extra: true, null, details: true)
            : service.GetLeaderboardData(board, null, 0, PageLength, null, false, extra: true, null, details: true));
        return Write(page, page.Entries?.Select(each => $"{each.Rank,4}  {each.PlayerId}  {each.Score}  {each.Extra}"));
    });

    private static int Write(Result<LeaderboardError> result, IEnumerable<string>? lines)
    {
        // Null lines mean that there are no entries because the request failed, so the error is
        // printed instead. An empty page prints nothing and still returns 0.
        foreach (var line in lines ?? [Describe(result.ErrorInfo!)])
            Console.WriteLine(line.TrimEnd());
        return result.IsSuccessful ? 0 : 1;
    }
}
