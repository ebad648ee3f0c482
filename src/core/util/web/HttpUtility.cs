/*
 * Offers string, byte and writer forms of the encodings, most of them thin layers over a few
 * methods. URL encoding turns text into bytes and has HttpEncoder.Current escape them; the HTML
 * methods reach the same encoder through Write, with Written around it when a string is wanted.
 * URL decoding does its work in the UrlDecodeToBytes overload that takes a string and an encoding:
 * Escaped first turns byte input into text, and Unescaped makes text of the resulting bytes.
 * ParseQueryString combines HTML and URL decoding.
 */
using System.Buffers;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text;

namespace Norvo.Core.Util;

/// <summary>Encodes and decodes text for URLs, queries, HTML and JavaScript. Nothing in, nothing out.</summary>
public static partial class HttpUtility
{
    private static readonly SearchValues<char> HexDigits = SearchValues.Create("0123456789abcdefABCDEF");

    [return: NotNullIfNotNull(nameof(str))]
    public static string? UrlEncode(string? str, Encoding? e = null) => Ascii(UrlEncodeToBytes(str, e));

    [return: NotNullIfNotNull(nameof(bytes))]
    public static string? UrlEncode(byte[]? bytes) => Ascii(UrlEncodeToBytes(bytes));

    [return: NotNullIfNotNull(nameof(bytes))]
    public static string? UrlEncode(byte[]? bytes, int offset, int count) =>
        Ascii(UrlEncodeToBytes(bytes, offset, count));

    [return: NotNullIfNotNull(nameof(str))]
    public static byte[]? UrlEncodeToBytes(string? str, Encoding? e = null) =>
        str is null ? null : UrlEncodeToBytes((e ?? Encoding.UTF8).GetBytes(str));

    /// <summary>
    /// For null the length is 0, and the next overload answers null before it looks at the range.
    /// </summary>
    [return: NotNullIfNotNull(nameof(bytes))]
    public static byte[]? UrlEncodeToBytes(byte[]? bytes) => UrlEncodeToBytes(bytes, 0, bytes?.Length ?? 0);

    /// <summary>
    /// The range is checked here, before the encoder is called, so a replaced encoder gets valid
    /// arguments too.
    /// </summary>
    [return: NotNullIfNotNull(nameof(bytes))]
    public static byte[]? UrlEncodeToBytes(byte[]? bytes, int offset, int count) =>
        bytes is null ? null : HttpEncoder.Current.UrlEncode(InRange(bytes, offset, count), offset, count);

    /// <summary>Writes the characters from 128 on as %uXXXX, a form that few servers know.</summary>
    [return: NotNullIfNotNull(nameof(str))]
    public static string? UrlEncodeUnicode(string? str) =>
        str is null ? null : HttpEncoder.Replace(str, c => c < 128 ? HttpEncoder.UrlEscape(c) : $"%u{(int)c:x4}");

    /// <summary>
    /// ASCII is enough, since every character from 128 on has become an escape by then.
    /// </summary>
    [return: NotNullIfNotNull(nameof(str))]
    public static byte[]? UrlEncodeUnicodeToBytes(string? str) =>
        str is null ? null : Encoding.ASCII.GetBytes(UrlEncodeUnicode(str));

    [return: NotNullIfNotNull(nameof(str))]
    public static string? UrlPathEncode(string? str) => str is null ? null : HttpEncoder.Current.UrlPathEncode(str);

    /// <summary>
    /// Text with neither a percent sign nor a plus has nothing to decode and is returned as it is.
    /// </summary>
    [return: NotNullIfNotNull(nameof(str))]
    public static string? UrlDecode(string? str, Encoding? e = null) =>
        str is null || !str.AsSpan().ContainsAny('%', '+') ? str : Unescaped(str, e ?? Encoding.UTF8);

    [return: NotNullIfNotNull(nameof(bytes))]
    public static string? UrlDecode(byte[]? bytes, Encoding? e) => UrlDecode(bytes, 0, bytes?.Length ?? 0, e);

    /// <summary>
    /// Goes by way of text: the byte 233 becomes "%e9", which decoding turns back into the byte 233
    /// before the encoding reads it.
    /// </summary>
    [return: NotNullIfNotNull(nameof(bytes))]
    public static string? UrlDecode(byte[]? bytes, int offset, int count, Encoding? e) =>
        bytes is null ? null : Unescaped(Escaped(bytes, offset, count), e ?? Encoding.UTF8);

    [return: NotNullIfNotNull(nameof(str))]
    public static byte[]? UrlDecodeToBytes(string? str) => UrlDecodeToBytes(str, Encoding.UTF8);

    [return: NotNullIfNotNull(nameof(bytes))]
    public static byte[]? UrlDecodeToBytes(byte[]? bytes) => UrlDecodeToBytes(bytes, 0, bytes?.Length ?? 0);

    [return: NotNullIfNotNull(nameof(bytes))]
    public static byte[]? UrlDecodeToBytes(byte[]? bytes, int offset, int count) =>
        UrlDecodeToBytes(Escaped(bytes, offset, count));

    /// <summary>
    /// Collects bytes, not characters, because one character may be spread over several escapes. In
    /// UTF-8, "a%c3%a9+%u20ac" gives 61, c3 a9, 20 and e2 82 ac in hexadecimal. An incomplete or
    /// malformed escape is kept literally, percent sign included.
    /// </summary>
    [return: NotNullIfNotNull(nameof(str))]
    public static byte[]? UrlDecodeToBytes(string? str, Encoding e)
    {
        ArgumentNullException.ThrowIfNull(e);
        if (str is null)
            return null;

        var bytes = new MemoryStream(str.Length);
        var wide = new StringBuilder();
        for (var at = 0; at < str.Length; at++)
        {
            // Only a plus in the input means a space; an escaped one, "%2b", is written as a byte
            // below and stays a plus.
            var c = str[at] == '+' ? ' ' : str[at];
            if (c == '%' && Hex(str, at + 1, 2) is { } value)
            {
                // Characters still waiting come before this byte in the text, so they must be
                // written first.
                AddWide();
                bytes.WriteByte((byte)value);
                // The loop adds one more, which makes three characters for the whole escape; the
                // longer form below skips six in the same way.
                at += 2;
                continue;
            }
            if (c == '%' && at + 1 < str.Length && str[at + 1] == 'u' && Hex(str, at + 2, 4) is { } unit)
            {
                c = (char)unit;
                at += 5;
            }
            // ASCII characters are written as one byte each, whatever the encoding; the others
            // wait in the buffer for it.
            if (c < 128)
            {
                AddWide();
                bytes.WriteByte((byte)c);
            }
            else
            {
                wide.Append(c);
            }
        }
        // Writes the characters that stood at the very end, with no byte after them to set this
        // off.
        AddWide();
        return bytes.ToArray();

        // Encoded together, for one character may be two units.
        void AddWide()
        {
            bytes.Write(e.GetBytes(wide.ToString()));
            wide.Clear();
        }
    }

    [return: NotNullIfNotNull(nameof(s))]
    public static string? HtmlEncode(string? s) => Written(s, HtmlEncode);

    /// <summary>
    /// The invariant culture keeps numbers and dates independent of the machine: 1.5 is not written
    /// with a comma.
    /// </summary>
    [return: NotNullIfNotNull(nameof(value))]
    public static string? HtmlEncode(object? value) =>
        value is null ? null : HtmlEncode(Convert.ToString(value, CultureInfo.InvariantCulture) ?? "");

    public static void HtmlEncode(string? s, TextWriter output) => Write(s, output, HttpEncoder.Current.HtmlEncode);

    [return: NotNullIfNotNull(nameof(s))]
    public static string? HtmlAttributeEncode(string? s) => Written(s, HtmlAttributeEncode);

    public static void HtmlAttributeEncode(string? s, TextWriter output) =>
        Write(s, output, HttpEncoder.Current.HtmlAttributeEncode);

    [return: NotNullIfNotNull(nameof(s))]
    public static string? HtmlDecode(string? s) => Written(s, HtmlDecode);

    public static void HtmlDecode(string? s, TextWriter output) => Write(s, output, HttpEncoder.Current.HtmlDecode);

    /// <summary>The text as it stands between the quotation marks of a JavaScript string.</summary>
    public static string JavaScriptStringEncode(string? value, bool addDoubleQuotes = false)
    {
        var text = HttpEncoder.Replace(value ?? "", c => c switch
        {
            '\b' => @"\b",
            '\t' => @"\t",
            '\n' => @"\n",
            '\f' => @"\f",
            '\r' => @"\r",
            '"' => "\\\"",
            '\\' => @"\\",
            < ' ' or '\'' or '<' or '>' => $@"\u{(int)c:x4}",
            _ => null,
        });
        return addDoubleQuotes ? $"\"{text}\"" : text;
    }

    public static HttpQSCollection ParseQueryString(string query) => ParseQueryString(query, Encoding.UTF8);

    /// <summary>Takes the names and values out of a query, with or without its question mark. References such as
    /// "&amp;amp;" are decoded first, for links copied from a page carry them.</summary>
    public static HttpQSCollection ParseQueryString(string query, Encoding encoding)
    {
        ArgumentNullException.ThrowIfNull(query);
        ArgumentNullException.ThrowIfNull(encoding);

        var found = new HttpQSCollection();
        // References are decoded before splitting, so "a=1&amp;b=2" gives two pairs and not a name
        // "amp;b".
        query = HtmlDecode(WithoutQuestionMark(query));
        // Splitting an empty text would give one empty segment, and with it an entry for a query
        // that says nothing.
        if (query.Length == 0)
            return found;
        // Looks for the question mark again, since decoding may have uncovered one that was
        // written as a reference.
        foreach (var segment in WithoutQuestionMark(query).Split('&'))
        {
            // Only the first equals sign separates: "a=b=c" is the name "a" with the value "b=c".
            // URL decoding comes after the split, so an escaped "&" or "=" remains part of its
            // name or value. Without a sign the index is -1, and the value begins at 0 and takes
            // the whole segment.
            var equals = segment.IndexOf('=');
            found.Add(equals < 0 ? null : UrlDecode(segment[..equals], encoding),
                UrlDecode(segment[(equals + 1)..], encoding));
        }
        return found;
    }

    private static string WithoutQuestionMark(string query) => query.StartsWith('?') ? query[1..] : query;

    [return: NotNullIfNotNull(nameof(bytes))]
    private static string? Ascii(byte[]? bytes) => bytes is null ? null : Encoding.ASCII.GetString(bytes);

    /// <summary>
    /// Decodes the collected bytes in one go, so "%c3%a9" becomes one character in UTF-8.
    /// </summary>
    private static string Unescaped(string text, Encoding e) => e.GetString(UrlDecodeToBytes(text, e));

    /// <summary>The bytes as text that decodes to them: those from 128 on stand as escapes.</summary>
    [return: NotNullIfNotNull(nameof(bytes))]
    private static string? Escaped(byte[]? bytes, int offset, int count) =>
        bytes is null ? null : HttpEncoder.Replace(
            Encoding.Latin1.GetString(InRange(bytes, offset, count), offset, count),
            c => c < 128 ? null : HttpEncoder.Percent(c));

    /// <summary>
    /// Returns the array so that the check fits into an expression. An offset equal to the length
    /// is allowed with a count of 0, which lets empty arrays through.
    /// </summary>
    private static byte[] InRange(byte[] bytes, int offset, int count)
    {
        if (offset < 0 || offset > bytes.Length)
            throw new ArgumentOutOfRangeException(nameof(offset));
        // Subtracting cannot overflow here, whereas offset plus count could.
        if (count < 0 || count > bytes.Length - offset)
            throw new ArgumentOutOfRangeException(nameof(count));
        return bytes;
    }

    /// <summary>
    /// Null means that too few characters are left or that one is not a hexadecimal digit. Both are
    /// tested before parsing, so malformed input does not throw.
    /// </summary>
    private static int? Hex(string text, int start, int digits) =>
        start + digits <= text.Length && !text.AsSpan(start, digits).ContainsAnyExcept(HexDigits)
            ? int.Parse(text.AsSpan(start, digits), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture)
            : null;

    /// <summary>
    /// Lets a writer method fill a string. Null is answered here, because the writer would come
    /// back empty and give "" instead.
    /// </summary>
    [return: NotNullIfNotNull(nameof(text))]
    private static string? Written(string? text, Action<string?, TextWriter> write)
    {
        if (text is null)
            return null;
        var output = new StringWriter(CultureInfo.InvariantCulture);
        write(text, output);
        return output.ToString();
    }

    private static void Write(string? text, TextWriter output, Action<string, TextWriter> write)
    {
        // A missing writer is an error even when there is no text to write.
        ArgumentNullException.ThrowIfNull(output);
        if (text is not null)
            write(text, output);
    }
}
