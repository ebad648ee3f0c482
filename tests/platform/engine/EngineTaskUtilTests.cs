/*
 * Checks how EngineTaskUtil ties coroutines and tasks to the main thread's loop. The tests drive
 * the loop by hand with Tick or RunUntil, so a task that needs another tick stays open until then.
 * However a coroutine ends, by finishing, by an exception or by cancellation, its task must show
 * it.
 */
using System.Threading;
using Engine;
using Norvo.Core.Tasks;

namespace Norvo.Core.Tests.EngineUtil;

public class EngineTaskUtilTests
{
    [Fact]
    public void ATaskEndsAsItsStepsEnd()
    {
        using var application = new Application(null, _ => { }).MakeMain();
        using var log = new CapturedLog();
        using var cancellation = new CancellationTokenSource();
        var cleaned = 0;
        var good = EngineTaskUtil.RunEngineCoroutine(Steps(null));
        var bad = EngineTaskUtil.RunEngineCoroutine(Steps(new IOException("It rains.")));
        var cancelled = EngineTaskUtil.RunEngineCoroutine(Steps(null), cancellation.Token);

        cancellation.Cancel();
        Assert.True(cancelled.IsCanceled);
        // The finally block has run without a tick. That is possible because RunEngineCoroutine
        // takes the first step at once; disposing an iterator that was not yet entered would skip
        // the block.
        Assert.Equal(1, cleaned);
        Assert.False(good.IsCompleted);
        application.Loop.Tick(0);

        Assert.True(good.IsCompletedSuccessfully);
        Assert.Equal("It rains.", bad.Exception!.InnerException!.Message);
        Assert.Equal(3, cleaned);
        Assert.Empty(log.Lines);

        IEnumerator<Wait?> Steps(Exception? error)
        {
            try
            {
                yield return null;
                if (error is not null)
                    throw error;
            }
            finally
            {
                cleaned++;
            }
        }
    }

    [Fact]
    public void ThereIsALimitUntilSomeEnd()
    {
        using var application = new Application(null, _ => { }).MakeMain();
        using var log = new CapturedLog();
        var isOpen = false;
        var tasks = Enumerable.Range(0, 257).Select(_ => EngineTaskUtil.RunEngineCoroutine(Steps())).ToArray();

        // The first 256 coroutines are still waiting, so number 257 is refused, through its task
        // and not by a throw.
        Assert.Equal("Too many Engine coroutines are created.", tasks[^1].Exception!.InnerException!.Message);
        isOpen = true;
        application.Loop.Tick(0);
        Assert.All(tasks[..^1], task => Assert.True(task.IsCompletedSuccessfully));
        // With isOpen set, Steps ends in its first step, so the task is complete on return,
        // provided a place is free again.
        Assert.True(EngineTaskUtil.RunEngineCoroutine(Steps()).IsCompletedSuccessfully);

        IEnumerator<Wait?> Steps()
        {
            if (!isOpen)
                yield return Wait.Until(() => isOpen);
        }
    }

    [Fact]
    public void ABareTaskIsBroughtToTheMainThread()
    {
        using var application = new Application(null, _ => { }).MakeMain();
        var thread = 0;

        var brought = Task.Run(() => 7).OnMainThread();
        var followed = brought.Callback(_ => thread = Environment.CurrentManagedThreadId);
        // Waits for the callback's task, not for brought, so that thread is set before it is
        // compared.
        application.Loop.RunUntil(followed);

        Assert.Equal(7, brought.Result);
        Assert.Equal(Environment.CurrentManagedThreadId, thread);
    }
}
