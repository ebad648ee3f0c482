using System.Text.Json;
using System.Text.Json.Nodes;
using LocalBackend.Data;
using LocalBackend.Requests;

namespace LocalBackend.Game;

/// <summary>The game server's configuration, and its answers about what it doesn't have. It comes last of its parts.
/// </summary>
internal sealed class GameRootService(string configFile, Action<string> log) : IGameService
{
    private readonly EditedFile<JsonObject> config = new(configFile, "configuration", Parse, log);

    public string Name => "game";

    public static JsonObject NoTournament() => new()
    {
        ["wins"] = 0, ["total_winnings"] = 0, ["last_tournament_rank"] = 0, ["last_tournament_winnings"] = 0,
    };

    public void Map(Routes routes)
    {
        routes.Public("GET", "pelq/vavoz/config", TellConfig);
        Always("GET", "users/streak_gift", []);
        Always("GET", "user_data/recent_opponents_for_games", []);
        Always("GET", "users/challenges", new() { ["challenges"] = new JsonArray() });
        Always("PUT", "challenges/opt_in", new() { ["challenge_types"] = new JsonObject() });
        Always("GET", "leaderboard/reward", NoTournament());
        Always("GET", "puzzles/bonus_puzzles", new() { ["puzzles"] = new JsonArray() });
        routes.Otherwise("pelq/", _ => throw Fields.Bad("The game server has nothing at this address."));

        void Always(string method, string path, JsonObject answer) =>
            routes.ForPlayer(method, "pelq/" + path, (_, _) => answer);
    }

    private static JsonObject Parse(string text) =>
        JsonNode.Parse(text, null, new() { CommentHandling = JsonCommentHandling.Skip }) as JsonObject
        ?? throw new JsonException("It must be an object.");

    private Answer TellConfig(Request request) => new JsonObject(config.ReadOrRefuse().Select(each =>
        KeyValuePair.Create(
            each.Key,
            each.Key.EndsWith("Url") ? new Uri(request.Root, $"{each.Value}").AbsoluteUri : each.Value?.DeepClone())));
}
