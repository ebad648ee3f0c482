using System.Diagnostics.CodeAnalysis;
using Norvo.Core.Util;

namespace Norvo.Core.JsonUtil;

/// <summary>Walks over a JSON text value by value and builds nothing that nobody asks for. A text that holds something
/// else than is read is a <see cref="ParseException"/>; a JSON null reads as none.</summary>
/// <remarks>A copy of a reader is a bookmark: skip a value now and read it later from the copy.</remarks>
public partial class JsonReader
{
    private static readonly JsonToken[] Tokens = [.. Latin.Select(TokenOf)];

    private readonly string text;
    private int position;
    private int tokenPosition;
    private int level;

    public JsonReader(string jsonString, int offset = 0)
    {
        text = jsonString;
        position = tokenPosition = offset;
    }

    public JsonReader(JsonReader reader)
    {
        text = reader.text;
        position = reader.position;
        tokenPosition = reader.tokenPosition;
        level = reader.level;
    }

    private static IEnumerable<char> Latin => Enumerable.Range(0, 256).Select(code => (char)code);

    /// <summary>False for null.</summary>
    public bool ReadObjectStart() => ReadStart(JsonToken.ObjectBegin) && Enter();

    /// <summary>False for null.</summary>
    public bool ReadArrayStart() => ReadStart(JsonToken.ArrayBegin) && Enter();

    /// <summary>The name of the next member, none at the end of the object.</summary>
    public JsonString? ReadKey()
    {
        if (TryLeave(JsonToken.ObjectEnd))
            return null;
        if (Look() == JsonToken.Comma)
            position++;
        ReadToken(JsonToken.Text);
        var key = ParseString();
        ReadToken(JsonToken.Colon);
        return key;
    }

    /// <summary>Whether the array that has just begun holds anything.</summary>
    public bool ReadArrayInitial() => !TryLeave(JsonToken.ArrayEnd);

    /// <summary>Whether another element follows.</summary>
    public bool ReadArrayNext()
    {
        if (TryLeave(JsonToken.ArrayEnd))
            return false;
        ReadToken(JsonToken.Comma);
        return true;
    }

    /// <summary>What comes next, without reading it.</summary>
    public JsonToken Peek() => Look("Cannot peek token");

    public void ReadNull()
    {
        ReadToken(JsonToken.Null);
        ParseWord("null", "null");
    }

    public bool? ReadBool()
    {
        if (!ReadStart(JsonToken.True | JsonToken.False))
            return null;
        var value = text[tokenPosition] == 't';
        ParseWord(value ? "true" : "false", "bool");
        return value;
    }

    public int? ReadInt() => ReadStart(JsonToken.Number) ? (int)ParseInteger(int.MinValue, "Int", "an int") : null;

    public long? ReadLong() => ReadStart(JsonToken.Number) ? ParseInteger(long.MinValue, "Long", "a long") : null;

    public float? ReadFloat() => (float?)ReadDouble();

    public double? ReadDouble() => ReadStart(JsonToken.Number) ? ParseNumber() : null;

    public JsonString? ReadString() => ReadStart(JsonToken.Text) ? ParseString() : null;

    /// <summary>Any value as a tree, in which every number is a <see cref="double"/>.</summary>
    public object? ReadObject() => Look() switch
    {
        JsonToken.ObjectBegin => ReadDictionary(),
        JsonToken.ArrayBegin => ReadList(),
        JsonToken.Text => ReadString().ToString(),
        JsonToken.Number => ReadDouble(),
        JsonToken.True or JsonToken.False or JsonToken.Null => ReadBool(),
        var token => Unexpected(token),
    };

    public Dictionary<string, object?>? ReadDictionary() =>
        JsonReaderUtils.ParseDictionary(this, reader => reader.ReadObject());

    public List<object?>? ReadList() => JsonReaderUtils.ParseList(this, reader => reader.ReadObject());

    /// <summary>Skips one value with everything in it.</summary>
    public void IgnoreObject()
    {
        switch (Look())
        {
            case JsonToken.ObjectBegin:
                ReadObjectStart();
                while (ReadKey() is not null)
                    IgnoreObject();
                break;
            case JsonToken.ArrayBegin:
                ReadArrayStart();
                for (var more = ReadArrayInitial(); more; more = ReadArrayNext())
                    IgnoreObject();
                break;
            case JsonToken.Text:
                ReadString();
                break;
            case JsonToken.Number:
                ReadDouble();
                break;
            case JsonToken.True or JsonToken.False or JsonToken.Null:
                ReadBool();
                break;
            case var token:
                Unexpected(token);
                break;
        }
    }

    /// <summary>The text of the next value as it stands, which is skipped.</summary>
    public string ReadSerialized()
    {
        Look();
        var start = position;
        IgnoreObject();
        return text[start..position];
    }

    /// <summary>Every error of the reader goes through here.</summary>
    [DoesNotReturn]
    protected virtual void ThrowError(string message) => throw new ParseException(
        message, TextLocation.Create(text, 0, position, 32), text[tokenPosition..position]);

    private static JsonToken TokenOf(char character) => character switch
    {
        'n' => JsonToken.Null,
        't' => JsonToken.True,
        'f' => JsonToken.False,
        '"' => JsonToken.Text,
        '-' or (>= '0' and <= '9') => JsonToken.Number,
        '{' => JsonToken.ObjectBegin,
        '}' => JsonToken.ObjectEnd,
        '[' => JsonToken.ArrayBegin,
        ']' => JsonToken.ArrayEnd,
        ':' => JsonToken.Colon,
        ',' => JsonToken.Comma,
        _ => char.IsWhiteSpace(character) ? JsonToken.Whitespace : JsonToken.Undefined,
    };

    /// <summary>Whether the expected value begins; a null is consumed.</summary>
    private bool ReadStart(JsonToken expected)
    {
        if (ReadToken(JsonToken.Null | expected) != JsonToken.Null)
            return true;
        ParseWord("null", "null");
        return false;
    }

    private JsonToken ReadToken(JsonToken expected)
    {
        var token = Look();
        position++;
        if ((token & expected) == 0)
            ThrowError($"Unexpected token '{token}' expected '{expected}'");
        return token;
    }

    /// <summary>Goes to the next token; its first character tells what it is.</summary>
    private JsonToken Look(string failure = "Cannot get token")
    {
        for (; position < text.Length; position++)
        {
            var token = text[position] < Tokens.Length ? Tokens[text[position]] : JsonToken.Undefined;
            if (token == JsonToken.Whitespace)
                continue;
            tokenPosition = position;
            return token;
        }
        ThrowError(failure);
        return default;
    }

    private bool Enter()
    {
        if (++level > Nesting.MaxLevels)
            ThrowError(Nesting.TooDeep);
        return true;
    }

    private bool TryLeave(JsonToken end)
    {
        if (Look() != end)
            return false;
        position++;
        level--;
        return true;
    }

    private object? Unexpected(JsonToken token)
    {
        ThrowError($"Unexpected token: {token}");
        return null;
    }
}
