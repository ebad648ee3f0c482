/*
 * Checks the pull reader for JSON: reading member by member, numbers, error messages with their
 * place, the limit on nesting, and JsonString. A reader moves forward through its text, so most
 * tests make a new one for each attempt. Reading with ReadObject and skipping with IgnoreObject
 * are tested side by side, since a caller that skips a value must learn of the same errors.
 */
using Norvo.Core.JsonUtil;
using Norvo.Core.Util;

namespace Norvo.Core.Tests.JsonUtil;

public class JsonReaderTests
{
    [Fact]
    public void A_caller_reads_what_it_knows_and_skips_the_rest()
    {
        // No comma stands between false and "late"; ReadKey accepts that between members. The
        // escaped name also shows that keys are compared by what they mean.
        var reader = new JsonReader("""
            { "other": [1, {"a": [null, "]"]}, -1.5e3], "n\u0061me": "J\u00f6rg \\\"", "id": -9223372036854775808,
              "done": false "late": {"x": 1}, "none": null }
            """);
        var (name, id, done, late) = ("", 0L, true, 0);
        JsonReader? bookmark = null;
        Assert.True(reader.ReadObjectStart());
        // ReadKey returns null at the end of the object, which ends the loop. Every branch must
        // consume the value, or the next ReadKey would meet it instead of a key.
        while (reader.ReadKey() is { } key)
        {
            if (key == "name")
                name = reader.ReadString().ToString();
            else if (key == "id")
                id = reader.ReadLong()!.Value;
            else if (key == "done")
                done = reader.ReadBool()!.Value;
            else if (key == "none")
                Assert.Null(reader.ReadInt());
            else
            {
                // The copy has its own position and stays before the value while the original
                // skips it. It is replaced for each skipped member, so in the end it stands before
                // the value of "late".
                bookmark = new JsonReader(reader);
                reader.IgnoreObject();
            }
        }
        Assert.Equal(("Jörg \\\"", long.MinValue, false), (name, id, done));
        bookmark!.ReadObjectStart();
        bookmark.ReadKey();
        Assert.Equal(1, bookmark.ReadInt());
    }

    /// <summary>
    /// 4294967297 is 2^32 + 1: an exponent that wrapped around in 32 bits would be read as 1 and
    /// give 10 instead of infinity. The tolerance is relative to the number, so a zero must be met
    /// exactly.
    /// </summary>
    [Theory]
    [InlineData("-0", 0)]
    [InlineData("0.5", 0.5)]
    [InlineData("1.", 1)]
    [InlineData("-2147483649", -2147483649.0)]
    [InlineData("0.3", 0.30000000000000004)]
    [InlineData("1e127", 1e127)]
    [InlineData("25E-1", 2.5)]
    [InlineData("1e200", 1e200)]
    [InlineData("100000000000000000000000", 1e23)]
    [InlineData("0.00000000000000000000000000015", 1.5e-28)]
    [InlineData("1e4294967297", double.PositiveInfinity)]
    [InlineData("1e-4294967297", 0)]
    [InlineData("0.0e99999", 0)]
    public void Numbers_are_read(string text, double number) =>
        Assert.Equal(number, Assert.IsType<double>(new JsonReader(text).ReadObject()), Math.Abs(number) * 1e-15);

    /// <summary>
    /// 2147483648 is one above the largest int. The integer 1.5 is refused rather than rounded.
    /// </summary>
    [Theory]
    [InlineData("01", "Leading 0 is detected while parsing an int value")]
    [InlineData("1.5", "Unexpected character after int number")]
    [InlineData("2147483648", "The number exceeds the range of int type")]
    [InlineData("99999999999", "The number exceeds the range of int type")]
    [InlineData("-", "Unexpected end of json after the '-' sign")]
    [InlineData("-a", "ParseInt failed. Invalid char 'a' immediately after a sign char")]
    [InlineData("nil", "Unexpected string when null expected at '0'")]
    [InlineData("\u4e00", "Unexpected token 'Undefined' expected 'Null, Number'")]
    [InlineData(" ", "Cannot get token")]
    public void What_is_no_integer_is_refused(string text, string message) =>
        Assert.Equal(message, Assert.Throws<ParseException>(() => new JsonReader(text).ReadInt()).Message);

    [Theory]
    [InlineData("[1,]", "Unexpected token: ArrayEnd")]
    [InlineData("[1 2]", "Unexpected token 'Number' expected 'Comma'")]
    [InlineData("{\"a\":1,}", "Unexpected token 'ObjectEnd' expected 'Text'")]
    [InlineData("[0e5]", "Leading 0 is detected while parsing a number")]
    [InlineData("[1x]", "Unexpected character after number")]
    [InlineData("\"half\\\"", "Unbalanced input string")]
    [InlineData("\"", "Dummy input string")]
    public void Broken_json_is_an_error_for_reading_and_skipping(string text, string message)
    {
        Assert.Equal(message, Assert.Throws<ParseException>(() => new JsonReader(text).ReadObject()).Message);
        Assert.Equal(message, Assert.Throws<ParseException>(new JsonReader(text).IgnoreObject).Message);
    }

    [Fact]
    public void Deep_nesting_is_an_error_and_no_crash()
    {
        // A stack overflow ends a .NET process and cannot be caught, so the reader has to stop by
        // counting levels. Exactly MaxLevels is still allowed, as the last line shows.
        foreach (var text in new[] { new string('[', 100_000), string.Concat(Enumerable.Repeat("{\"a\":", 100_000)) })
        {
            Assert.Throws<ParseException>(() => new JsonReader(text).ReadObject());
            Assert.Throws<ParseException>(new JsonReader(text).IgnoreObject);
        }
        new JsonReader(new string('[', Nesting.MaxLevels) + new string(']', Nesting.MaxLevels)).IgnoreObject();
    }

    [Fact]
    public void An_error_shows_its_place()
    {
        var error = Assert.Throws<ParseException>(() => new JsonReader("[\n1,\n\t[2, 3 x]]").ReadObject());
        // Lines count from zero, and 8 characters of the third line, the tab included, come before
        // the caret. Line breaks and tabs are shown as spaces, so the excerpt stays on one line.
        Assert.Equal("(8,2) [ 1,  [2, 3 x^]]", error.Location.ToString());
        Assert.Equal("x", error.LastToken);
    }

    [Fact]
    public void Texts_compare_as_they_read_and_slices_as_they_are_written()
    {
        var plain = new JsonString("xax", 1, 1);
        var escaped = new JsonString(@"\u0061");
        Assert.True(plain == "a" && escaped == "a" && "a" == escaped);
        Assert.True(escaped != "ab" && escaped != "" && escaped != (string?)null);
        // Both equal the string "a", yet not each other, because two slices are compared as
        // written. The hash codes still agree, and Length counts the decoded character, not the
        // six written ones.
        Assert.False(plain == escaped);
        Assert.Equal(plain.GetHashCode(), escaped.GetHashCode());
        Assert.Equal(1, escaped.Length);
        // More text follows the slice, and decoding must not read into it: behind the lone
        // backslash, the quote would complete a valid escape.
        foreach (var wrong in new[] { @"\x", @"\u00g1", @"\u00", @"\" })
            Assert.Throws<ArgumentException>(() => new JsonString(wrong + "\"0000", 0, wrong.Length).ToString());
    }
}
