/*
 * Checks how tracking data becomes a TrackEvent, through TrackEventBuilder, a ready JSON call, or
 * typed JTrackCount and JTrackSocial objects. The expected strings contain a time stamp, so the
 * constructor pins the static clock five seconds after the Unix epoch, and Dispose releases it
 * together with the captured log.
 */
using Norvo.Core.Tests;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.Track;

namespace Norvo.Mvt.Services.Tests.Track;

public class TrackEventTests : IDisposable
{
    private readonly CapturedLog log = new();

    public TrackEventTests() => TimeUtil.OverrideDateTimeUtc = DateTime.UnixEpoch.AddSeconds(5);

    /// <summary>
    /// The clock override is static, so leaving it set would carry the pinned time into tests of
    /// other classes.
    /// </summary>
    public void Dispose()
    {
        TimeUtil.OverrideDateTimeUtc = null;
        log.Dispose();
    }

    [Fact]
    public void WhatAnEventTellsIsOrderedByKey()
    {
        // The second "a" replaces the first, the null under "none" drops out, and DatumIfSet skips
        // both the empty string and the default date. DatumSetEmptyIfNotSet turns null into ""
        // instead.
        var builder = new TrackEventBuilder("count.a", "1.0.0")
            .Datum("b", "").Datum("a", 1).Datum("a", new[] { 2, 3 }).Datum("none", null)
            .DatumIfSet("c", "").DatumSetEmptyIfNotSet("d", null).DatumIfSet("e", 42, asString: true)
            .DatumIfSet("f", true, asString: false).DatumIfSet("g", 0.5).DatumIfSet("h", Snid.Email)
            .DatumIfSet("i", new Pid(7), asString: true).DatumIfSet("j", new DateTime(2024, 3, 5, 14, 0, 0))
            .DatumIfSet("k", default(DateTime)).HighPriority();

        var built = Assert.IsType<TrackEvent>(builder.Build());

        Assert.Equal(
            """
            "a":[2,3],"b":"","clientDeviceTs":5000,"d":"","e":"42","f":true,"g":0.5,"h":19,"i":"7","j":"2024-03-05"
            """,
            built.SerializeData());
        Assert.Equal((true, true, -1), (built.IsValid, built.HighPriority, built.BatchIndex));
        Assert.Equal(built, builder.Build());
    }

    /// <summary>
    /// An empty version alone is no obstacle, as the theory below shows; here it is the lack of
    /// data that makes Build return null and log one line.
    /// </summary>
    [Fact]
    public void AnEventWithoutAnythingToTellIsNone()
    {
        Assert.Null(new TrackEventBuilder("a", "").Build());

        Assert.Contains("track data is valid", Assert.Single(log.Lines));
    }

    [Theory]
    [InlineData("a", "{}", true)]
    [InlineData("", "{}", false)]
    [InlineData("a", "{", false)]
    [InlineData("a", "\"a\":1", false)]
    public void OnlyAnObjectUnderANameIsAnEvent(string name, string data, bool isValid) =>
        Assert.Equal(isValid, new TrackEvent(name, "", data, false).IsValid);

    [Fact]
    public void AnEventAroundACallIsMadeOfTheSameMembers()
    {
        var call = new JsonTrackCallFactory().CreateLevelTrack(3, null)!;

        var built = new TrackEvent(call);

        Assert.Same(((JsonTrackCall)call).Json, built.Data);
        Assert.Equal(("level", ""), (built.EventName, built.EventVersion));
        Assert.False(new TrackEvent(null).IsValid);
    }

    [Fact]
    public void APropertyThatIsEmptyMayStillBeToldOrNot()
    {
        var count = new JTrackCount("count.a", "1.0.0") { Kingdom = "", Counter = "", Value = 3, Phylum = "x" };
        count.Phylum = null;

        // The pinned moment appears in seconds (5) for a count but in milliseconds (5000) for a
        // social event. An empty Kingdom is written while an empty Counter is left out, and
        // setting Phylum back to null removes it.
        Assert.Equal("""
            "clientDeviceTs":5,"kingdom":"","value":3
            """, count.ToTrackEvent()!.SerializeData());
        Assert.Equal("""
            "action":"gift","clientDeviceTs":5000,"targetPlayerIds":[3]
            """, new JTrackSocial("social.a", "1") { Action = "gift", TargetPlayerIds = [3] }.ToTrackEvent()!
            .SerializeData());
    }
}
