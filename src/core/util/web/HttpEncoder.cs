/*
 * Escapes text for headers, HTML and URLs, and resolves HTML character references. The encoding
 * methods share Replace, which asks a small function about each character and keeps the character
 * when the answer is null. Decoding instead finds references with a regular expression and
 * resolves each in Character. The virtual methods can be overridden, and HttpUtility calls them
 * through Current.
 */
using System.Globalization;
using System.Net;
using System.Text;
using System.Text.RegularExpressions;

namespace Norvo.Core.Util;

/// <summary>The encodings behind <see cref="HttpUtility"/>; a host may put an encoder of its own in
/// <see cref="Current"/>.</summary>
public partial class HttpEncoder
{
    /// <summary>
    /// Must stand before Current, whose initial value it is: static initializers run in the order
    /// of the text.
    /// </summary>
    public static HttpEncoder Default { get; } = new();

    public static HttpEncoder Current
    {
        get;
        set => field = value ?? throw new ArgumentNullException(nameof(value));
    } = Default;

    public virtual void HeaderNameValueEncode(string? headerName, string? headerValue,
        out string? encodedHeaderName, out string? encodedHeaderValue)
    {
        encodedHeaderName = EncodeHeader(headerName);
        encodedHeaderValue = EncodeHeader(headerValue);
    }

    /// <summary>
    /// Unlike in HtmlEncode, "&gt;" and the characters above ASCII stay as they are.
    /// </summary>
    public virtual void HtmlAttributeEncode(string value, TextWriter output) =>
        output.Write(Replace(value, c => c == '>' ? null : Markup(c)));

    public virtual void HtmlDecode(string value, TextWriter output) =>
        output.Write(CharacterReference.Replace(value, match => Character(match.Value)));

    /// <summary>
    /// The upper half of Latin-1 and the two fullwidth angle brackets become decimal references:
    /// U+00E9 is written as "&amp;#233;".
    /// </summary>
    public virtual void HtmlEncode(string value, TextWriter output) =>
        output.Write(Replace(value, c =>
            c is >= '\u00a0' and <= '\u00ff' or '\uff1c' or '\uff1e' ? $"&#{(int)c};" : Markup(c)));

    /// <summary>
    /// Latin-1 maps each byte to the character of the same number, so Replace can work on bytes.
    /// What UrlEscape leaves or returns is ASCII, so the way back loses nothing.
    /// </summary>
    public virtual byte[] UrlEncode(byte[] bytes, int offset, int count) =>
        Encoding.ASCII.GetBytes(Replace(Encoding.Latin1.GetString(bytes, offset, count), UrlEscape));

    /// <summary>
    /// A space becomes "%20", not "+". The percent sign is left alone, so escapes already in the
    /// path are not escaped again.
    /// </summary>
    public virtual string UrlPathEncode(string value) =>
        Replace(Encoding.Latin1.GetString(Encoding.UTF8.GetBytes(value)),
            c => c is >= '!' and <= '~' ? null : Percent(c));

    /// <summary>The escape of a character up to 255 in a query, none for one that stands for itself.</summary>
    internal static string? UrlEscape(char c) => c switch
    {
        ' ' => "+",
        '!' or '(' or ')' or '*' or '-' or '.' or '_' => null,
        _ => char.IsAsciiLetterOrDigit(c) ? null : Percent(c),
    };

    internal static string Percent(char c) => $"%{(int)c:x2}";

    /// <summary>The text with every character replaced for which there is a replacement.</summary>
    internal static string Replace(string text, Func<char, string?> replacement)
    {
        var replaced = new StringBuilder(text.Length);
        foreach (var c in text)
            if (replacement(c) is { } other)
                replaced.Append(other);
            else
                replaced.Append(c);
        return replaced.ToString();
    }

    /// <summary>
    /// Escapes control characters except the tab, so a line feed becomes "%0a" and cannot end the
    /// header. An empty text gives null.
    /// </summary>
    private static string? EncodeHeader(string? text) =>
        string.IsNullOrEmpty(text) ? null : Replace(text, c => c is < ' ' and not '\t' or '\u007f' ? Percent(c) : null);

    private static string? Markup(char c) => c switch
    {
        '"' => "&quot;",
        '&' => "&amp;",
        '\'' => "&#39;",
        '<' => "&lt;",
        '>' => "&gt;",
        _ => null,
    };

    [GeneratedRegex("&(#[0-9]+|#[xX][0-9A-Fa-f]+|[A-Za-z0-9]+);")]
    private static partial Regex CharacterReference { get; }

    private static string Character(string reference)
    {
        // The platform resolves named references and leaves unknown ones as they are; "&apos;" is
        // deliberately kept from it.
        if (reference[1] != '#')
            return reference == "&apos;" ? reference : WebUtility.HtmlDecode(reference);

        // Cuts off the marks around the digits: "&#x41;" leaves 41, which is 65, the letter A. A
        // number too large for 32 bits counts as 0, and the reference then stays as written.
        var number = reference[2] is 'x' or 'X'
            ? uint.TryParse(reference.AsSpan(3..^1), NumberStyles.AllowHexSpecifier, null, out var hex) ? hex : 0
            : uint.TryParse(reference.AsSpan(2..^1), NumberStyles.None, null, out var plain) ? plain : 0;
        // A number above 65535 does not fit one char and stays a reference, but in decimal:
        // "&#x1F600;" becomes "&#128512;".
        return number switch
        {
            0 => reference,
            <= char.MaxValue => ((char)number).ToString(),
            _ => $"&#{number};",
        };
    }
}
