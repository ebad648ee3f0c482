/*
 * Checks the splitting of texts into lines, the endings of ordinals, the digest and the shuffle.
 * The splitting tests also fix what is answered when there are too few spaces.
 */
using Tqv.Utility;

namespace Tqv.Tests.Shell;

public class StringUtilsTests
{
    /// <summary>
    /// "ab cd ef" has its middle at 4 and spaces at 2 and 5, so 5 is nearer. Without a space the
    /// answer is false and the index -1.
    /// </summary>
    [Theory]
    [InlineData("ab cd ef", 5)]
    [InlineData("a b", 1)]
    [InlineData("abcdef g", 6)]
    [InlineData("a bc de f", 4)]
    [InlineData("abc", -1)]
    [InlineData("", -1)]
    public void A_text_is_parted_at_the_space_nearest_to_its_middle(string text, int expected)
    {
        Assert.Equal(expected >= 0, StringUtils.Split(text, 0.5f, out var index));
        Assert.Equal(expected, index);
    }

    /// <summary>
    /// With exactly two spaces both are used, however uneven the lines become. With three, one
    /// stays inside a line.
    /// </summary>
    [Theory]
    [InlineData("one two three four", "one two|three|four")]
    [InlineData("a bcdefghij k", "a|bcdefghij|k")]
    [InlineData("a b cdefghijkl", "a|b|cdefghijkl")]
    public void Three_lines_need_two_spaces(string text, string expected)
    {
        Assert.True(StringUtils.Trisect(text, out var first, out var second, out var third));
        Assert.Equal(expected, $"{first}|{second}|{third}");
        Assert.False(StringUtils.Trisect("one two", out _, out _, out _));
    }

    /// <summary>
    /// 11, 12, 13 and 111 take "th", so the last two digits are decisive before the last one is.
    /// </summary>
    [Fact]
    public void Ordinals_end_as_in_English() => Assert.Equal(
        "1st 2nd 3rd 4th 11th 12th 13th 21st 101st 111th 122nd", string.Join(' ',
            new[] { 1, 2, 3, 4, 11, 12, 13, 21, 101, 111, 122 }.Select(n => n + StringUtils.OrdinalSuffix(n))));

    [Fact]
    public void A_digest_is_the_usual_SHA_1() =>
        Assert.Equal("A9993E364706816ABA3E25717850C26C9CD0D89D", StringUtils.DigestToHex("abc"));

    [Fact]
    public void A_seed_fixes_the_order()
    {
        int[] first = [.. Enumerable.Range(0, 50)], second = [.. first];
        first.Shuffle(new Random(7));
        second.Shuffle(new Random(7));
        Assert.Equal(first, second);
        // A shuffle that did nothing would pass the comparison above. The sorted order shows that
        // no number was lost or doubled.
        Assert.NotEqual(Enumerable.Range(0, 50), first);
        Assert.Equal(Enumerable.Range(0, 50), first.Order());
    }
}
