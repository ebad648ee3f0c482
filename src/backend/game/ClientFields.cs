using System.Text;
using System.Text.Json.Nodes;
using LocalBackend.Requests;

namespace LocalBackend.Game;

/// <summary>What the game itself may write into a player's record; it is stored as one JSON text. Each feature sends
/// the whole record as it once pulled it, so what is left out or behind takes nothing away.</summary>
internal static class ClientFields
{
    private const int MaxStateSize = 64 * 1024;
    private const string PromptCount = "opt_in_shown_count";
    private const string InProgress = "trophies_inprogress";
    private const string Presented = "trophies_presented";
    private const string Claimed = "trophies_claimed";

    private static readonly string[] States = ["special_event_state", "weekly_tournament_state", "word_seeker_state"];

    /// <summary>The game reads names in any case, so none of these may come back as an unknown field in another.
    /// </summary>
    private static readonly HashSet<string> Known = new(
        [
            .. States, PromptCount, InProgress, Presented, Claimed, "skill_rating", "install_date", "current_eula_id",
            "accepted_eula", "current_time", "coin", "inventory_items", "purchased_items", "badges",
            "progression_stars", "stars", "last_tapjoy_grant_time", "last_applovin_grant_time", "is_payer",
            "migration_data", "migration_status", "chat_migrated", "weekly_tournaments", "puzzle_streak",
            "streak_reset",
        ],
        StringComparer.OrdinalIgnoreCase);

    public static JsonObject Read(string stored)
    {
        var fields = JsonNode.Parse(stored)!.AsObject();
        foreach (var state in States)
            fields.TryAdd(state, null);
        fields.TryAdd(PromptCount, 0);
        fields.TryAdd(InProgress, new JsonObject());
        fields.TryAdd(Presented, new JsonArray());
        fields.TryAdd(Claimed, new JsonArray());
        return fields;
    }

    public static string Merge(string stored, Fields sent)
    {
        var fields = Read(stored);
        foreach (var state in States)
            if (sent.GetOptionalText(state) is { } text)
                fields[state] = Encoding.UTF8.GetByteCount(text) <= MaxStateSize
                    ? text
                    : throw Fields.Bad($"\"{state}\" has at most {MaxStateSize} bytes.");
        if (sent.Has(PromptCount))
            fields[PromptCount] = Math.Max((int)fields[PromptCount]!, sent.GetNumber(PromptCount, 0));
        MergeTrophies(fields, sent);
        foreach (var name in sent.Names.Where(name => !Known.Contains(name)))
            fields[name] = sent.Copy(name);

        var merged = fields.ToJsonString();
        return merged.Length <= 4 * Request.MaxBodySize ? merged : throw Fields.Bad("The record has grown too long.");
    }

    /// <summary>A trophy only moves forward: more steps, then presented, then claimed.</summary>
    private static void MergeTrophies(JsonObject fields, Fields sent)
    {
        var claimed = Join(Claimed);
        var presented = Join(Presented).Except(claimed).ToArray();
        var steps = fields[InProgress]!.AsObject();
        if (sent.Has(InProgress) && sent.GetObject(InProgress) is var sentSteps)
            foreach (var id in sentSteps.Names)
                steps[id] = Math.Max((int?)steps[id] ?? 0, sentSteps.GetNumber(id, 0));
        foreach (var id in claimed.Concat(presented))
            steps.Remove(id);
        fields[Presented] = new JsonArray([.. presented.Select(id => (JsonNode)id)]);
        fields[Claimed] = new JsonArray([.. claimed.Select(id => (JsonNode)id)]);

        string[] Join(string list) =>
            [.. fields[list]!.AsArray().Select(id => (string)id!).Union(sent.Has(list) ? sent.GetTexts(list) : [])];
    }
}
