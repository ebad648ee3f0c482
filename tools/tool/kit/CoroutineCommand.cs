/*
 * Runs nested enumerators on a Coroutines scheduler whose dispatcher is pumped by hand on the
 * calling thread. Run starts each outer routine with Begin and then blocks in Finish, which is
 * what moves the queue forward. The first run only waits; in the second the innermost routine
 * yields an exception, which a handler on the middle one takes.
 */
using System.Collections;
using Norvo.Core.CustomCoroutines;
using Norvo.Core.Util;

namespace Tools.Kit;

public static class CoroutineCommand
{
    public static readonly ToolCommand Command = new(
        "coroutine", "", "three nested routines, then the same with a failure that the middle one catches", Run);

    private static int Run(string[] args)
    {
        var dispatcher = new ManualThreadDispatcher(invokeOnThisThread: true);
        using var coroutines = new Coroutines(dispatcher);

        var good = coroutines.Begin(Routine("outer", Routine("middle", Routine("inner", new Wait(0.2f)))));
        Finish(dispatcher, good);

        var middle = Routine("middle", Routine("inner", new Wait(0.2f), new IOException("The line is dead.")));
        // The result is not used, so the handler belongs to this enumerator object; it is attached
        // before Begin starts the routine.
        middle.TryCatch<IOException>(failure => Timeline.Write($"middle catches: {failure.Message}"));
        Finish(dispatcher, coroutines.Begin(Routine("outer", middle)));
        return 0;
    }

    private static void Finish(ManualThreadDispatcher dispatcher, CustomCoroutine? coroutine)
    {
        // This thread has to pump the queue itself, so it can't simply block until the end. A null
        // coroutine ends the loop at once.
        while (coroutine is { Executed: false })
        {
            dispatcher.ProcessQueue();
            System.Threading.Thread.Sleep(10);
        }
    }

    private static IEnumerator Routine(string name, params object[] waits)
    {
        // The body runs lazily: nothing is written until the scheduler asks for the first item,
        // and "goes on" appears only if it resumes the routine after that item.
        foreach (var wait in waits)
        {
            Timeline.Write($"{name} waits");
            yield return wait;
            Timeline.Write($"{name} goes on");
        }
        Timeline.Write($"{name} finishes");
    }
}
