/*
 * Runs coroutines on a dispatcher whose time moves only when a test says so, and compares the
 * order in which they finish, fail or go on. The test class is itself the timer factory: it hands
 * out HandTimers and keeps them, and Pass moves them forward. Routine yields the given objects in
 * turn and then adds its name to steps, so a name there means that the routine ran to its end.
 * Unhandled failures are added to the same list, which shows their place among the other events.
 */
using System.Collections;
using Norvo.Core.CustomCoroutines;
using Norvo.Core.Util;

namespace Norvo.Core.Tests.CustomCoroutines;

public class CoroutinesTests : ITimerFactory
{
    private readonly Coroutines coroutines;
    private readonly List<HandTimer> timers = [];
    private readonly List<string> steps = [];

    public CoroutinesTests()
    {
        // Passing this as the factory makes waits and time-outs land in timers, which must
        // therefore exist before the first routine begins.
        coroutines = new(new ManualThreadDispatcher(true, this, new TimerHeartBeatFactory()));
        coroutines.UnhandledException += (_, failure) => steps.Add($"unhandled {failure.Exception.Message}");
    }

    public ITimer CreateTimerBase(TimeSpan delay, Action action)
    {
        timers.Add(new HandTimer(delay, action));
        return timers[^1];
    }

    [Fact]
    public void Nested_routines_finish_innermost_first()
    {
        // The arguments are built at once, but an iterator runs no code until it is advanced, so
        // nothing is added to steps before Begin.
        coroutines.Begin(Routine("outer", Routine("middle", Routine("inner"))));
        Assert.Equal(["inner", "middle", "outer"], steps);
    }

    [Fact]
    public void A_failure_that_nobody_catches_ends_every_level()
    {
        CoroutineStack? stack = null;
        coroutines.UnhandledException += (_, failure) => stack = failure.Stack;
        // A yielded exception makes the routine fail with it. None of the three names appears in
        // steps, and the outermost routine holds the exception too.
        var outer = coroutines.Begin(Routine("outer", Routine("middle", Routine("inner", new Exception("failure")))));

        Assert.Equal(["unhandled failure"], steps);
        Assert.Equal("failure", outer?.ExceptionThrown?.Message);
        var name = $"{typeof(CoroutinesTests)}.<Routine>d__";
        // The trace has two plain frames and a last one marked with two stars.
        Assert.Matches($@"^Coroutine stack trace:\n(\t{name}\d+\n){{2}} \*\*\t{name}\d+\n$", stack?.ToString());
    }

    [Fact]
    public void A_failure_caught_on_the_way_lets_the_routine_above_go_on_once()
    {
        var middle = Routine("middle", Routine("inner", new InvalidOperationException("failure")));
        // Handlers are tried in the order they were added. The first does not fit the type, the
        // second does, and the third is then passed over although it would fit as well. The middle
        // routine does not go on after its failure, so its name is missing, but the outer one
        // does.
        middle.TryCatch<ArgumentException>(_ => steps.Add("not this one"));
        middle.TryCatch<InvalidOperationException>(failure => steps.Add($"caught {failure.Message}"));
        middle.TryCatch<Exception>(_ => steps.Add("too late"));
        coroutines.Begin(Routine("outer", middle, Routine("next")));
        Assert.Equal(["caught failure", "next", "outer"], steps);
    }

    [Theory]
    [InlineData(true, new[] { "caught", "outer" })]
    [InlineData(false, new[] { "unhandled Coroutine has timed out: " })]
    public void A_time_out_stops_the_waiting_child_before_anybody_goes_on(bool caught, string[] expected)
    {
        var wait = new Wait(5);
        var middle = Routine("middle", Routine("inner", wait));
        middle.SetTimeout(2);
        if (caught)
            middle.OnTimeout(2, _ => steps.Add("caught"));
        coroutines.Begin(Routine("outer", middle));

        // The limit is 2 seconds: 1.9 is too early, and 2.1 is past it. The further 10 seconds
        // exceed the 5 of the wait, which must stay undone because it was stopped with its
        // routine.
        Pass(1.9);
        Assert.Empty(steps);
        Pass(0.2);
        Pass(10);
        // The time-out message goes on with a name that starts with Norvo; cutting there keeps the
        // comparison to the fixed part.
        Assert.Equal(expected, steps.Select(step => step.Split("Norvo")[0]));
        Assert.False(wait.IsDone());
    }

    [Fact]
    public void Stopping_a_routine_from_outside_resumes_the_one_above_once()
    {
        var middle = Routine("middle", Routine("inner", new WaitForNotify()));
        coroutines.Begin(Routine("outer", middle, new Wait(1)));
        // The outer routine moves on to its one-second wait. If it were resumed twice, it would
        // skip that wait and finish here already.
        CustomCoroutine.Wrap(middle).Stop(null);
        Assert.Empty(steps);
        Pass(1.1);
        Assert.Equal(["outer"], steps);
    }

    [Fact]
    public void A_wait_that_is_over_holds_nobody_up()
    {
        var wait = new Wait(0.5f);
        // The same wait is yielded twice. The second time it is over, so 0.6 seconds are enough
        // and no second half-second begins.
        coroutines.Begin(Routine("outer", wait, wait));
        Pass(0.6);
        Assert.Equal(["outer"], steps);
    }

    [Fact]
    public void Goes_on_once_for_a_wait_that_is_notified_twice()
    {
        var wait = new WaitForNotify();
        coroutines.Begin(Routine("outer", wait, new WaitForNotify()));
        wait.Notify();
        // A second resume would carry the routine past its other wait, which nobody notifies, and
        // add "outer".
        wait.Notify();
        Assert.Empty(steps);
    }

    [Fact]
    public void Waits_for_tasks_and_fails_with_them()
    {
        var failing = new TaskCompletionSource();
        var canceled = Task.FromCanceled(new(true));
        // IgnoreExceptions turns a failed or cancelled task into one that merely ends. The
        // cancelled task is over before its routine begins, so that failure comes first; the other
        // two entries wait for SetException.
        coroutines.Begin(Routine("patient", canceled.IgnoreExceptions(), failing.Task.IgnoreExceptions()));
        coroutines.Begin(Routine("never", failing.Task));
        coroutines.Begin(Routine("never", canceled));
        failing.SetException(new Exception("failure"));
        Assert.Equal(["unhandled Task was canceled", "patient", "unhandled failure"], steps);
    }

    [Theory]
    [InlineData(5, "unhandled Unexpected object returned from custom coroutine: 5")]
    [InlineData(null, "unhandled Unexpected object returned from custom coroutine: ")]
    public void Refuses_what_nobody_can_wait_for(object? yielded, string expected)
    {
        coroutines.Begin(Routine("never", [yielded]));
        Assert.Equal([expected], steps);
    }

    [Fact]
    public void Only_one_instance_of_an_exclusive_routine_goes_on_at_a_time()
    {
        WaitForNotify[] work = [new(), new(), new()];
        for (var number = 0; number < work.Length; number++)
            coroutines.Begin(Exclusive(number, work[number]));
        Assert.Equal(["0 works"], steps);
        work[0].Notify();
        Assert.Equal(["0 works", "0 ends", "1 works"], steps);
        // Routine 2 has not yet reached its work, but the notice is kept. Once routine 1 ends,
        // routine 2 therefore runs through without stopping.
        work[2].Notify();
        work[1].Notify();
        Assert.Equal(["0 works", "0 ends", "1 works", "1 ends", "2 works", "2 ends"], steps);
    }

    [Fact]
    public void A_disposed_engine_begins_nothing()
    {
        var finished = coroutines.Begin(Routine("done"));
        // The routine has already ended, so the callback runs at once.
        finished!.Finally(() => steps.Add("finally"));
        coroutines.Dispose();
        Assert.Null(coroutines.Begin(Routine("never")));
        Assert.Equal(["done", "finally"], steps);
    }

    private IEnumerator Routine(string name, params object?[] yields)
    {
        foreach (var each in yields)
            yield return each;
        steps.Add(name);
    }

    private IEnumerator Exclusive(int number, WaitForNotify work)
    {
        yield return coroutines.Exclusive();
        steps.Add($"{number} works");
        yield return work;
        // The routine already has its turn, and asking again must not make it wait for itself.
        yield return coroutines.Exclusive();
        steps.Add($"{number} ends");
    }

    private void Pass(double seconds)
    {
        // An action may create new timers, which would break a loop over the list itself. The copy
        // also means that a new timer gets none of the time now passing.
        foreach (var timer in timers.ToArray())
            timer.Pass(TimeSpan.FromSeconds(seconds));
    }

    private sealed class HandTimer(TimeSpan delay, Action action) : ITimer
    {
        /// <summary>
        /// Null means cancelled or already fired; a restart sets a time again.
        /// </summary>
        private TimeSpan? left = delay;

        public void Cancel() => left = null;

        public void RestartWithTime(TimeSpan newTime) => left = newTime;

        public void Pass(TimeSpan time)
        {
            left -= time;
            // Null minus a time stays null, and a comparison with null is false, so a stopped
            // timer needs its own check or it would fire.
            if (left > TimeSpan.Zero || left is null)
                return;
            // Cleared before the action runs, so that a restart from within the action is not
            // wiped out.
            left = null;
            action();
        }
    }
}
