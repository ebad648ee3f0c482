/*
 * Tests the assertion helper of the core library, aliased as Checks to keep it apart from the
 * Assert of xUnit. A failure either throws with a fixed prefix or goes to a callback, which is
 * process-wide state and so is switched off again within the test.
 */
using Norvo.Core.Util;
using Checks = Norvo.Core.Util.Assert;

namespace Norvo.Core.Tests.Util;

[Collection(ProcessWide.Name)]
public class AssertTests
{
    /// <summary>
    /// Null prints as nothing, hence the leading space in the first text. "stray {" comes without
    /// arguments and must be kept as it is, since reading it as a format would fail.
    /// </summary>
    public static TheoryData<Action, string> Failures => new()
    {
        { () => Checks.Equal(null, 1.5), " expected, but 1.5 actual." },
        { () => Checks.NotEqual("a", "a"), "a is equal to expected." },
        { () => Checks.True(false, "{0} of 4", 3), "3 of 4" },
        { () => Checks.Fail("stray {"), "stray {" },
        { () => Checks.Fail(), "Should not reach this point." },
    };

    [Theory]
    [MemberData(nameof(Failures))]
    public void Failures_throw_with_a_text(Action check, string text) =>
        Assert.Equal($"Assertion Failed! {text}", Assert.Throws<AssertionException>(check).Message);

    [Fact]
    public void A_callback_takes_the_failures_instead()
    {
        var failures = new List<AssertionException>();
        Checks.EnableAssertCallback(failures.Add);
        Checks.Equal(null, null);
        // Only this check fails, as two nulls count as equal, so one failure is collected.
        Checks.Null(this);
        Checks.DisableAssertCallback();
        Assert.Single(failures);
        Assert.Throws<AssertionException>(() => Checks.Null(this));
    }
}
