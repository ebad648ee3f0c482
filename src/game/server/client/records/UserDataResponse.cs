using System.Text.Json.Nodes;

namespace Tqv.RNX.Dto;

/// <summary>The player's record. It is sent back whole; the server takes only what is the game's to say.</summary>
public sealed class UserDataResponse
{
    public int skill_rating;
    public string? install_date;
    public int current_eula_id;

    /// <summary>The keys are the versions of the terms.</summary>
    public Dictionary<string, int>? accepted_eula;

    /// <summary>The server's clock, in Unix seconds.</summary>
    public int current_time;

    public int coin;

    /// <summary>By the identifier of the product.</summary>
    public Dictionary<string, ItemData>? inventory_items;

    public string? purchased_items;
    public List<RewardBadge>? badges;
    public int? progression_stars;
    public int? stars;
    public int? last_tapjoy_grant_time;
    public int? last_applovin_grant_time;
    public JsonNode? trophies_inprogress;
    public List<string>? trophies_presented;
    public List<string>? trophies_claimed;
    public bool is_payer;
    public string? migration_data;
    public int migration_status;
    public bool chat_migrated;
    public string? special_event_state;
    public string? weekly_tournament_state;
    public string? word_seeker_state;
    public WeeklyTournamentResult? weekly_tournaments;

    /// <summary>An object with "count" and "last_gift".</summary>
    public JsonNode? puzzle_streak;

    /// <summary>A list whose first element has "reset" and "coins".</summary>
    public JsonNode? streak_reset;

    public int opt_in_shown_count;

    /// <summary>Every field by its name, also those without a value.</summary>
    public Dictionary<string, object?> GetDictionary() => GameServerJson.ToDictionary(this);
}
