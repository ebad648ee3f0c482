/*
 * Checks that TimedCounter adds up the steps taken under one name, keeps names apart and starts
 * from zero after a day.
 */
using Norvo.Core.Util;
using Tqv.Utility;

namespace Tqv.Tests.Shell;

public class TimedCounterTests
{
    private static readonly DateTime Today = new(2026, 1, 5, 5, 0, 0, 500);

    /// <summary>
    /// The preferences are static, so a fresh store keeps counts of other tests out.
    /// </summary>
    public TimedCounterTests() => KeyValueStore.Preferences = new InMemoryPreferences();

    [Fact]
    public void A_count_goes_on_until_the_next_cutoff()
    {
        TimedCounter.IterateCounter("InviteLimit", Today);
        TimedCounter.IterateCounter("InviteLimit", Today, 2);
        Assert.Equal(3, TimedCounter.CheckCurrentCount("InviteLimit", Today));
        Assert.Equal(0, TimedCounter.CheckCurrentCount("Other", Today));

        TimedCounter.IterateCounter("InviteLimit", Today.AddDays(1));
        Assert.Equal(1, TimedCounter.CheckCurrentCount("InviteLimit", Today.AddDays(1)));
    }
}
