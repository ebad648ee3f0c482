using System.Globalization;
using System.Text;

namespace Norvo.Core.JsonUtil;

/// <summary>JSON in the making: write into it, then take the text. Fragments with the same text are equal.</summary>
public sealed class JsonFragment : JsonWriter, IEquatable<JsonFragment>
{
    private readonly StringBuilder text;

    public JsonFragment(bool prettyPrint = false) : this(new StringBuilder(64), prettyPrint) { }

    /// <summary>Begins with text that is JSON already, laid out anew.</summary>
    public JsonFragment(string? json, bool prettyPrint = false) : this(prettyPrint) => WriteSerialized(json ?? "");

    private JsonFragment(StringBuilder text, bool prettyPrint)
        : base(new StringWriter(text, CultureInfo.InvariantCulture), prettyPrint) => this.text = text;

    /// <summary>Writes the whole text of the other fragment as one value.</summary>
    public void Write(JsonFragment json)
    {
        Require(json);
        WriteSerialized(json.text, false);
    }

    public void Put(string key, JsonFragment json)
    {
        ObjectKey(key);
        Write(json);
    }

    public void WriteTo(StringBuilder buffer)
    {
        Require(buffer);
        buffer.Append(text);
    }

    public override string ToString() => text.ToString();

    public bool Equals(JsonFragment? other) => other is not null && text.Equals(other.text);

    public override bool Equals(object? obj) => Equals(obj as JsonFragment);

    public override int GetHashCode() => ToString().GetHashCode();
}
