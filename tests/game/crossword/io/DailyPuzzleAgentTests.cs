/*
 * Holds the clock at fixed UTC moments and checks which puzzle date the agent calls the latest and
 * how long it lets one wait for the next. The clock override is static, so Dispose has to clear it
 * after each case.
 */
using Norvo.Core.Net;
using Norvo.Core.Util;
using Tqv.Game.Core.IO;
using Tqv.Utility;

namespace Tqv.Tests.Crossword.IO;

public sealed class DailyPuzzleAgentTests : IDisposable
{
    private readonly DailyPuzzleAgent agent = new(new(new WebClientNoOp(), new("http://localhost/")));

    public void Dispose() => TimeUtil.OverrideDateTimeUtc = null;

    [Theory]
    [InlineData("2026-01-06 02:59:59", "2026-01-05", "00:00:01")]
    [InlineData("2026-01-06 03:00:00", "2026-01-06", "00:00:00")]
    [InlineData("2026-01-06 03:30:00", "2026-01-06", "23:30:00")]
    [InlineData("2026-07-06 01:59:59", "2026-07-05", "00:00:01")]
    [InlineData("2026-07-06 02:00:00", "2026-07-06", "00:00:00")]
    public void The_next_puzzles_come_at_ten_in_the_evening_in_New_York(string utc, string latest, string remaining)
    {
        // New York is five hours behind UTC in January and four in July, so 22:00 there is 03:00
        // or 02:00 UTC. At that moment the next day's puzzle is out: 2026-01-06 03:00 UTC is still
        // 5 January in New York, yet the latest date is the 6th.
        TimeUtil.OverrideDateTimeUtc = DateTime.SpecifyKind(TimeUtils.Parse(utc), DateTimeKind.Utc);

        Assert.Equal(latest, TimeUtils.DateString(agent.LatestDateAvailable));
        Assert.Equal(TimeSpan.Parse(remaining), agent.TimeRemainingUntilNextPuzzle);
    }
}
