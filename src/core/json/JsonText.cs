using System.Buffers;
using System.Globalization;

namespace Norvo.Core.JsonUtil;

/// <summary>Texts in their quotes, and the escapes in them.</summary>
internal static class JsonText
{
    private const string Escapes = "\"\\/bfnrt";
    private const string Escaped = "\"\\/\b\f\n\r\t";

    private static readonly SearchValues<char> PlainAscii =
        SearchValues.Create([.. Enumerable.Range(' ', '~' - ' ' + 1).Select(code => (char)code).Except("\"\\")]);

    private static readonly SearchValues<char> QuotesAndControls =
        SearchValues.Create([.. Enumerable.Range(0, 0xA0).Select(code => (char)code).Where(char.IsControl), '"', '\\']);

    /// <summary>Escapes control characters only, in upper case.</summary>
    public static void Write(TextWriter writer, ReadOnlySpan<char> text) => Write(writer, text, false);

    /// <summary>Escapes everything outside printable ASCII, in lower case.</summary>
    public static void WriteAscii(TextWriter writer, ReadOnlySpan<char> text) => Write(writer, text, true);

    /// <summary>Blanks in JSON are fewer than those of Unicode.</summary>
    public static bool IsBlank(int character) => character is ' ' or '\t' or '\n' or '\r';

    /// <summary>What the character after a backslash stands for, if it stands for one other.</summary>
    public static char? Unescape(char escape) =>
        Escapes.IndexOf(escape) is var index and >= 0 ? Escaped[index] : null;

    /// <summary>How many of the four digits after \u are there.</summary>
    public static int CountHexDigits(ReadOnlySpan<char> text)
    {
        var count = 0;
        while (count < Math.Min(4, text.Length) && char.IsAsciiHexDigit(text[count]))
            count++;
        return count;
    }

    public static char ParseHexDigits(ReadOnlySpan<char> digits) =>
        (char)ushort.Parse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture);

    private static void Write(TextWriter writer, ReadOnlySpan<char> text, bool ascii)
    {
        writer.Write('"');
        while ((ascii ? text.IndexOfAnyExcept(PlainAscii) : text.IndexOfAny(QuotesAndControls)) is var stop and >= 0)
        {
            writer.Write(text[..stop]);
            writer.Write('\\');
            if (Escaped.IndexOf(text[stop]) is var index and >= 0)
                writer.Write(Escapes[index]);
            else
                writer.Write("u" + ((int)text[stop]).ToString(ascii ? "x4" : "X4", CultureInfo.InvariantCulture));
            text = text[(stop + 1)..];
        }
        writer.Write(text);
        writer.Write('"');
    }
}
