/*
 * Checks that QomManager stores an experiment in the preferences and reads it back, and that
 * Constants turns a version into a single number.
 */
using Tqv.Core;
using Tqv.Game.Managers;
using Tqv.Utility;

namespace Tqv.Tests.Shell;

public class QomManagerTests
{
    [Fact]
    public void AnExperimentIsInForceInTheNextRun()
    {
        QomManager.SaveToPreferences(
            "prompt", new("prompt", "b", new Dictionary<string, string> { ["on"] = "true" }, null));

        Assert.True(QomManager.RestoreFromPreferences("prompt", out var restored));
        Assert.Equal("b", restored.Variant);
        Assert.True(QomManager.TryGetVariable(restored, "on", out var value));
        Assert.Equal("true", value);
        Assert.False(QomManager.TryGetVariable(restored, "off", out _));
    }

    /// <summary>
    /// One value is cut off, the other is valid JSON of the wrong shape; both give false instead of
    /// an exception.
    /// </summary>
    [Theory]
    [InlineData("{\"experimentName\":")]
    [InlineData("[1]")]
    public void ADamagedExperimentCountsAsAbsent(string stored)
    {
        KeyValueStore.SetString("experiment.broken", stored);

        Assert.False(QomManager.RestoreFromPreferences("broken", out _));
    }

    /// <summary>
    /// Parts are added up with weights of 10000, 100 and 1, so a long last part carries over:
    /// 510000 + 3200 + 3015 = 516215.
    /// </summary>
    [Theory]
    [InlineData("51.32.3015", "516215")]
    [InlineData("1.2.3", "10203")]
    [InlineData("7", "7")]
    public void TheVersionIsOneNumber(string version, string code) =>
        Assert.Equal(code, Constants.GetVersionCode(version));
}
