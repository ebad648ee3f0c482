using System.Threading;
using Norvo.Core.Tasks;
using Norvo.Core.Util;

namespace Norvo.Core.Tests.Tasks;

public class RetryHelperTests
{
    private readonly RecordingLogger log = new();
    private readonly List<double> waits = [];
    private int attempts;

    [Fact]
    public async Task WaitsGrowUpToTheirLimitAndTheLastErrorIsTheOutcome()
    {
        var outcome = await Retry(() => Task.FromResult(Result.Error(attempts))).RunTask();

        Assert.Equal(4, outcome.ErrorValue);
        Assert.Equal([1, 2, 3], waits);
        Assert.Equal(3, log.Entries.Count);
        Assert.EndsWith("Failed, will retry in 3 seconds.  Error: Error=3, Message=3.", log.Entries[2]);
    }

    [Fact]
    public async Task AnAttemptThatThrowsCountsAndASuccessEndsTheSeries()
    {
        var outcome = await Retry(
            () => attempts < 3 ? throw new InvalidOperationException("no") : Task.FromResult(Result.Success()))
            .RunTask();

        Assert.True(outcome.IsSuccessful);
        Assert.Equal([1, 2], waits);
        Assert.Contains("Faulted, will retry in 1 seconds.", log.Entries[0]);
    }

    [Fact]
    public void ACanceledAttemptIsNotRepeated()
    {
        var canceled = new CancellationToken(canceled: true);

        Assert.True(Retry(() => Task.FromCanceled<Result>(canceled)).RunTask().IsCanceled);
        Assert.Equal(1, attempts);
    }

    [Fact]
    public void AWaitCanBeCutShortAndAStopLetsOneMoreAttemptRun()
    {
        var retry = Retry(() => Task.FromResult(Result.Error(1)), (_, cancellation, _) =>
        {
            var endless = new TaskCompletionSource();
            cancellation.Register(endless.SetCanceled);
            return endless.Task;
        });
        retry.ForceRetryNow();
        var outcome = retry.RunTask();
        Assert.Equal(1, attempts);

        retry.ForceRetryNow();
        Assert.Equal(2, attempts);
        retry.Stop();
        Assert.False(outcome.IsCompleted);
        retry.ForceRetryNow();

        Assert.Equal(3, attempts);
        Assert.True(outcome.IsCompletedSuccessfully);
    }

    [Fact]
    public void AWaitThatCannotBeginEndsTheSeriesWithItsError()
    {
        var outcome = Retry(
            () => Task.FromResult(Result.Error(1)), (_, _, _) => throw new InvalidOperationException("no")).RunTask();

        Assert.Equal("no", outcome.Exception!.InnerException!.Message);
    }

    private RetryHelper<Result> Retry(
        Func<Task<Result>> attempt, Func<TimeSpan, CancellationToken, ThreadDispatcherBase?, Task>? delayer = null) =>
        new(
            () =>
            {
                attempts++;
                return attempt();
            },
            maxRetries: 3, initialDelay: TimeSpan.FromSeconds(1), retryIntervalMultiplier: 2,
            maxRetryDelay: TimeSpan.FromSeconds(3), log, threadDispatcher: null,
            delayer ?? ((delay, _, _) =>
            {
                waits.Add(delay.TotalSeconds);
                return Task.CompletedTask;
            }));
}
