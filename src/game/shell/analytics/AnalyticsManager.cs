/*
 * Listens to three analytics events and records that each has happened, and how long the start
 * took. Each handler unsubscribes itself when it first runs, so later repeats change neither the
 * flags nor the time.
 */
using Norvo.Core.Util;
using Norvo.Metrics.Analytics;

namespace Tqv.Game.Managers;

/// <summary>Takes down how the start went.</summary>
public sealed class AnalyticsManager
{
    private readonly AnalyticsHooksBase analytics;
    /// <summary>
    /// Set at construction, so LoadTime has a starting point even if the player can act before
    /// AppStarted is raised.
    /// </summary>
    private DateTime start = TimeUtil.CurrentDateTime();

    public AnalyticsManager(AnalyticsHooksBase analytics)
    {
        this.analytics = analytics;
        analytics.AppStarted += OnAppStarted;
        analytics.StartInteractive += OnStartInteractive;
        analytics.UserAuthenticated += OnUserAuthenticated;
    }

    public bool AppStarted { get; set; }

    public bool StartInteractive { get; set; }

    public bool UserAuthenticated { get; set; }

    /// <summary>Until the player could do something.</summary>
    public TimeSpan LoadTime { get; set; }

    private void OnAppStarted(object? sender, AppStartedEventArgs args)
    {
        analytics.AppStarted -= OnAppStarted;
        start = TimeUtil.CurrentDateTime();
        AppStarted = true;
    }

    private void OnStartInteractive(object? sender, StartInteractiveEventArgs args)
    {
        analytics.StartInteractive -= OnStartInteractive;
        // Counted from AppStarted if that came first: raised at 10:00:00 and 10:00:07, the two
        // events give 7 seconds. LoadTime is zero until then.
        LoadTime = TimeUtil.CurrentDateTime() - start;
        StartInteractive = true;
    }

    private void OnUserAuthenticated(object? sender, UserAuthenticatedEventArgs args)
    {
        analytics.UserAuthenticated -= OnUserAuthenticated;
        UserAuthenticated = true;
    }
}
