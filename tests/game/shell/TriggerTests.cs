/*
 * Checks that a Trigger fires once, leaves out a handler that was removed before, and calls a
 * handler added after the firing right away.
 */
using Tqv.Utility;

namespace Tqv.Tests.Shell;

public class TriggerTests
{
    [Fact]
    public void Everybody_is_called_once_also_who_comes_late()
    {
        var calls = "";
        var trigger = new Trigger();
        Action leaving = () => calls += "x";
        trigger.TriggerEvent += () => calls += "a";
        trigger.TriggerEvent += leaving;
        trigger.TriggerEvent -= leaving;

        Assert.True(trigger.Fire());
        Assert.False(trigger.Fire());
        trigger.TriggerEvent += () => calls += "b";

        Assert.Equal("ab", calls);
    }
}
