using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Norvo.Core.JsonUtil;
using Tqv.Game.Managers;
using Tqv.RNX.Api;

namespace Tqv.RNX.Dto;

/// <summary>The game server's records and the player's blobs as JSON; the names of their fields are the keys. Each
/// that stands alone has its line here.</summary>
[JsonSourceGenerationOptions(
    IncludeFields = true, PropertyNameCaseInsensitive = true, GenerationMode = JsonSourceGenerationMode.Metadata)]
[JsonSerializable(typeof(BadgeCaseItem.BadgeConfig))]
[JsonSerializable(typeof(BonusPuzzlesData))]
[JsonSerializable(typeof(ChallengeDataResponse))]
[JsonSerializable(typeof(CreateCoinTransactionResponse))]
[JsonSerializable(typeof(CrosswordVavozConfig))]
[JsonSerializable(typeof(Dictionary<string, bool>))]
[JsonSerializable(typeof(Dictionary<string, string>))]
[JsonSerializable(typeof(FrenzyModeQomTemplate))]
[JsonSerializable(typeof(GrantResponse))]
[JsonSerializable(typeof(LeaderBoardExtraPayload))]
[JsonSerializable(typeof(List<PackageDto>))]
[JsonSerializable(typeof(MultiPuzzleResponse))]
[JsonSerializable(typeof(OptInResponse))]
[JsonSerializable(typeof(PowerupBlob))]
[JsonSerializable(typeof(PuzzleCompletion))]
[JsonSerializable(typeof(SessionsCreateResponse))]
[JsonSerializable(typeof(UserDataResponse))]
[JsonSerializable(typeof(W2EConfig))]
public sealed partial class GameServerJson : JsonSerializerContext
{
    public static string Write<T>(T record) => JsonSerializer.Serialize(record, typeof(T), Default);

    /// <summary>In the form that the bodies of requests have.</summary>
    public static Dictionary<string, object?> ToDictionary<T>(T record) =>
        (Dictionary<string, object?>)Json.Deserialize(Write(record))!;

    /// <exception cref="JsonException">The text is no such record.</exception>
    public static T Read<T>(string text) => Require<T>(ReadOrNull<T>(text));

    /// <inheritdoc cref="Read{T}(string)"/>
    public static T Read<T>(JsonNode json) => Require<T>(json.Deserialize(typeof(T), Default));

    /// <summary>Null for an empty text, and for a JSON null.</summary>
    /// <exception cref="JsonException">It is something else, and no such record.</exception>
    public static T? ReadOrNull<T>(string? text) =>
        string.IsNullOrWhiteSpace(text) ? default : (T?)JsonSerializer.Deserialize(text, typeof(T), Default);

    private static T Require<T>(object? record) => (T?)record ?? throw new JsonException("There is no record.");
}
