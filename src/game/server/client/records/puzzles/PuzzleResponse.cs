using System.Text.Json.Nodes;
using Tqv.Game.Core.Models;

namespace Tqv.RNX.Dto;

/// <summary>What the game server knows of one puzzle of the player.</summary>
public sealed class PuzzleResponse
{
    /// <summary>The number of the server's own record.</summary>
    public int id;

    /// <summary>The stored date as in 20260105, or "starter".</summary>
    public string puzzle_id = "";

    public bool complete;

    /// <summary>How often it was started again.</summary>
    public int replayed;

    public int stars;

    /// <summary>Seconds of play.</summary>
    public int time;

    public DateTimeOffset? created_at;

    public DateTimeOffset? completed_at;

    /// <summary>The <see cref="PuzzleData"/> that was sent last, or an empty object.</summary>
    public JsonNode? data;

    public bool bonus_feature_package_granted;

    public bool boost;
}
