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
        throw Refusal.BadRequest("The body must be a JSON object.");
    }

    public int GetNumber(string name, int least, int most = int.MaxValue) =>
        Find(name) is { ValueKind: JsonValueKind.Number } value && value.TryGetInt32(out var number)
        && number >= least && number <= most
            ? number
            : throw Refusal.BadRequest($"\"{name}\" must be a whole number from {least} to {most}.");

    public string GetText(string name) =>
        GetOptionalText(name) ?? throw Refusal.BadRequest($"\"{name}\" is missing.");

    public string? GetOptionalText(string name) => Find(name) switch
    {
        null or { ValueKind: JsonValueKind.Null } => null,
        { ValueKind: JsonValueKind.String } value => value.GetString(),
        _ => throw Refusal.BadRequest($"\"{name}\" must be a text."),
    };

    public Fields GetObject(string name) =>
        Find(name) is { ValueKind: JsonValueKind.Object } value
            ? new Fields(value)
            : throw Refusal.BadRequest($"\"{name}\" must be an object.");

    private JsonElement? Find(string name) => json.TryGetProperty(name, out var value) ? value : null;
}
