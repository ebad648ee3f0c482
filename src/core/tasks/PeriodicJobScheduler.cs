/*
 * Turns the beats of a heart beat source into update events at a settable interval. Start
 * subscribes Update to the beats, and Stop or disposal takes it off again. In between, Update
 * compares the clock with runReferenceTimestamp and raises OnUpdate once the interval has passed.
 * The interval is kept only in the settings object, so each beat goes by its present value.
 */
using Norvo.Core.ErrorHandling;
using Norvo.Core.JLogger;

namespace Norvo.Core.Util;

/// <summary>Raises an event with the first heart beat after each interval. A late beat shifts all later ones.
/// </summary>
public class PeriodicJobScheduler : PeriodicJobSchedulerBase
{
    /// <summary>Both are missing when the constructor was given something unusable; it then never runs.</summary>
    private readonly IHeartBeat? heartBeat;
    private readonly PeriodicJobSchedulerSettings? settings;

    private bool disposed;
    private bool updating;
    private PeriodicJobSchedulerState state;
    private DateTime runReferenceTimestamp;

    /// <param name="settings">Kept as it is: whoever changes its interval changes this scheduler's.</param>
    public PeriodicJobScheduler(IHeartBeat heartBeat, PeriodicJobSchedulerSettings settings)
    {
        var checks = new MultiPreconditions();
        checks.NotNull(heartBeat, "heartBeat");
        checks.NotNull(settings, "settings");
        checks.True(settings?.Interval > TimeSpan.Zero, "settings.Interval > TimeSpan.Zero");
        if (!checks.IsSuccessful)
            return;
        this.heartBeat = heartBeat;
        this.settings = settings;
    }

    public override event EventHandler<PeriodicJobSchedulerUpdateEventArgs>? OnUpdate;

    public override TimeSpan Interval
    {
        get => IsUsable() ? settings?.Interval ?? TimeSpan.Zero : TimeSpan.Zero;
        // A rejected value leaves the old one in place. An accepted one counts from the present
        // reference time: cut from 60 to 10 seconds when 20 have passed, the next beat raises the
        // event.
        set
        {
            var checks = new MultiPreconditions();
            checks.False(disposed, "disposed");
            checks.True(value > TimeSpan.Zero, "value > TimeSpan.Zero");
            if (checks.IsSuccessful && settings is not null)
                settings.Interval = value;
        }
    }

    public override PeriodicJobSchedulerState State => IsUsable() ? state : PeriodicJobSchedulerState.Stopped;

    public override bool Start(TimeSpan? initialDelay = null)
    {
        if (!IsUsable() || heartBeat is null || settings is null || state == PeriodicJobSchedulerState.Running)
            return false;
        // Set back by one interval so that the single comparison in Update covers the delay as
        // well: with an interval of 60 seconds and a delay of 10, the reference lies 50 seconds
        // back and the first update is due in 10.
        runReferenceTimestamp = TimeUtil.CurrentDateTime() - settings.Interval + (initialDelay ?? TimeSpan.Zero);
        heartBeat.HeartBeat += Update;
        state = PeriodicJobSchedulerState.Running;
        return true;
    }

    public override bool Stop()
    {
        if (!IsUsable() || heartBeat is null || state != PeriodicJobSchedulerState.Running)
            return false;
        heartBeat.HeartBeat -= Update;
        state = PeriodicJobSchedulerState.Stopped;
        return true;
    }

    /// <summary>One beat.</summary>
    public void Update()
    {
        var now = TimeUtil.CurrentDateTime();
        if (!IsUsable() || updating || settings is null || now - runReferenceTimestamp < settings.Interval)
            return;
        // Taken before the handlers run, so their running time counts towards the next interval.
        runReferenceTimestamp = now;
        // Keeps a beat that arrives while the handlers run from raising the event again.
        updating = true;
        RaiseOnUpdate();
        updating = false;
    }

    protected override void Dispose(bool disposing)
    {
        if (disposed)
            return;
        disposed = true;
        if (disposing && heartBeat is not null)
            heartBeat.HeartBeat -= Update;
    }

    private bool IsUsable() => Preconditions.False(disposed, "disposed");

    private void RaiseOnUpdate()
    {
        // A handler's exception must end here, or Update would leave updating set and ignore later
        // beats.
        try
        {
            OnUpdate?.Invoke(this, new PeriodicJobSchedulerUpdateEventArgs());
        }
        catch (Exception e)
        {
            Log<PeriodicJobScheduler>.Error(e, "RaiseOnUpdate() failed");
        }
    }
}
