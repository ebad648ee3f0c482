/*
 * Checks the builders and change events of the tracking settings. A builder reports invalid input
 * by logging and returning null, so the tests look at both the result and the log.
 */
using Norvo.Core.Tests;
using Norvo.Mvt.Services.Track;

namespace Norvo.Mvt.Services.Tests.Track;

public class TrackSettingsTests
{
    [Fact]
    public void WhatIsMissingOrBelowZeroMakesNoSettings()
    {
        using var log = new CapturedLog();

        Assert.Null(new BatchedTrackSettings.Builder().Build());
        Assert.Equal(2, log.Lines.Count);
        // Other tests here also start from DefaultBuilder and expect a valid result, so the
        // negated time must stay within this one builder.
        var builder = BatchedTrackSettings.DefaultBuilder;
        builder.FloodTime = -builder.FloodTime;
        Assert.Null(builder.Build());
        Assert.Null(new TrackSettings.Builder().Build());
    }

    [Fact]
    public void OnlyRealChangesAreTold()
    {
        var settings = BatchedTrackSettings.DefaultBuilder.Build()!;
        var changes = 0;
        settings.SettingsChanged += (_, _) => changes++;

        // These two values equal the defaults, so assigning them raises no event; only the change
        // to 5 ms below does, and FloodTime shows the same value as a TimeSpan.
        settings.MaxCallsSentBeforeFlood = 50_000;
        settings.FloodTimeInMilliseconds = 60_000;
        Assert.Equal(0, changes);
        settings.FloodTimeInMilliseconds = 5;
        Assert.Equal((1, TimeSpan.FromMilliseconds(5)), (changes, settings.FloodTime));
    }

    [Fact]
    public void ACopyHasTheSameSettingsAndIsAnother()
    {
        var settings = new TrackSettings.Builder
        {
            BatchedTrackSettings = BatchedTrackSettings.DefaultBuilder, AppVersion = "2",
        }.Build()!;

        var copy = new TrackSettings.Builder(settings).Build()!;

        // AppVersion was given above, while 60 is the default heartbeat, which must survive the
        // copy too.
        Assert.Equal(("2", 60), (copy.AppVersion, copy.TrackHeartbeatIntervalSecs));
        Assert.Equal(
            settings.BatchedTrackSettings!.EventbusSettings, copy.BatchedTrackSettings!.EventbusSettings);
        Assert.NotSame(settings.BatchedTrackSettings, copy.BatchedTrackSettings);
    }
}
