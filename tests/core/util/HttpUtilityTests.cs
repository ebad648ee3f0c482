/*
 * Fixes the exact output of the URL, query string, HTML and JavaScript escaping in HttpUtility.
 * Many cases are round trips or malformed input, where the rule is to leave unreadable parts as
 * they are rather than to throw. Hex digits are expected in lower case, so a change of case breaks
 * these tests.
 */
using System.Text;
using Norvo.Core.Util;

namespace Norvo.Core.Tests.Util;

public class HttpUtilityTests
{
    /// <summary>
    /// A space becomes a plus, and other characters are escaped byte by byte in UTF-8: é gives two
    /// escapes, € three. Null stays null in both directions.
    /// </summary>
    [Theory]
    [InlineData("aZ09!()*-._", "aZ09!()*-._")]
    [InlineData("a b~/é€", "a+b%7e%2f%c3%a9%e2%82%ac")]
    [InlineData("", "")]
    [InlineData(null, null)]
    public void Escapes_for_a_query(string? text, string? encoded)
    {
        Assert.Equal(encoded, HttpUtility.UrlEncode(text));
        Assert.Equal(text, HttpUtility.UrlDecode(encoded));
    }

    /// <summary>
    /// In "%4+%zz%%41" the "%4" stays because "+" is no hex digit, "+" becomes a space, "%zz" and
    /// the next "%" stay, and "%41" gives "A". A %uXXXX escape is one UTF-16 unit, so two of them
    /// can form an emoji.
    /// </summary>
    [Theory]
    [InlineData("a+b%20c", "a b c")]
    [InlineData("Zoë+S%C3%BCd 😀", "Zoë Süd 😀")]
    [InlineData("100%", "100%")]
    [InlineData("%4+%zz%%41", "%4 %zz%A")]
    [InlineData("%u0041%u00e9%ud83d%ude00%u00zz", "Aé😀%u00zz")]
    [InlineData("é", "é")]
    public void Reads_escapes_and_leaves_what_is_none(string text, string decoded)
    {
        Assert.Equal(decoded, HttpUtility.UrlDecode(text));
        Assert.Equal(decoded, HttpUtility.UrlDecode(Encoding.UTF8.GetBytes(text), Encoding.UTF8));
    }

    [Fact]
    public void Decodes_only_the_given_range()
    {
        var bytes = "x%41%42"u8.ToArray();
        // Offset 1 and count 5 select "%41%4"; the escape cut off at the end stays as text.
        Assert.Equal("A%4", HttpUtility.UrlDecode(bytes, 1, 5, Encoding.UTF8));
        // The array has 7 bytes, so 7 from offset 1 runs past the end. Offset 8 is refused even
        // with a count of 0.
        Assert.Throws<ArgumentOutOfRangeException>("count", () => HttpUtility.UrlDecodeToBytes(bytes, 1, 7));
        Assert.Throws<ArgumentOutOfRangeException>("offset", () => HttpUtility.UrlEncode(bytes, 8, 0));
    }

    [Fact]
    public void Writes_the_other_forms_of_a_URL()
    {
        Assert.Equal("+%7e%u00e9%u20ac", HttpUtility.UrlEncodeUnicode(" ~é€"));
        // A path keeps its "/" and "?", and its space becomes %20, not a plus.
        Assert.Equal("/a%20b?c=%c3%a9", HttpUtility.UrlPathEncode("/a b?c=é"));
    }

    /// <summary>
    /// Repeated keys are joined by a comma, which is written as %2c. A word without "=" is a value
    /// with a null key, "b==" splits at the first "=", and a trailing "&amp;" adds an empty pair.
    /// </summary>
    [Theory]
    [InlineData("?a=1&b=2&a=3", "a=1%2c3&b=2")]
    [InlineData("a=1&amp;b=2", "a=1&b=2")]
    [InlineData("word&b==", "=word&b=%3d")]
    [InlineData("a=1&", "a=1&=")]
    [InlineData("a%26x%3d=1%26y%3d2", "a%26x%3d=1%26y%3d2")]
    [InlineData("?", "")]
    public void Takes_a_query_apart_and_writes_it_again(string query, string text) =>
        Assert.Equal(text, HttpUtility.ParseQueryString(query).ToString());

    [Fact]
    public void Reads_the_values_of_a_query()
    {
        var query = HttpUtility.ParseQueryString("name=Zoë&town=Köln+S%C3%BCd&word");
        Assert.Equal(["Zoë", "Köln Süd", "word"], [query["name"], query["town"], query[null]]);
    }

    /// <summary>
    /// é and U+FF1C (65308) become decimal references while € stays, so not all characters beyond
    /// ASCII are escaped.
    /// </summary>
    [Theory]
    [InlineData("<a href='x'>é&\"\uff1c", "&lt;a href=&#39;x&#39;&gt;&#233;&amp;&quot;&#65308;")]
    [InlineData("plain €", "plain €")]
    public void Escapes_for_HTML(string text, string encoded)
    {
        Assert.Equal(encoded, HttpUtility.HtmlEncode(text));
        Assert.Equal(text, HttpUtility.HtmlDecode(encoded));
    }

    /// <summary>
    /// Unknown names, zero and references without digits or semicolon stay as they are. Numbers
    /// above 65535 aren't decoded either, but a hex one is rewritten in decimal: x11170 is 70000.
    /// </summary>
    [Theory]
    [InlineData("&lt;&#65;&#x42;&thetasym;&Yuml;", "<ABϑŸ")]
    [InlineData("&nothing;&apos;&#0;&;&#;&#x;", "&nothing;&apos;&#0;&;&#;&#x;")]
    [InlineData("&#70000;&#x11170;&#99999999999;", "&#70000;&#70000;&#99999999999;")]
    [InlineData("a && b &am&amp; &lt", "a && b &am& &lt")]
    public void Replaces_character_references(string text, string decoded) =>
        Assert.Equal(decoded, HttpUtility.HtmlDecode(text));

    [Fact]
    public void Escapes_for_attributes_and_scripts()
    {
        // For attributes ">" and é stay as they are. For scripts, true adds the surrounding
        // quotes.
        Assert.Equal("&lt;a> &#39;é&#39;", HttpUtility.HtmlAttributeEncode("<a> 'é'"));
        Assert.Equal(@"""a\t\u0027\\\u0001&""", HttpUtility.JavaScriptStringEncode("a\t'\\\u0001&", true));
        Assert.Equal("", HttpUtility.JavaScriptStringEncode(null));
    }
}
