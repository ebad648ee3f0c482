/*
 * Checks the numbered identifiers Snid and ClientId: how they get names, compare and convert.
 * Names are kept per number for the whole process, so 9901 and 9902 must not be used by other
 * tests.
 */
using Norvo.Core.Util;

namespace Norvo.Core.Tests.Util;

public class SnidTests
{
    [Fact]
    public void A_number_keeps_the_first_name_it_got()
    {
        Assert.Equal("Facebook", Snid.GetOrCreateSnid(1, "other").ToString());
        Assert.Equal("first", Snid.GetOrCreateSnid(9901, "first").ToString());
        Assert.Equal("first", Snid.GetOrCreateSnid(9901, "second").ToString());
        // An empty name is replaced, and the replacement counts as the first name.
        Assert.Equal("InvalidSnidName", Snid.GetOrCreateSnid(9902, "").ToString());
        Assert.Equal("InvalidSnidName", Snid.GetOrCreateSnid(9902, "late").ToString());
    }

    [Fact]
    public void Only_the_numbers_are_compared()
    {
        // 40 equals EmailLogin although the name differs.
        Assert.True(new Snid(40, "x") == Snid.EmailLogin && Snid.Facebook < Snid.Twitter);
        Assert.False(Snid.Facebook.Equals(ClientId.Web));
        Assert.Equal("Unknown (7)", new ClientId(7, "").ToString());
        Assert.Equal(348, ClientId.Desktop);
    }
}
