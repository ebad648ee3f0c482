/*
 * Checks that Json turns text into trees of dictionaries, lists and plain values and back again.
 * Deserialize is lenient about commas and leading zeros. In both directions failure is reported as
 * null instead of an exception, so a caller has to tell a failure from the value null by other
 * means.
 */
using Norvo.Core.JsonUtil;
using Norvo.Core.Util;

namespace Norvo.Core.Tests.JsonUtil;

public class JsonTests
{
    /// <summary>
    /// A number without point or exponent becomes a long, otherwise a double. The unknown escape \x
    /// vanishes, text after the first value is ignored, and missing or doubled commas are passed
    /// over.
    /// </summary>
    public static readonly TheoryData<string, object?> Values = new()
    {
        { "5", 5L }, { "-0", 0L }, { "007", 7L }, { "5.0", 5.0 }, { "5e0", 5.0 }, { "true", true }, { " null", null },
        { "\"a\\u00e9\\/\\x\\n\"", "aé/\n" }, { "{\"a\":1} {\"b\":2}", new Dictionary<string, object?> { ["a"] = 1L } },
        { "{\"a\":1 \"b\":[1,,2],}",
            new Dictionary<string, object?> { ["a"] = 1L, ["b"] = new List<object?> { 1L, 2L } } },
    };

    [Theory, MemberData(nameof(Values))]
    public void Texts_become_trees(string text, object? value) => Assert.Equal(value, Json.Deserialize(text));

    /// <summary>
    /// 1e999 is too large for a double and the last number too large for a long; both give null,
    /// not a rounded value.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("{\"a\":1")]
    [InlineData("[1:2]")]
    [InlineData("[1,")]
    [InlineData("\"half")]
    [InlineData("\"half\\")]
    [InlineData("\"\\u12")]
    [InlineData("{\"a\":\"\\u12x4\"}")]
    [InlineData("1-2")]
    [InlineData("1e999")]
    [InlineData("12345678901234567890")]
    public void What_cannot_be_read_is_null(string text) => Assert.Null(Json.Deserialize(text));

    [Fact]
    public void A_reader_is_left_behind_the_value()
    {
        var reader = new StringReader("[1] rest");
        Assert.Equal(new List<object?> { 1L }, Json.Deserialize(reader));
        // Nothing behind the closing bracket is consumed, not even the space, so the caller can
        // read on from there.
        Assert.Equal(" rest", reader.ReadToEnd());
    }

    /// <summary>
    /// Letters outside ASCII are escaped with small hex digits, the slash is not. Minus zero loses
    /// its sign, a decimal keeps its last zero, and number keys become text.
    /// </summary>
    public static readonly TheoryData<object?, string> Texts = new()
    {
        { null, "null" }, { "é/\"\\\n\u000b\u007f", @"""\u00e9/\""\\\n\u000b\u007f""" }, { 'x', "\"x\"" },
        { DayOfWeek.Friday, "\"Friday\"" }, { 1e20, "1E+20" }, { 0.1f, "0.1" }, { -0.0, "0" }, { 1.50m, "1.50" },
        { new object?[] { true, 1, new Dictionary<int, string> { [7] = "b" }, null }, "[true,1,{\"7\":\"b\"},null]" },
    };

    [Theory, MemberData(nameof(Texts))]
    public void Trees_become_texts(object? value, string text) => Assert.Equal(text, Json.Serialize(value));

    [Fact]
    public void People_get_a_line_for_each_member()
    {
        var tree = Json.Deserialize("{\"a\":1,\"b\":[1,{\"c\":2}],\"d\":{}}");
        // Members get lines of their own, while list elements share one; an empty object still has
        // an empty line inside.
        Assert.Equal("{\n\t\"a\" : 1,\n\t\"b\" : [1,{\n\t\t\"c\" : 2\n\t}],\n\t\"d\" : {\n\n\t}\n}",
            Json.SerializeHumanReadable(tree));
    }

    [Fact]
    public void Deep_nesting_is_null_and_no_crash()
    {
        string Nested(int levels) => new string('[', levels) + new string(']', levels);
        Assert.Equal(Nested(Nesting.MaxLevels), Json.Serialize(Json.Deserialize(Nested(Nesting.MaxLevels))));
        Assert.Null(Json.Deserialize(Nested(Nesting.MaxLevels + 1)));
        Assert.Null(Json.Deserialize(new string('[', 100_000)));

        // The list contains itself, so serializing it could not end without a limit on levels.
        var endless = new List<object?>();
        endless.Add(endless);
        Assert.Null(Json.Serialize(endless));
    }

    [Fact]
    public void A_list_that_fails_halfway_is_not_sent_by_half()
    {
        static IEnumerable<int> Failing()
        {
            yield return 1;
            // The iterator throws only while Serialize walks it, after 1 has been written. The
            // result is null and not the text begun so far.
            throw new IOException();
        }
        Assert.Null(Json.Serialize(new Dictionary<string, object> { ["jobs"] = Failing() }));
    }
}
