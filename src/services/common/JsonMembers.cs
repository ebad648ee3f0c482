using Norvo.Core.JsonUtil;
using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Common;

/// <summary>The members of a JSON object, for both ways at once. A record names each of its values once and gets it
/// back: the same while it is written, else the one that was read. What is missing or null changes nothing; what nobody
/// asks for is skipped.</summary>
public sealed class JsonMembers
{
    private readonly Dictionary<string, JsonReader> input = [];
    private readonly JsonFragment? output;

    private JsonMembers(JsonFragment? output) => this.output = output;

    public bool IsWriting => output is not null;

    public static JsonFragment Write(Action<JsonMembers> write)
    {
        var json = new JsonFragment();
        json.ObjectBegin();
        write(new(json));
        json.ObjectEnd();
        return json;
    }

    /// <summary>Null without an object.</summary>
    /// <exception cref="ParseException">There is something else.</exception>
    public static JsonMembers? Read(JsonReader? reader)
    {
        if (reader?.ReadObjectStart() != true)
            return null;
        var members = new JsonMembers(null);
        while (reader.ReadKey() is { } key)
        {
            members.input[key.ToString()] = new(reader);
            reader.IgnoreObject();
        }
        return members;
    }

    /// <summary>Where the value of a member begins.</summary>
    public JsonReader? Find(string key) => input.TryGetValue(key, out var reader) ? new(reader) : null;

    /// <summary>A value of any kind.</summary>
    /// <param name="write">Null leaves the member out.</param>
    public T Exchange<T>(string key, T value, Action<JsonFragment>? write, Func<JsonReader, T> read)
    {
        if (output is null)
            return Find(key) is { } reader ? read(reader) : value;
        write?.Invoke(output);
        return value;
    }

    public bool Flag(string key, bool value) =>
        Exchange(key, value, json => json.Put(key, value), reader => reader.ReadBool() ?? value);

    public int Number(string key, int value) =>
        Exchange(key, value, json => json.Put(key, value), reader => reader.ReadInt() ?? value);

    /// <summary>Not written when there is none.</summary>
    public int? OptionalNumber(string key, int? value) => Exchange(
        key, value, value is { } number ? json => json.Put(key, number) : null, reader => reader.ReadInt() ?? value);

    public string? Text(string key, string? value) =>
        Exchange(key, value, json => json.Put(key, value), reader => reader.ReadString()?.ToString() ?? value);

    /// <inheritdoc cref="OptionalNumber"/>
    public string? OptionalText(string key, string? value) => value is null && IsWriting ? null : Text(key, value);

    /// <summary>One of a few values, each of which has its word; a null is not written.</summary>
    public T Word<T>(string key, T value, Func<T, string> toWord, Func<string, T> fromWord) => Exchange(
        key, value, value is null ? null : json => json.Put(key, toWord(value)),
        reader => reader.ReadString() is { } word ? fromWord(word.ToString()) : value);

    /// <summary>Written as a text, since other programs would round a large number.</summary>
    public long Id(string key, long value) => Exchange(
        key, value, json => json.Put(key, ConvertInvariant.ToString(value)), reader => ReadId(reader) ?? value);

    /// <inheritdoc cref="OptionalNumber"/>
    public Juid? Juid(string key, Juid? value) => Exchange(
        key, value, value is null ? null : json => json.Put(key, $"{value}"),
        reader => ReadId(reader) is { } id ? new Juid(id) : value);

    public Juid Juid(string key, Juid value) => Juid(key, (Juid?)value)!.Value;

    public Pid Pid(string key, Pid value) => Exchange(
        key, value, json => json.Put(key, $"{value}"), reader => ReadId(reader) is { } id ? new(id) : value);

    /// <summary>In whole seconds.</summary>
    public DateTime Time(string key, DateTime value) => Exchange(
        key, value, json => json.Put(key, ConvertInvariant.ToString(TimeUtil.DateTimeToTimestamp(value))),
        reader => ReadId(reader) is { } seconds ? TimeUtil.TimestampToDateTime(seconds) : value);

    /// <inheritdoc cref="OptionalNumber"/>
    public T? Record<T>(string key, T? value)
        where T : JsonRecord<T>, new() => Exchange(
        key, value, value is null ? null : json => json.Put(key, value.ToJson()),
        reader => JsonRecord<T>.Parse(reader) ?? value);

    /// <inheritdoc cref="OptionalNumber"/>
    public Dictionary<string, object?>? Values(string key, Dictionary<string, object?>? value) => Exchange(
        key, value, value is null ? null : json => json.PutSerialized(key, Json.Serialize(value)!),
        reader => reader.ReadDictionary() ?? value);

    /// <summary>Takes a plain number too. Null for anything else that is no whole number.</summary>
    private static long? ReadId(JsonReader reader) =>
        reader.Peek() == JsonToken.Number ? reader.ReadLong()
        : StringUtil.TryParseInvariant(reader.ReadString()?.ToString(), out long id) ? id
        : null;
}
