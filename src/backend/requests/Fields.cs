using System.Globalization;
using System.Text.Json;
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
        Find(name) is { ValueKind: JsonValueKind.Array } list
        && list.EnumerateArray().All(each => each.ValueKind == JsonValueKind.Object)
            ? [.. list.EnumerateArray().Select(each => new Fields(each))]
            : throw Bad($"\"{name}\" must be a list of objects.");

    public static Refusal Bad(string message) => new(400, Refusal.BadField, message);

    private JsonElement? Find(string name) => json.TryGetProperty(name, out var value) ? value : null;
}
