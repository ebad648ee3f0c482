using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Unicode;

namespace LocalBackend.Requests;

/// <summary>A JSON object that came over the wire. Each value is checked when it is taken out, and one that is missing
/// or makes no sense ends the request with a sentence that names it.</summary>
internal sealed class Fields
{
    private static readonly JsonDocumentOptions Strict = new() { AllowDuplicateProperties = false };

    private readonly JsonElement json;

    private Fields(JsonElement json) => this.json = json;

    /// <summary>The object as it was sent.</summary>
    public string Text => json.GetRawText();

    public IEnumerable<string> Names => json.EnumerateObject().Select(member => member.Name);

    public static Fields Parse(ReadOnlyMemory<byte> body)
    {
        try
        {
            var json = JsonDocument.Parse(body, Strict).RootElement;
            if (json.ValueKind == JsonValueKind.Object && Utf8.IsValid(body.Span))
            {
                // Reading alone doesn't look into escaped texts, and one that is no Unicode would fail later on.
                using var writer = new Utf8JsonWriter(Stream.Null);
                json.WriteTo(writer);
                return new Fields(json);
            }
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
        }
        throw new Refusal(400, Refusal.BadBody, "The body must be a JSON object.");
    }

    public bool Has(string name) => Find(name) is { ValueKind: not JsonValueKind.Null };

    public int GetNumber(string name, int least, int most = int.MaxValue) =>
        Find(name) is { ValueKind: JsonValueKind.Number } value && value.TryGetInt32(out var number)
        && number >= least && number <= most
            ? number
            : throw Bad($"\"{name}\" must be a whole number from {least} to {most}.");

    /// <summary>Null if there is none that is whole.</summary>
    public long? FindNumber(string name) =>
        Find(name) is { ValueKind: JsonValueKind.Number } value && value.TryGetInt64(out var number) ? number : null;

    public string GetText(string name) =>
        GetOptionalText(name) ?? throw Bad($"\"{name}\" is missing.");

    public string? GetOptionalText(string name) => Find(name) switch
    {
        null or { ValueKind: JsonValueKind.Null } => null,
        { ValueKind: JsonValueKind.String } value => value.GetString(),
        _ => throw Bad($"\"{name}\" must be a text."),
    };

    public Fields GetObject(string name) =>
        Find(name) is { ValueKind: JsonValueKind.Object } value
            ? new Fields(value)
            : throw Bad($"\"{name}\" must be an object.");

    /// <summary>Ids travel as decimal texts, so that no client rounds them.</summary>
    public long GetId(string name) =>
        long.TryParse(GetText(name), NumberStyles.None, CultureInfo.InvariantCulture, out var id)
            ? id
            : throw Bad($"\"{name}\" must be a number as text.");

    public Fields[] GetObjects(string name) =>
        GetList(name, "objects", item => item.ValueKind == JsonValueKind.Object, item => new Fields(item));

    public string[] GetTexts(string name) =>
        GetList(name, "texts", item => item.ValueKind == JsonValueKind.String, item => item.GetString()!);

    public int[] GetNumbers(string name) => GetList(
        name, "whole numbers", item => item.ValueKind == JsonValueKind.Number && item.TryGetInt32(out _),
        item => item.GetInt32());

    /// <summary>A flag that is missing is down.</summary>
    public bool GetFlag(string name) => Find(name) switch
    {
        null or { ValueKind: JsonValueKind.False } => false,
        { ValueKind: JsonValueKind.True } => true,
        _ => throw Bad($"\"{name}\" must be true or false."),
    };

    /// <summary>A value of any kind, unchecked.</summary>
    public JsonNode? Copy(string name) => JsonNode.Parse(json.GetProperty(name).GetRawText());

    public static Refusal Bad(string message) => new(400, Refusal.BadField, message);

    private T[] GetList<T>(string name, string what, Func<JsonElement, bool> fits, Func<JsonElement, T> read) =>
        Find(name) is { ValueKind: JsonValueKind.Array } list && list.EnumerateArray().All(fits)
            ? [.. list.EnumerateArray().Select(read)]
            : throw Bad($"\"{name}\" must be a list of {what}.");

    private JsonElement? Find(string name) => json.TryGetProperty(name, out var value) ? value : null;
}
