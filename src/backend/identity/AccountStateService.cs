using System.Text.Json.Nodes;
using LocalBackend.Data;
using LocalBackend.Requests;

namespace LocalBackend.Identity;

/// <summary>Tells the game that an account is suspended or about to be deleted. Most have no such state.</summary>
internal sealed class AccountStateService : IService
{
    public string Name => "account states";

    public string[] Steps { get; } =
        ["CREATE TABLE account_state (player_id INTEGER PRIMARY KEY, status TEXT NOT NULL, since TEXT NOT NULL)"];

    public void Map(Routes routes) => routes.ForPlayer("POST", "userdata/getUserAttributesV2", Tell);

    /// <summary>Of the caller alone, whomever the body names.</summary>
    private static Answer Tell(Request request, Player player) => request.Data.Query(
        $"SELECT status, since FROM account_state WHERE player_id = {player.Id}",
        row => new JsonObject
        {
            [$"{player.Id}"] = new JsonObject
            {
                [$"{player.AppId}"] = new JsonObject
                {
                    ["gdpr_request_status.status"] = row.GetString(0),
                    ["gdpr_request_status.stat_date"] = $"{Timestamp.Read(row.GetString(1)).ToUnixTimeMilliseconds()}",
                },
            },
        }).SingleOrDefault([]);
}
