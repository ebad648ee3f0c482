using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace LocalBackend.Requests;

/// <summary>What goes back, always JSON.</summary>
internal sealed record Answer(byte[] Body, int Status = 200)
{
    /// <summary>The answers are no part of a web page, so an apostrophe may stay one.</summary>
    private static readonly JsonWriterOptions Readable = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    public (string Name, string Value)[] Headers { get; init; } = [];

    public static Answer Data(JsonNode data) => new JsonObject { ["data"] = data };

    public static implicit operator Answer(JsonObject json) => Of(json);

    public static Answer Of(JsonNode json)
    {
        using var body = new MemoryStream();
        using (var writer = new Utf8JsonWriter(body, Readable))
            json.WriteTo(writer);
        return new Answer(body.ToArray());
    }
}
