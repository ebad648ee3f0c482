using System.Globalization;
using System.Text.Json.Nodes;
using LocalBackend.Requests;

namespace LocalBackend.Storage;

/// <summary>What becomes of something that is written where there is something already: it takes its place, goes on
/// after it, or is added to it.</summary>
internal enum BlobContent { Text, GrowingText, Counter }

/// <param name="Word">Stands for the kind in paths.</param>
internal sealed record BlobKind(string Word, BlobContent Content)
{
    public static readonly BlobKind[] All =
    [
        new("blob", BlobContent.Text),
        new("privateBlob", BlobContent.Text),
        new("appendBlob", BlobContent.GrowingText),
        new("incBlob", BlobContent.Counter),
        new("privateIncBlob", BlobContent.Counter),
    ];

    public string ValueFrom(Fields payload) => Content == BlobContent.Counter
        ? ToText(payload.GetNumber("value", int.MinValue))
        : payload.GetText("value");

    public string[] ValuesFrom(Fields payload) => Content == BlobContent.Counter
        ? [.. payload.GetNumbers("values").Select(number => ToText(number))]
        : payload.GetTexts("values");

    public string Join(string old, string value) => Content switch
    {
        BlobContent.GrowingText => old + value,
        BlobContent.Counter => ToText(ToNumber(old) + ToNumber(value)),
        _ => value,
    };

    public JsonNode ToJson(string value) => Content == BlobContent.Counter ? ToNumber(value) : value;

    private static long ToNumber(string value) => long.Parse(value, CultureInfo.InvariantCulture);

    private static string ToText(long value) => value.ToString(CultureInfo.InvariantCulture);
}
