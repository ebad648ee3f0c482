/*
 * Checks the loop that runs queued actions, registered places, routines and tweens. Tests move
 * time themselves through Tick and CatchUp, so no result hangs on a real clock. Routines are
 * iterators that yield what they wait for, and tweens report values to a callback. Other threads
 * may post actions or start routines, but the work itself runs on the thread that ticks the loop.
 */
namespace Engine.Tests;

public class LoopTests
{
    [Fact]
    public void ATickRunsItsPlacesInOrder()
    {
        var loop = new Loop();
        var seen = new List<string>();
        // Registered backwards, so the order seen can only come from LoopPlace itself.
        foreach (var place in Enum.GetValues<LoopPlace>().Reverse())
            loop.Register(place, _ => seen.Add(place.ToString()));
        // Its step and the tween are seen before the actions registered for Routines and Tweens,
        // as the loop's own work at a place comes first.
        loop.Routines.Start(Steps());
        loop.Tweens.Run(null, 0, 1, 0, _ => seen.Add("a tween"));
        loop.Post(() => seen.Add("a queued action"));

        loop.Tick(Loop.SecondsPerTick);

        Assert.Equal(
            ["a queued action", "QueuedActions", "HeartBeat", "LogEntries", "Update", "a step", "Routines", "a tween",
                "Tweens", "LateUpdate"],
            seen);

        IEnumerator<Wait?> Steps()
        {
            yield return null;
            seen.Add("a step");
        }
    }

    [Fact]
    public void ARestEndsBeforeAnythingIsDue()
    {
        var loop = new Loop();
        var isOver = false;
        loop.Routines.Start(Steps());
        loop.Tick(0);
        // The wait is longer than LongestRest, which caps the rest.
        Assert.Equal(Loop.LongestRest, loop.SecondsOfRest);

        loop.CatchUp(loop.SecondsOfRest);
        // 0.05 seconds are left, and the rest stops one tick short of them. Resting that long
        // therefore ends just before the routine is due, and isOver stays false.
        Assert.Equal(0.05 - Loop.SecondsPerTick, loop.SecondsOfRest, precision: 6);
        loop.CatchUp(loop.SecondsOfRest);
        Assert.False(isOver);

        loop.Tick(2 * Loop.SecondsPerTick);
        Assert.Equal((true, 0), (isOver, loop.SecondsOfRest));

        IEnumerator<Wait?> Steps()
        {
            yield return Wait.Seconds(Loop.LongestRest + 0.05);
            isOver = true;
        }
    }

    [Fact]
    public void AnAnimationThatEndsARestBeginsAtItsBeginning()
    {
        var loop = new Loop();
        var shown = new List<float>();
        loop.Post(() => loop.Tweens.Run(null, 0, 1, 1, shown.Add));

        loop.CatchUp(Loop.LongestRest);
        loop.Tick(0);

        // The time rested must not count for the tween. If it did, the first value shown would be
        // past 0.
        Assert.Equal([0], shown);
        Assert.Equal((Loop.LongestRest, 0), (loop.Time, loop.SecondsOfRest));
    }

    [Fact]
    public void AStepThatFailsStopsNothingElse()
    {
        var loop = new Loop();
        var ticks = 0;
        loop.Post(() => throw new InvalidOperationException("queued"));
        loop.Post(() => ticks++);
        loop.Register(LoopPlace.Update, _ => throw new InvalidOperationException("update"));
        loop.Register(LoopPlace.Update, _ => ticks++);
        loop.Routines.Start(Fail());

        loop.Tick(0.1);
        loop.Tick(0.1);

        // One from the second queued action and two from the second Update action. Each stands
        // behind one that throws, and the failed routine is removed.
        Assert.Equal(3, ticks);
        Assert.Equal(0, loop.Routines.Count);

        static IEnumerator<Wait?> Fail()
        {
            yield return null;
            throw new InvalidOperationException("routine");
        }
    }

    [Fact]
    public async Task ActionsFromManyThreadsAllRunEachThreadsInOrder()
    {
        var loop = new Loop();
        // A plain list is enough, because the posted actions run inside Tick and not on the
        // senders' threads.
        var seen = new List<(int Thread, int Number)>();
        var senders = Enumerable.Range(0, 8).Select(thread => Task.Run(() =>
        {
            for (var number = 0; number < 1000; number++)
            {
                // A for loop has one variable for all its rounds, so an action that runs later
                // would see a later number without this copy.
                var mine = number;
                loop.Post(() => seen.Add((thread, mine)));
            }
        })).ToArray();

        while (!senders.All(each => each.IsCompleted))
            loop.Tick(0);
        await Task.WhenAll(senders);
        // Runs what was posted after the last tick above had emptied the queue.
        loop.Tick(0);

        Assert.Equal(8000, seen.Count);
        // Order holds only within one thread; the threads themselves may mix freely.
        foreach (var thread in seen.GroupBy(each => each.Thread))
            Assert.Equal(Enumerable.Range(0, 1000), thread.Select(each => each.Number));
    }

    [Fact]
    public void RoutinesOfOtherThreadsTakeTheirStepsOnTheMainThread()
    {
        var loop = new Loop();
        var threads = new List<int>();
        var ended = new TaskCompletionSource();
        Routine? routine = null;

        Task.Run(() => routine = loop.Routines.Start(Steps()));
        loop.RunUntil(ended.Task);

        // Three entries: the first step, the step after the yield, and the finally block. All are
        // on this thread, though the routine was started and stopped from others.
        Assert.Equal(Enumerable.Repeat(Environment.CurrentManagedThreadId, 3), threads);
        Assert.Equal(0, loop.Routines.Count);

        IEnumerator<Wait?> Steps()
        {
            try
            {
                threads.Add(Environment.CurrentManagedThreadId);
                yield return null;
                threads.Add(Environment.CurrentManagedThreadId);
                yield return Task.Run(() => routine!.Stop());
                Assert.Fail("It was stopped.");
            }
            finally
            {
                threads.Add(Environment.CurrentManagedThreadId);
                // Lets RunUntil return, and comes after the last entry so that the list is
                // complete by then.
                ended.SetResult();
            }
        }
    }

    [Fact]
    public void ARoutineWaitsForTimeConditionsAndTasks()
    {
        var loop = new Loop();
        var isOpen = false;
        var task = new TaskCompletionSource();
        var at = "";
        loop.Routines.Start(Steps(), ended: _ => at += " end");

        loop.Tick(0.2);
        Assert.Equal("begin", at);
        loop.Tick(0.1);
        Assert.Equal("begin time", at);
        isOpen = true;
        loop.Tick(0.1);
        Assert.Equal("begin time condition", at);
        // A failed task ends the wait like a finished one; its exception is not thrown into the
        // routine.
        task.SetException(new InvalidOperationException());
        loop.Tick(0.1);
        // The callback given as ended runs in the same tick as the last step.
        Assert.Equal("begin time condition task end", at);

        IEnumerator<Wait?> Steps()
        {
            at = "begin";
            yield return Wait.Seconds(0.3);
            at += " time";
            yield return Wait.Until(() => isOpen);
            at += " condition";
            yield return task.Task;
            at += " task";
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ARoutineEndsWithItsNodeAndRunsItsFinallyBlocks(bool byNode)
    {
        var loop = new Loop();
        var owner = new Node();
        var isClean = false;
        // Start goes up to the first yield at once. It has to, since a finally block of an
        // iterator runs on disposal only if its try was entered.
        var routine = loop.Routines.Start(Steps(), owner);

        if (byNode)
            owner.Destroy();
        else
            routine.Stop();
        loop.Tick(0.1);

        Assert.True(isClean);
        Assert.False(routine.IsRunning);

        IEnumerator<Wait?> Steps()
        {
            try
            {
                yield return null;
                Assert.Fail("It went on.");
            }
            finally
            {
                isClean = true;
            }
        }
    }

    [Fact]
    public void ATweenArrivesExactlyAndIsCancelledWithItsNode()
    {
        var loop = new Loop();
        var owner = new Node();
        var ends = new List<bool>();
        float value = -1, other = -1;
        loop.Tweens.Run(null, 10, 20, 0.3, now => value = now, delay: 0.1, ended: ends.Add);
        loop.Tweens.Run(owner, 0, 1, 1, now => other = now, ended: ends.Add);

        loop.Tick(0.05);
        Assert.Equal(-1, value);
        loop.Tick(0.2);
        // 0.25 seconds have passed, 0.1 of them delay: 0.15 / 0.3 is half the way from 10 to 20.
        Assert.Equal(15, value, 0.001);
        owner.Destroy();
        var last = other;
        loop.Tick(0.2);

        // Compared without tolerance: 0.45 seconds is past the end at 0.4, and the last value must
        // be the target itself.
        Assert.Equal(20, value);
        Assert.Equal(last, other);
        // True for arrived, false for cancelled. The cancelled one comes second though its node
        // was destroyed before the tick, so it is told during that tick.
        Assert.Equal([true, false], ends);
    }
}
