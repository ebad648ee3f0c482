using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Tqv.Game.Core.Models;

namespace Tqv.Game.Managers.Dto;

/// <summary>The game server's records as JSON; the names of their fields are the keys.</summary>
[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(MultiPuzzleResponse))]
[JsonSerializable(typeof(PuzzleCompletion))]
[JsonSerializable(typeof(LeaderBoardExtraPayload))]
internal sealed partial class GameServerJson : JsonSerializerContext
{
    public static string Write<T>(T record) => JsonSerializer.Serialize(record, typeof(T), Default);

    public static JsonNode? ToNode<T>(T record) => JsonSerializer.SerializeToNode(record, typeof(T), Default);

    /// <exception cref="JsonException">The text is no such record.</exception>
    public static T Read<T>(string text) => Require<T>(JsonSerializer.Deserialize(text, typeof(T), Default));

    /// <inheritdoc cref="Read{T}(string)"/>
    public static T Read<T>(JsonNode json) => Require<T>(json.Deserialize(typeof(T), Default));

    private static T Require<T>(object? record) => (T?)record ?? throw new JsonException("There is no record.");
}
