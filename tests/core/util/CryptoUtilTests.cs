/*
 * Compares SHA-1 and HMAC-SHA256 results with well-known digests in lower-case hex, so a changed
 * algorithm or swapped key and text would show.
 */
using Norvo.Core.Util;

namespace Norvo.Core.Tests.Util;

public class CryptoUtilTests
{
    [Fact]
    public void Computes_the_published_digests()
    {
        Assert.Equal("a9993e364706816aba3e25717850c26c9cd0d89d",
            Convert.ToHexStringLower(CryptoUtil.ComputeSHA1Hash("abc"u8.ToArray())));
        var text = "The quick brown fox jumps over the lazy dog"u8.ToArray();
        Assert.Equal("f7bc83f430538424b13298e6aa6fb143ef4d59a14946175997479dbc2d1a3cd8",
            Convert.ToHexStringLower(CryptoUtil.ComputeHMACSHA256Hash("key"u8.ToArray(), text)));
    }
}
