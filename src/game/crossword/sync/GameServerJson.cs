using System.Text.Json;
using System.Text.Json.Nodes;

namespace Tqv.Game.Managers.Dto;

/// <summary>The game server's records as texts; the names of their fields are the keys.</summary>
public static class GameServerJson
{
    private static readonly JsonSerializerOptions Options = new() { IncludeFields = true };

    public static string Write<T>(T record) => JsonSerializer.Serialize(record, Options);

    /// <exception cref="JsonException">The text is no such record.</exception>
    public static T Read<T>(string text) => Require(JsonSerializer.Deserialize<T>(text, Options));

    /// <inheritdoc cref="Read{T}(string)"/>
    public static T Read<T>(JsonNode json) => Require(json.Deserialize<T>(Options));

    private static T Require<T>(T? record) => record ?? throw new JsonException("There is no record.");
}
