using Norvo.Core.JLogger;

namespace Norvo.Core.JsonUtil;

/// <summary>JSON texts as trees of dictionaries, lists, texts, 64-bit integers and floats, booleans and null. Neither
/// way raises an error: what cannot be read or written is null.</summary>
public sealed class Json
{
    private Json() { }

    /// <summary>The first value in the text; what follows it is ignored.</summary>
    public static object? Deserialize(string? text) => text is null ? null : Deserialize(new StringReader(text));

    /// <summary>Leaves the reader behind the value.</summary>
    public static object? Deserialize(TextReader? reader) =>
        reader is null ? null : new JsonTreeParser(reader).ParseValue();

    public static string? Serialize(object? value) => Serialize(value, false);

    /// <summary>Each member of an object on a line of its own.</summary>
    public static string? SerializeHumanReadable(object? value) => Serialize(value, true);

    private static string? Serialize(object? value, bool humanReadable)
    {
        var writer = new JsonTreeWriter(humanReadable);
        try
        {
            writer.Write(value);
            return writer.ToString();
        }
        catch (Exception e)
        {
            Log<Json>.Error(e, "JLiteJSON SerializeArray threw an exception: ");
            return null;
        }
    }
}
