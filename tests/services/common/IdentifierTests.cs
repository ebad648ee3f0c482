/*
 * Checks how texts become ids: Juid and Pid take positive whole numbers and turn the rest into 0,
 * and Snuid treats some texts as no id.
 */
using Norvo.Core.Tests;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Tests.Common;

public class IdentifierTests
{
    /// <summary>
    /// 9007199254740993 is 2^53 + 1, which a double can't hold, so it must be read as a whole
    /// number.
    /// </summary>
    [Theory]
    [InlineData("42", 42, 0)]
    [InlineData("9007199254740993", 9007199254740993, 0)]
    [InlineData("0", 0, 1)]
    [InlineData("-5", 0, 1)]
    [InlineData("abc", 0, 1)]
    [InlineData(null, 0, 1)]
    public void WhatIsNoNumberOfAnAccountIsNobody(string? text, long value, int complaints)
    {
        using var log = new CapturedLog();

        var juid = new Juid(text);

        Assert.Equal((value, $"{value}"), (juid.Value, juid.ToString()));
        // Counted before the Pid below is made, which could complain too.
        Assert.Equal(complaints, log.Lines.Count);
        Assert.Equal(juid, new Pid(text).ToJuid());
    }

    [Theory]
    [InlineData("01", "01")]
    [InlineData("0", "not set")]
    [InlineData("1", "not set")]
    [InlineData("", "not set")]
    public void SomeIdsOfNetworksAreNone(string text, string expected)
    {
        using var log = new CapturedLog();
        Assert.Equal(expected, new Snuid(text).ToString());
    }
}
