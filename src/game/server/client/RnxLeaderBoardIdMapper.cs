/*
 * Converts leaderboard ids in both directions by adding or removing a prefix; the weekly
 * tournament has the same id on both sides.
 */
namespace Tqv.RNX;

/// <summary>The names of leaderboards in the game and on the servers.</summary>
public static class RnxLeaderBoardIdMapper
{
    public const string LeaderboardTemplateIdSeparator = "---";
    public const string PermLeaderboardPrefix = $"perm{LeaderboardTemplateIdSeparator}";

    private const string WeeklyTournament = "dvk-weekly";

    public static string ToBackendLeaderBoardId(string id) => id == WeeklyTournament ? id : PermLeaderboardPrefix + id;

    /// <summary>
    /// Takes the second part: "perm---abc" gives "abc". An id without the separator, such as
    /// "dvk-weekly", comes back whole.
    /// </summary>
    public static string ToGameLeaderBoardId(string id) =>
        id.Split(LeaderboardTemplateIdSeparator) is [_, var name, ..] ? name : id;
}
