/*
 * Shows a wait with a time limit on a task that doesn't end by itself. The callback goes through a
 * dispatcher that Run pumps by hand, so waiting and reporting share one loop; the endless task is
 * completed only after that loop.
 */
using System.Threading;
using Norvo.Core.Tasks;
using Norvo.Core.Util;

namespace Tools.Kit;

public static class TimeoutCommand
{
    public static readonly ToolCommand Command = new(
        "timeout", "", "a task that does not end, given up after 2 seconds", Run);

    private static int Run(string[] args)
    {
        using var dispatcher = new ManualThreadDispatcher(invokeOnThisThread: false);
        var endless = new TaskCompletionSource();
        Timeline.Write($"thread {Environment.CurrentManagedThreadId} waits and pumps the dispatcher");
        var waiting = endless.Task.CallbackWithTimeout(
            (_, timedOut) => Timeline.Write(
                $"{(timedOut ? "given up" : "ended")} on thread {Environment.CurrentManagedThreadId}"),
            TimeSpan.FromSeconds(2), dispatcher);

        // Blocking on the waiting task here would keep this thread from calling ProcessQueue, and
        // a callback queued in the dispatcher could not run.
        while (!waiting.IsCompleted)
        {
            Thread.Sleep(1);
            dispatcher.ProcessQueue();
        }
        Timeline.Write("the task ends after all, and nobody minds");
        endless.SetResult();
        return 0;
    }
}
