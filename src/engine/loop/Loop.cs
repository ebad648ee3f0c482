using System.Diagnostics;
using System.Threading;

namespace Engine;

/// <summary>The heart of the program: one thread, the same order in each tick. There are sixty a second while anything
/// happens, and five at rest.</summary>
public sealed class Loop
{
    public const double SecondsPerTick = 1.0 / 60;

    /// <summary>What only looks in each tick whether its time has come is late by this at most.</summary>
    public const double LongestRest = 0.2;

    /// <summary>After a long stop (the machine slept, a debugger waited) time goes on as if it had been short.
    /// </summary>
    private const double LongestTick = 0.25;

    private readonly List<LoopRegistration>[] places =
        [.. Enum.GetValues<LoopPlace>().Select(_ => new List<LoopRegistration>())];
    private readonly int mainThread = Environment.CurrentManagedThreadId;
    private readonly object queueLock = new();
    private List<Action> written = [];
    private List<Action> read = [];
    private double untilDue;

    public Loop()
    {
        Routines = new(this);
        Register(LoopPlace.QueuedActions, _ => RunQueued());
        Register(LoopPlace.Routines, seconds => Routines.Tick(seconds));
        Register(LoopPlace.Tweens, seconds => Tweens.Tick(seconds));
    }

    /// <summary>Called, on any thread, when something waits that should not wait out the sleep between two ticks.
    /// </summary>
    public Action? Woken { get; set; }

    /// <summary>Seconds that have passed in ticks since the start.</summary>
    public double Time { get; private set; }

    /// <summary>So many of these seconds pass in a real one.</summary>
    public double Speed { get; set; } = 1;

    /// <summary>For so long after the last tick no other is needed, unless something comes from outside. It ends a tick
    /// before the next thing is due, so that the tick in which that happens is as short as any.</summary>
    public double SecondsOfRest =>
        Tweens.Count > 0 ? 0 : Math.Clamp(untilDue / Speed - SecondsPerTick, 0, LongestRest);

    /// <summary>How many steps are registered.</summary>
    public int Count => places.Sum(static place => place.Count);

    public RoutineList Routines { get; }

    public TweenList Tweens { get; } = new();

    public bool IsMainThread => Environment.CurrentManagedThreadId == mainThread;

    /// <summary>Has <paramref name="step"/> called in every tick with the seconds since the last one.</summary>
    public LoopRegistration Register(LoopPlace place, Action<double> step)
    {
        var registration = new LoopRegistration(step);
        places[(int)place].Add(registration);
        return registration;
    }

    /// <summary>For a step that counts time unseen and must not be late. It holds until the next tick.</summary>
    public void DueIn(double seconds) => untilDue = Math.Min(untilDue, seconds);

    /// <summary>Runs an action on the main thread: in the next tick, after all that was posted before. Any thread may
    /// call it.</summary>
    public void Post(Action action)
    {
        lock (queueLock)
        {
            written.Add(action);
            Monitor.Pulse(queueLock);
        }
        Woken?.Invoke();
    }

    /// <summary>Runs an action on the main thread: at once if this is it, else as <see cref="Post"/> does.</summary>
    public void Run(Action action)
    {
        if (IsMainThread)
            action();
        else
            Post(action);
    }

    /// <summary>Ticks on this thread until the task has ended, for programs without a window.</summary>
    public void RunUntil(Task end)
    {
        var last = Stopwatch.GetTimestamp();
        while (!end.IsCompleted)
        {
            lock (queueLock)
                if (written.Count == 0)
                    Monitor.Wait(queueLock, TimeSpan.FromSeconds(SecondsPerTick));
            var now = Stopwatch.GetTimestamp();
            Tick(Stopwatch.GetElapsedTime(last, now).TotalSeconds);
            last = now;
        }
    }

    public void Tick(double seconds) => Tick(seconds, places);

    /// <summary>The tick that ends a rest. What was posted meanwhile waits for the next, for an animation that it
    /// begins would else leap ahead by all those seconds.</summary>
    public void CatchUp(double seconds) => Tick(seconds, places.AsSpan((int)LoopPlace.QueuedActions + 1));

    private void Tick(double seconds, ReadOnlySpan<List<LoopRegistration>> chosen)
    {
        seconds = Math.Min(seconds, LongestTick) * Speed;
        Time += seconds;
        untilDue = double.PositiveInfinity;
        Routines.BeginTick();
        foreach (var place in chosen)
        {
            // What registers during a tick runs from the next one on.
            var count = place.Count;
            for (var index = 0; index < count; index++)
                if (place[index].IsAlive)
                    place[index].Run(seconds);
            place.RemoveAll(static each => !each.IsAlive);
        }
    }

    private void RunQueued()
    {
        lock (queueLock)
            (written, read) = (read, written);
        foreach (var action in read)
        {
            DueIn(0);
            try
            {
                action();
            }
            catch (Exception exception)
            {
                EngineConsole.Exception(exception);
            }
        }
        read.Clear();
    }
}
