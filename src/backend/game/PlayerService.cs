using System.Data;
using System.Text.Json.Nodes;
using LocalBackend.Data;
using LocalBackend.Economy;
using LocalBackend.Identity;
using LocalBackend.Progress;
using LocalBackend.Requests;

namespace LocalBackend.Game;

/// <summary>Opens the sessions of the game server, and keeps each player's record.</summary>
internal sealed class PlayerService(Sessions sessions, CatalogueFile catalogue) : IGameService
{
    private const int CurrentTerms = 1;

    /// <summary>Time zones, and a puzzle that comes out the evening before, put a streak so far ahead of the calendar.
    /// </summary>
    private const int StreakLead = 2;

    public string Name => "records";

    public string[] Steps { get; } =
    [
        """
        CREATE TABLE player_record (
            player_id INTEGER PRIMARY KEY,
            name TEXT NOT NULL,
            coins INTEGER NOT NULL DEFAULT 0 CHECK (coins >= 0),
            streak INTEGER NOT NULL DEFAULT 0,
            accepted_terms TEXT NOT NULL DEFAULT '{}',
            client_fields TEXT NOT NULL DEFAULT '{}',
            created_at TEXT NOT NULL,
            updated_at TEXT NOT NULL);
        CREATE TABLE game_session (token_hash TEXT PRIMARY KEY, player_id INTEGER NOT NULL, used TEXT NOT NULL);
        """,
    ];

    public void Map(Routes routes)
    {
        routes.Public("POST", "pelq/sessions/create", request => CreateSession(request, sessions.CallerOf(request)));
        routes.ForPlayer("GET", "pelq/user_data", Tell);
        routes.ForPlayerOnce("PUT", "pelq/update", Update);
        routes.ForPlayerOnce("POST", "pelq/users/accept_eula", AcceptTerms);
        routes.ForPlayerOnce("PUT", "pelq/users/set_streak", SetStreak);
    }

    /// <summary>The first one pays the opening coins itself, so that no lost answer costs a new player them.</summary>
    private Answer CreateSession(Request request, Player player)
    {
        GameSessions.Open(request);
        var wallet = Wallet.Of(request, player);
        var isNew = request.Data.Execute(
            $"""
            INSERT OR IGNORE INTO player_record (player_id, name, created_at, updated_at)
            VALUES ({player.Id}, {$"Player{player.Id % 10_000:0000}"}, {request.Now}, {request.Now})
            """) > 0;
        request.Data.IsVital = isNew;
        if (isNew)
            wallet.Receive(catalogue.ReadOrRefuse().Find(Catalogue.OpeningCredit), Cause.Opening);

        var record = Find(request, player);
        return new JsonObject
        {
            ["id"] = $"{player.Id}",
            ["name"] = record.Name,
            ["norvo_account_id"] = $"{player.Id}",
            ["login_lower"] = record.Name.ToLowerInvariant(),
            ["coins"] = wallet.Coins,
            ["created_at"] = record.Created,
            ["updated_at"] = record.Updated,
            ["inventory_items"] = wallet.DescribeItems(item => item.Uses),
        };
    }

    private static Answer Tell(Request request, Player player)
    {
        var record = Find(request, player);
        var wallet = Wallet.Of(request, player);
        var stars = ProgressService.CountStars(request.Data, player.Id);
        var answer = ClientFields.Read(record.ClientFields);
        foreach (var (name, value) in (ReadOnlySpan<(string, JsonNode?)>)
        [
            ("skill_rating", 0),
            ("install_date", record.Created),
            ("current_eula_id", CurrentTerms),
            ("accepted_eula", JsonNode.Parse(record.AcceptedTerms)),
            ("current_time", request.Now.ToUnixTimeSeconds()),
            ("coin", wallet.Coins),
            ("inventory_items", wallet.DescribeItems(
                item => new JsonObject { ["uses"] = item.Uses, ["expires"] = item.Expires })),
            ("purchased_items", ""),
            ("badges", new JsonArray()),
            ("progression_stars", stars),
            ("stars", stars),
            ("is_payer", false),
            ("migration_data", ""),
            ("migration_status", 0),
            ("chat_migrated", false),
            ("weekly_tournaments", GameRootService.NoTournament()),
            ("puzzle_streak", new JsonObject { ["count"] = record.Streak, ["last_gift"] = 0 }),
            ("streak_reset", new JsonArray(new JsonObject { ["reset"] = false, ["coins"] = 0 })),
        ])
            answer[name] = value;
        return answer;
    }

    /// <summary>Every sync sends the whole record back, mostly as it came: that costs no write.</summary>
    private static Answer Update(Request request, Player player)
    {
        var merged = ClientFields.Merge(Find(request, player).ClientFields, request.Fields);
        request.Data.Execute(
            $"""
            UPDATE player_record SET client_fields = {merged}, updated_at = {request.Now}
            WHERE player_id = {player.Id} AND client_fields != {merged}
            """);
        return new JsonObject();
    }

    private static Answer AcceptTerms(Request request, Player player)
    {
        request.Data.Execute(
            $"""
            UPDATE player_record SET updated_at = {request.Now},
                accepted_terms = json_insert(accepted_terms, {$"$.{CurrentTerms}"}, {request.Now.ToUnixTimeSeconds()})
            WHERE player_id = {player.Id}
            """);
        return new JsonObject();
    }

    private static Answer SetStreak(Request request, Player player)
    {
        var installed = Timestamp.Read(Find(request, player).Created);
        var days = Math.Max(0, (request.Now.UtcDateTime.Date - installed.UtcDateTime.Date).Days);
        var count = request.GetQueryNumber("count", 0, days + StreakLead);
        if (request.FindQuery("puzzle_id") is { } puzzle)
            Progress.Progress.CheckPuzzleId(puzzle);
        request.Data.Execute(
            $"UPDATE player_record SET streak = {count}, updated_at = {request.Now} WHERE player_id = {player.Id}");
        return new JsonObject();
    }

    private static Record Find(Request request, Player player) => request.Data.Query(
        $"SELECT * FROM player_record WHERE player_id = {player.Id}",
        row => new Record(
            row.GetString("name"), row.GetInt32("streak"), row.GetString("accepted_terms"),
            row.GetString("client_fields"), row.GetString("created_at"), row.GetString("updated_at")))[0];

    private sealed record Record(
        string Name, int Streak, string AcceptedTerms, string ClientFields, string Created, string Updated);
}
