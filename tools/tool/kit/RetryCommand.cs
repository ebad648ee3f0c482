/*
 * Drives a RetryHelper with work that returns an error result each time, so that the timeline
 * shows the waits between attempts. The closure counts the attempts, and the last error is printed
 * at the end.
 */
using Norvo.Core.Tasks;
using Norvo.Core.Util;

namespace Tools.Kit;

public static class RetryCommand
{
    public static readonly ToolCommand Command = new(
        "retry", "", "work that always fails, tried four times with growing waits", Run);

    private static int Run(string[] args)
    {
        var attempt = 0;
        var retry = new RetryHelper<Result>(
            () =>
            {
                Timeline.Write($"attempt {++attempt}");
                return Task.FromResult(Result.Error($"error {attempt}"));
            },
            maxRetries: 3, initialDelay: TimeSpan.FromSeconds(1), retryIntervalMultiplier: 2,
            maxRetryDelay: TimeSpan.FromSeconds(3));

        Timeline.Write($"given up with {retry.RunTask().Result.ErrorValue}");
        return 0;
    }
}
