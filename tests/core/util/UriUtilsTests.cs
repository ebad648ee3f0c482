/*
 * Checks how UriUtils reads the pairs of a query and appends new ones.
 */
using Norvo.Core.Util;

namespace Norvo.Core.Tests.Util;

public class UriUtilsTests
{
    /// <summary>
    /// Both "&amp;" and ";" separate pairs, and one without a name is dropped. The value starts
    /// after the first "=" and isn't decoded.
    /// </summary>
    [Fact]
    public void Lists_the_pairs_of_a_query() =>
        Assert.Equal([new("a", "1"), new("b", ""), new("c", ""), new("d", "=%20")],
            UriUtils.GetQueryInfoList(new Uri("https://host/?a=1;b&c=&=&d==%20")));

    /// <summary>
    /// New pairs go before the fragment, and a null value is written as an empty one.
    /// </summary>
    [Theory]
    [InlineData("https://host/path#part", "https://host/path?key=a%26b%3D1%20%C3%A9&none=#part")]
    [InlineData("https://host/?x=1", "https://host/?x=1&key=a%26b%3D1%20%C3%A9&none=")]
    public void Adds_pairs_that_cannot_add_others(string uri, string expected) =>
        Assert.Equal(expected,
            UriUtils.AddQueryInfoList(new Uri(uri), [new("key", "a&b=1 é"), new("none", null!)])?.AbsoluteUri);
}
