using System.Text;

namespace Norvo.Core.JsonUtil;

// Text that is JSON already: checked, and laid out like what is written around it. It may open groups that are closed
// later, and close groups that were open.
public partial class JsonWriter
{
    private const JsonToken ValueEnds = JsonToken.Text | JsonToken.Number | JsonToken.Null | JsonToken.ArrayEnd;

    public void WriteSerialized(string json)
    {
        Require(json);
        var last = JsonToken.Undefined;
        for (var index = 0; index < json.Length; index++)
        {
            if (JsonText.IsBlank(json[index]))
                continue;
            if (last == JsonToken.Undefined && json[index] is not (']' or '}'))
                Separate();
            last = WriteToken(json, ref index, last);
        }

        if (last == JsonToken.Undefined)
        {
            WriteNothing();
            return;
        }
        if (last == JsonToken.Comma)
            throw new ArgumentException($"Ending comma in serialized JSON string.{Excerpt(json, json.Length)}");
        comma = (last & ValueEnds) != 0;
        objectKeyWritten = last == JsonToken.Colon;
    }

    public void WriteSerialized(StringBuilder json, bool validate = true)
    {
        Require(json);
        if (validate)
        {
            WriteSerialized(json.ToString());
        }
        else if (json.Length == 0)
        {
            WriteNothing();
        }
        else
        {
            Separate();
            writer.Write(json);
            EndValue();
        }
    }

    /// <summary>Empty text is no value, unless a key waits for one: then it is null.</summary>
    private void WriteNothing()
    {
        if (objectKeyWritten)
            WriteNull();
    }

    /// <summary>Writes what begins at the index and leaves the index on its last character.</summary>
    private JsonToken WriteToken(string json, ref int index, JsonToken last)
    {
        var afterValue = (last & ValueEnds) != 0;
        var character = json[index];
        switch (character)
        {
            case '"':
                if (afterValue)
                    throw Error("Unexpected string start in serialized json string", json, index);
                return Copy(json, ref index, EndOfString(json, index), JsonToken.Text);
            case '-' or (>= '0' and <= '9'):
                if (afterValue)
                    throw Error($"Unexpected number start {character} in serialized json string", json, index);
                return Copy(json, ref index, EndOfNumber(json, index), JsonToken.Number);
            case 't' or 'f' or 'n':
                var word = character switch { 't' => "true", 'f' => "false", _ => "null" };
                if (afterValue || string.CompareOrdinal(json, index, word, 0, word.Length) != 0)
                    throw Error("Unexpected token in serialized JSON string", json, index);
                return Copy(json, ref index, index + word.Length, JsonToken.Null);
            case '[' or '{':
                var opened = character == '[' ? GroupType.Array : GroupType.Object;
                if (afterValue)
                    throw Error($"Unexpected {NameOf(opened)} start in serialized JSON string", json, index);
                Open(opened);
                return JsonToken.ArrayBegin;
            case ']' or '}':
                var closed = character == ']' ? GroupType.Array : GroupType.Object;
                if (!groups.TryPop(out var open) || open != closed || last is JsonToken.Colon or JsonToken.Comma)
                    throw Error($"Serialized JSON string will unexpectedly terminate an {NameOf(closed)}", json, index);
                Close(closed);
                return JsonToken.ArrayEnd;
            case ',':
                if (!afterValue)
                    throw Error("Unexpected comma in serialized JSON string", json, index);
                writer.Write(',');
                NewLine();
                return JsonToken.Comma;
            case ':':
                if (last != JsonToken.Text || groups.TryPeek(out var around) && around != GroupType.Object)
                    throw Error("Unexpected colon not after a string terminator for an object key", json, index);
                writer.Write(':');
                return JsonToken.Colon;
            default:
                throw Error($"Unexpected character '{character}' in serialized JSON string", json, index);
        }
    }

    private JsonToken Copy(string json, ref int index, int end, JsonToken token)
    {
        writer.Write(json.AsSpan(index, end - index));
        index = end - 1;
        return token;
    }

    private static int EndOfString(string json, int start)
    {
        for (var index = start + 1; index < json.Length; index++)
        {
            var character = json[index];
            if (character == '"')
                return index + 1;
            if (character < ' ')
                throw Error($"Unescaped control character {(int)character} found in JSON string", json, index);
            if (character == '\\' && ++index < json.Length)
                CheckEscape(json, index);
        }
        throw new ArgumentException($"String unterminated in serialized JSON string.{Excerpt(json, json.Length)}");
    }

    private static void CheckEscape(string json, int index)
    {
        if (json[index] != 'u')
        {
            if (JsonText.Unescape(json[index]) is null)
                throw Error($@"Unexpected escape sequence \{json[index]} in JSON string", json, index - 1);
            return;
        }

        var digits = json.AsSpan(index + 1);
        if (digits.Length < 5)
            throw Error("Unexpected end of string where hex digit is expected in serialized JSON string", json, index);
        if (JsonText.CountHexDigits(digits) is var count and < 4)
        {
            throw Error($"Unexpected character {digits[count]} where hex digit expected in serialized JSON string",
                json, index + 1 + count);
        }
    }

    private static int EndOfNumber(string json, int start)
    {
        var (point, exponent) = (false, false);
        for (var index = start + 1; index < json.Length; index++)
        {
            var character = json[index];
            if (JsonText.IsBlank(character))
                return index;
            switch (character)
            {
                case >= '0' and <= '9':
                    break;
                case ',' or ']' or '}':
                    return index;
                case '+' or '-':
                    if (json[index - 1] is not ('e' or 'E'))
                    {
                        throw Error(
                            $"Serialized json string has {character} not at beginning or immediately after exponent",
                            json, index);
                    }
                    break;
                case '.':
                    if (point || exponent)
                        throw Error("Serialized json string has an unexpected decimal", json, index);
                    point = true;
                    break;
                case 'e' or 'E':
                    if (exponent)
                        throw Error("Serialized JSON string has a number with multiple exponents", json, index);
                    exponent = true;
                    break;
                default:
                    throw Error($"Unexpected character {character} in serialized JSON string", json, index);
            }
        }
        return json.Length;
    }

    private static string NameOf(GroupType group) => group == GroupType.Array ? "array" : "object";

    private static ArgumentException Error(string message, string json, int index) =>
        new($"{message} at index {index}.{Excerpt(json, index)}");

    private static string Excerpt(string json, int index) => $"  String: {TextLocation.Excerpt(json, index)}";
}
