/*
 * Checks the tracking service that sends no requests. Without a log a report returns a shared,
 * finished result and allocates nothing; with a writer each report becomes one line of JSON. The
 * ids it shows are read from the session of ServiceClient as text.
 */
using Norvo.Mvt.Services.Eventbus;
using Norvo.Mvt.Services.Track;

namespace Norvo.Mvt.Services.Tests.Track;

public class SilentTrackServiceTests : ServicesTest
{
    [Fact]
    public void EveryReportSucceedsAtOnceAndCostsNothing()
    {
        TrackServiceBase service = new SilentTrackService(ServiceClient);
        var something = new JTrackCount("count.a", "1.0.0");
        // The first round pays for compiling and set-up, which would otherwise count as
        // allocations between the two readings.
        Report();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Report();

        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        // Different reports return the very same object, which is how they get by without
        // allocating.
        Assert.Same(service.LogCount("a"), service.LogMilestone("", null));
        Assert.True(service.LogEvent((TrackEventBase?)null).Result.IsSuccessful);
        Assert.Empty(Services.Requests);

        void Report()
        {
            service.LogEvent(something);
            service.LogCount("a", 3);
            service.LogMessage(null, "a");
            service.LogEconomy(2.5, "coin", null, null, null, null, null, null, null, null, null);
        }
    }

    /// <summary>
    /// Without a session both are null. Juid 5 and player id 6 differ so that a mix-up would show.
    /// </summary>
    [Fact]
    public void WhoIsSignedInIsKnownAsText()
    {
        TrackServiceBase service = new SilentTrackService(ServiceClient);
        Assert.Equal((null, null), (service.CurrentJuid, service.CurrentPlayerId));

        var session = SessionOf(5);
        session.SetPlayerId(new(6));
        ServiceClient.SetSession(session);

        Assert.Equal(("5", "6"), (service.CurrentJuid, service.CurrentPlayerId));
    }

    /// <summary>
    /// Members that are null are left out of the line. An event object is written under its own
    /// name "count.a", whereas LogCount writes "count".
    /// </summary>
    [Fact]
    public void WithALogEveryReportIsALine()
    {
        using var lines = new StringWriter();
        TrackServiceBase service = new SilentTrackService(ServiceClient, new(lines));
        // Five milliseconds after the epoch, the 5 in each clientDeviceTs below.
        var time = DateTime.UnixEpoch.AddMilliseconds(5);

        service.LogCount("x", 3, new("ui", null, null, null, null), overrideFromTime: time);
        service.LogEconomy(2.5, "coin", null, null, null, null, null, null, null, null, null, time);
        service.LogVisit(null, null, null, null, null, null, null, time, new(7));
        service.LogEvent(new JTrackCount("count.a", "1.0.0") { Counter = "b", ClientDeviceTs = 5 });

        Assert.Equal("""
            {"count":{"counter":"x","clientDeviceTs":5,"value":3,"kingdom":"ui"}}
            {"economy":{"amount1":2.5,"currency1":"coin","clientDeviceTs":5}}
            {"visit":{"clientDeviceTs":5,"fromPlayerId":"7"}}
            {"count.a":{"clientDeviceTs":5,"counter":"b"}}

            """, lines.ToString());
    }
}
