/*
 * Checks how NetStatus and ReachabilityNetStatus decide whether the network is there, and whom
 * they tell. The first learns it from requests and its own periodic checks, the second from a
 * function that reports reachability. Both are given an ImmediateThreadDispatcher, so the tests
 * can compare events right after a setter without ticking the loop.
 */
using Norvo.Core.Net;
using Norvo.Core.Util;

namespace Norvo.Core.Tests.Net;

public class NetStatusTests : NetworkTest
{
    [Fact]
    public void EventsTellWhatChanged()
    {
        var events = new List<string>();
        Status.ConnectionUpdated += (_, _) => events.Add("updated");
        Status.FirstCheckPerformed += (_, _) => events.Add("first");
        Status.WentOnline += (_, _) => events.Add("online");
        Status.WentOffline += (_, _) => events.Add("offline");
        Status.StatusChanged += (_, _) => events.Add("changed");
        var firstCheck = Status.WaitForFirstCheck();
        var waiting = Status.WaitUntilOnline();

        // Offline on a new status completes the first check but changes nothing, so neither an
        // offline nor a changed event follows.
        Status.IsOnline = false;
        Assert.True(firstCheck.IsCompleted);
        Assert.False(waiting.IsCompleted);
        Status.IsOnline = true;
        Assert.True(waiting.IsCompleted);
        // Dispose while online counts as going offline, which gives the last three events.
        // Afterwards WaitUntilOnline ends at once, so nobody is left waiting on a disposed status.
        Status.Dispose();

        Assert.Equal(["updated", "first", "updated", "online", "changed", "updated", "offline", "changed"], events);
        Assert.True(Status.WaitUntilOnline().IsCompleted);
    }

    [Fact]
    public void ARequestThatTakesHalfItsTimeMeansASlowNetwork()
    {
        Status.NotifyRequestStarted(TimeSpan.FromSeconds(15));
        // Half of 15 seconds is 7.5: after 7 the network does not count as slow yet, after 8 it
        // does.
        Clock.Advance(TimeSpan.FromSeconds(7));
        Assert.False(Status.IsLagging);
        Clock.Advance(TimeSpan.FromSeconds(1));
        Assert.True(Status.IsLagging);

        // This success took 8 seconds and leaves the mark in place; the quick one after it clears
        // it.
        Status.NotifyRequestSuccess();
        Assert.True(Status.IsLagging);

        Status.NotifyRequestStarted(TimeSpan.FromSeconds(15));
        Status.NotifyRequestSuccess();
        Assert.False(Status.IsLagging);
    }

    [Fact]
    public void WhoeverWaitsForTheNetworkIsToldWhenItDoesNotCome()
    {
        var answers = new List<bool>();
        Loop.RunUntil(Status.RunWhenOnline(answers.Add, TimeSpan.FromMilliseconds(1)));
        var inTime = Status.RunWhenOnline(answers.Add, TimeSpan.FromHours(1));
        Status.IsOnline = true;
        Loop.RunUntil(inTime);

        Assert.Equal([false, true], answers);
    }

    [Fact]
    public void ChecksFollowOneAnotherAndNeverOverlap()
    {
        var settings = new NetSettings.Builder
        {
            ActiveCheckUrl = Server.Address + "/ok",
            PeriodicCheckDelayTimeSpan = TimeSpan.FromMilliseconds(1),
        };
        using var status = new NetStatus(Client, new ImmediateThreadDispatcher(), settings.Build());
        status.StartPeriodicCheck();
        status.StopPeriodicCheck();
        // Starting again right after a stop must leave the checks running, which the growing count
        // at the server shows.
        status.StartPeriodicCheck();
        TickUntil(() => Server.CountOf("/ok") > 5);
        Assert.True(status.IsOnline);

        status.ForceFailPeriodicCheck = true;
        // The server still answers /ok; the flag alone makes the checks fail.
        TickUntil(() => !status.IsOnline);
        status.StopPeriodicCheck();
    }

    [Fact]
    public void TheSystemsWordCountsWhereNobodySendsRequests()
    {
        var reachability = 0;
        var events = new List<string>();
        using var status = new ReachabilityNetStatus(() => reachability, Settings, new ImmediateThreadDispatcher());
        status.LostReachability += (_, _) => events.Add("lost");
        status.GainedCarrierDataNet += (_, _) => events.Add("carrier");
        status.GainedLocalAreaNet += (_, _) => events.Add("local");

        // Here 0 means no network, 1 carrier and 2 local. The status already stands at 0, so the
        // first value raises no event.
        foreach (var next in (int[])[0, 2, 1, 2, 0])
            status.Reachability = next;
        Assert.Equal(["local", "carrier", "local", "lost"], events);

        // A new value is not noticed by itself: IsOnline keeps the old answer until
        // GetLatestOnlineStatus asks the function again.
        reachability = 2;
        Assert.False(status.IsOnline);
        Assert.True(status.GetLatestOnlineStatus());
    }
}
