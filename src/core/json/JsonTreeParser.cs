using System.Globalization;
using System.Text;
using Norvo.Core.JLogger;
using Norvo.Core.Util;

namespace Norvo.Core.JsonUtil;

/// <summary>Reads one value and takes much that is not quite JSON: commas may be missing or doubled, and a container
/// that cannot be read is null in the one around it.</summary>
internal sealed class JsonTreeParser(TextReader source)
{
    private readonly StringBuilder builder = new();
    private TextReader source = source;
    private int level;

    public object? ParseValue() => ParseValue(NextToken());

    private object? ParseValue(JsonToken token)
    {
        switch (token)
        {
            case JsonToken.ObjectBegin or JsonToken.ArrayBegin when level == Nesting.MaxLevels:
                return GiveUp();
            case JsonToken.ObjectBegin or JsonToken.ArrayBegin:
                level++;
                source.Read();
                object? container = token == JsonToken.ObjectBegin ? ParseObject() : ParseArray();
                level--;
                return container;
            case JsonToken.Text:
                return ParseString();
            case JsonToken.Number:
                return ParseNumber();
            case JsonToken.True or JsonToken.False:
                return token == JsonToken.True;
            default:
                return null;
        }
    }

    private Dictionary<string, object?>? ParseObject()
    {
        var members = new Dictionary<string, object?>();
        while (true)
        {
            switch (NextToken())
            {
                case JsonToken.Comma:
                    continue;
                case JsonToken.ObjectEnd:
                    return members;
                case JsonToken.Undefined:
                    return null;
            }
            if (ParseString() is not { } key || NextToken() != JsonToken.Colon)
                return null;
            source.Read();
            members[key] = ParseValue();
        }
    }

    private List<object?>? ParseArray()
    {
        var elements = new List<object?>();
        while (true)
        {
            switch (NextToken())
            {
                case JsonToken.Comma:
                    continue;
                case JsonToken.ArrayEnd:
                    return elements;
                case JsonToken.Undefined or JsonToken.Colon:
                    return null;
                case var token:
                    elements.Add(ParseValue(token));
                    break;
            }
        }
    }

    private string? ParseString()
    {
        builder.Clear();
        source.Read();
        while (true)
        {
            switch (source.Read())
            {
                case -1:
                    return null;
                case '"':
                    return builder.ToString();
                case '\\':
                    if (!ParseEscape())
                        return null;
                    break;
                case var character:
                    builder.Append((char)character);
                    break;
            }
        }
    }

    /// <summary>An unknown escape is dropped.</summary>
    private bool ParseEscape()
    {
        switch (source.Read())
        {
            case -1:
                return false;
            case 'u':
                Span<char> digits = stackalloc char[4];
                if (source.ReadBlock(digits) < digits.Length || JsonText.CountHexDigits(digits) < digits.Length)
                {
                    GiveUp();
                    return false;
                }
                builder.Append(JsonText.ParseHexDigits(digits));
                return true;
            case var escape:
                builder.Append(JsonText.Unescape((char)escape));
                return true;
        }
    }

    private object? ParseNumber()
    {
        var word = ReadWord();
        var isFloat = word.AsSpan().ContainsAny(".eE");
        try
        {
            if (!isFloat)
                return long.Parse(word, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture);
            var number = double.Parse(word, NumberStyles.Float, CultureInfo.InvariantCulture);
            return double.IsFinite(number) ? number : throw new OverflowException();
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            Log<Json>.Error(e, isFloat
                ? "JLiteJSON Double.Parse threw an exception: "
                : "JLiteJSON Int64.Parse threw an exception: ");
            return null;
        }
    }

    /// <summary>Looks at the next character that is no blank. Only the ends, commas and words are consumed.</summary>
    private JsonToken NextToken()
    {
        while (JsonText.IsBlank(source.Peek()))
            source.Read();
        switch (source.Peek())
        {
            case -1:
                return JsonToken.Undefined;
            case '{':
                return JsonToken.ObjectBegin;
            case '[':
                return JsonToken.ArrayBegin;
            case ':':
                return JsonToken.Colon;
            case '"':
                return JsonToken.Text;
            case '-' or (>= '0' and <= '9'):
                return JsonToken.Number;
            case '}':
                source.Read();
                return JsonToken.ObjectEnd;
            case ']':
                source.Read();
                return JsonToken.ArrayEnd;
            case ',':
                source.Read();
                return JsonToken.Comma;
            default:
                return ReadWord() switch
                {
                    "true" => JsonToken.True,
                    "false" => JsonToken.False,
                    "null" => JsonToken.Null,
                    _ => JsonToken.Undefined,
                };
        }
    }

    private string ReadWord()
    {
        builder.Clear();
        while (source.Peek() is not (-1 or '{' or '}' or '[' or ']' or ',' or ':' or '"') and var character
            && !JsonText.IsBlank(character))
        {
            builder.Append((char)source.Read());
        }
        return builder.ToString();
    }

    /// <summary>Ends the text here, so that everything that is still open becomes null.</summary>
    private object? GiveUp()
    {
        source = TextReader.Null;
        return null;
    }
}
