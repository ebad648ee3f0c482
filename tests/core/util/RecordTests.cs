/*
 * Checks the extension methods that read typed values from string-keyed dictionaries. Getters with
 * a default convert where they can and otherwise fall back, the OrThrow ones report what is wrong,
 * and the list and loop helpers skip items that don't convert. The tests share one static record
 * and only read it, which has to stay so.
 */
using Norvo.Core.Util;

namespace Norvo.Core.Tests.Util;

/// <summary>Records as servers send them: right, incomplete and with values of the wrong kind.</summary>
public class RecordTests
{
    private const int Default = 42;

    /// <summary>
    /// 1L &lt;&lt; 31 is 2147483648, one more than an int can hold, and 1e39 is beyond the largest
    /// finite float.
    /// </summary>
    private static readonly Dictionary<string, object?> Record = new()
    {
        ["long"] = 5L, ["double"] = 5.5, ["text"] = "5", ["fraction"] = "5.0", ["true"] = true, ["null"] = null,
        ["list"] = new List<object?> { 1L, "2", "x", null }, ["large"] = 1L << 31, ["huge"] = "1e39",
        ["record"] = new Dictionary<string, object?> { ["a"] = 1L },
    };

    /// <summary>
    /// 5.5 is rounded to 6 and true counts as 1. The text "5.0" gives the default because it isn't
    /// written as a whole number. A null key is treated like a missing one.
    /// </summary>
    [Theory]
    [InlineData("long", 5)]
    [InlineData("double", 6)]
    [InlineData("text", 5)]
    [InlineData("true", 1)]
    [InlineData("fraction", Default)]
    [InlineData("null", Default)]
    [InlineData("list", Default)]
    [InlineData("large", Default)]
    [InlineData("missing", Default)]
    [InlineData(null, Default)]
    public void A_field_that_cannot_be_read_gives_the_default(string? key, int expected)
    {
        Assert.Equal(expected, Record.GetInt(key!, Default));
        Assert.Equal(expected, Record.GetNullableInt(key!, Default));
    }

    /// <summary>
    /// The message for "list" is checked only up to the colon; what follows may vary.
    /// </summary>
    [Theory]
    [InlineData("missing", "The given dictionary does not have an entry for missing")]
    [InlineData("null", "The value for null in the dictionary was null.")]
    [InlineData("list", "The value for list is not of type System.Collections.Generic.Dictionary: ")]
    public void A_field_that_must_be_there_says_what_is_wrong(string key, string message) =>
        Assert.StartsWith(message, Assert.Throws<Exception>(() => Record.GetDictionaryOrThrow(key)).Message);

    [Fact]
    public void Strict_getters_convert_and_let_conversion_errors_through()
    {
        Assert.Equal(5, Record.GetIntOrThrow("text"));
        Assert.Equal("5.5", Record.GetStringOrThrow("double"));
        Assert.Throws<FormatException>(() => Record.GetIntOrThrow("fraction"));
        Assert.Throws<OverflowException>(() => Record.GetIntOrThrow("large"));
        // Even the strict getters don't throw for a null key: they answer 0 and an empty string.
        Assert.Equal(0, Record.GetIntOrThrow(null!));
        Assert.Equal("", Record.GetStringOrThrow(null!));
    }

    [Fact]
    public void Other_getters_follow_their_type()
    {
        // Too large a number in a text becomes infinity, not the default 1.
        Assert.Equal(float.PositiveInfinity, Record.GetFloat("huge", 1));
        // GetOrDefault doesn't convert: the long 5 is no int, so the default comes back, while
        // asking for a long finds it.
        Assert.Equal(Default, Record.GetOrDefault("long", Default));
        Assert.Equal(5L, Record.GetOrDefault("long", 7L));
        Assert.Equal("True", Record.GetString("true", null));
        Assert.Null(Record.GetString("null", null));
        Assert.Equal(1L, Record.GetDictionaryOrDefault<long>("record")["a"]);
        Assert.Empty(Record.GetDictionaryOrDefault("list"));

        var optional = new Dictionary<string, int?> { ["empty"] = null };
        // Where the dictionary itself holds int?, a null that is present is returned as null; the
        // default is for missing keys.
        Assert.Null(optional.GetNullableInt("empty", Default));
        Assert.Equal(Default, optional.GetNullableInt("missing", Default));
    }

    [Fact]
    public void Lists_keep_what_converts()
    {
        // "x" is left out, but null becomes 0.
        Assert.Equal([1, 2, 0], Record.GetListOrDefault<int>("list"));
        Assert.Throws<FormatException>(() => Record.GetListOrThrow<int>("list"));

        var seen = new List<int>();
        Record.SafeForEach<int>((_, value) => seen.Add(value));
        // The values that convert are 5, 5.5, "5" and true, in the order they were added. Unlike
        // GetListOrDefault, the loop passes over null, as the list below shows again.
        Assert.Equal([5, 6, 5, 1], seen);
        Record.GetList("list", [])!.SafeForEach<int>(seen.Add);
        Assert.Equal([5, 6, 5, 1, 1, 2], seen);
    }
}
