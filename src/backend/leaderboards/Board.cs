using LocalBackend.Requests;

namespace LocalBackend.Leaderboards;

/// <summary>The scores on one board in one period.</summary>
internal sealed record Board(string Name, BoardKind Kind)
{
    /// <summary>Those on which a player stands.</summary>
    public static IEnumerable<Board> FindAll(Request request, int playerId) => request.Data
        .Query($"SELECT DISTINCT board FROM score WHERE player_id = {playerId}", row => row.GetString(0))
        .Select(name => new Board(name, BoardKind.Find(name)!));

    public void Set(Request request, Score score) => request.Data.Execute(
        $"""
        REPLACE INTO score
        VALUES ({Name}, {Kind.Period}, {score.PlayerId}, {score.Points}, {score.Extra}, {score.Tier}, {request.Now})
        """);

    /// <summary>Who has a tier stays there, and an extra text stays until there is a new one.</summary>
    public void Add(Request request, Score score) => request.Data.Execute(
        $"""
        INSERT INTO score
        VALUES ({Name}, {Kind.Period}, {score.PlayerId}, {score.Points}, {score.Extra}, {score.Tier}, {request.Now})
        ON CONFLICT DO UPDATE SET
            score = score + excluded.score, extra = iif(excluded.extra = '', extra, excluded.extra),
            changed_at = excluded.changed_at
        """);

    public void Remove(Request request, int playerId) => request.Data.Execute(
        $"DELETE FROM score WHERE board = {Name} AND period = {Kind.Period} AND player_id = {playerId}");

    /// <summary>The best one first, and of equal ones that of the lower player id.</summary>
    /// <param name="tier">Null stands for all.</param>
    public List<Score> FindScores(Request request, string? tier = null) => request.Data.Query(
        $"""
        SELECT player_id, score, extra, tier FROM score
        WHERE board = {Name} AND period = {Kind.Period} AND tier = coalesce({tier}, tier)
        ORDER BY iif({Kind.IsLowestFirst}, score, -score), player_id
        """,
        row => new Score(row.GetInt32(0), row.GetInt64(1), row.GetString(2), row.GetString(3)));
}
