using System.Threading;
using Norvo.Core.Tasks;
using Norvo.Core.Util;

namespace Norvo.Core.Tests.Tasks;

public class TaskContinuationTests
{
    private static readonly InvalidOperationException Fault = new("no");

    private readonly RecordingLogger log = new();

    public enum Ending
    {
        Success,
        Failure,
        Fault,
        Cancellation,
    }

    [Theory]
    [InlineData("Callback", Ending.Success, "ran", "5")]
    [InlineData("Callback", Ending.Fault, "ran", "5")]
    [InlineData("Callback", Ending.Cancellation, "ran", "5")]
    [InlineData("CallbackOrForwardErrors", Ending.Failure, "ran", "5")]
    [InlineData("CallbackOrForwardErrors", Ending.Fault, "", "no")]
    [InlineData("CallbackOrForwardErrors", Ending.Cancellation, "", "canceled")]
    [InlineData("CallbackOrLogErrors", Ending.Success, "ran", "5")]
    [InlineData("CallbackOrLogErrors", Ending.Fault, "", "no", "Error: Task 'Load' has faulted. [no]")]
    [InlineData("CallbackOrLogErrors", Ending.Cancellation, "", "canceled", "Warn: Task 'Load' has been canceled.")]
    [InlineData("CallbackOrLogIfUnsuccessful", Ending.Success, "ran", "True")]
    [InlineData(
        "CallbackOrLogIfUnsuccessful", Ending.Failure, "", "False",
        "Error: Task 'Load' has completed, but with unsuccessful result. Error=7, Message=gone.")]
    [InlineData("CallbackOrLogIfUnsuccessful", Ending.Fault, "", "no", "Error: Task 'Load' has faulted. [no]")]
    public void EachFamilyKeepsItsPolicyInAllShapes(
        string family, Ending ending, string ran, string outcome, params string[] logged)
    {
        foreach (var endsLater in new[] { false, true })
        {
            var source = new TaskCompletionSource<Result>();
            var callbacks = new List<string>();
            if (!endsLater)
                End(source, ending);
            var returned = Attach(family, source.Task, () => callbacks.Add("ran"));
            if (endsLater)
                End(source, ending);

            Assert.All(returned, task => Assert.Equal(outcome, Describe(task)));
            Assert.Equal(Enumerable.Repeat(ran, ran == "" ? 0 : returned.Count), callbacks);
        }
        Assert.Equal(logged, log.Entries.Distinct());
    }

    [Fact]
    public void WhatACallbackThrowsEndsTheReturnedTask()
    {
        var done = Task.FromResult(Result.Success());

        Assert.Equal("no", Describe(done.Callback(int (_) => throw Fault)));
        Assert.Equal("no", Describe(done.CallbackOrForwardErrors(int (_) => throw Fault)));
        Assert.Equal("no", Describe(done.CallbackOrLogIfUnsuccessful(log, "Load", _ => throw Fault)));
        Assert.Empty(log.Entries);
        Assert.Equal("no", Describe(done.CallbackOrLogErrors(log, "Load", int (_) => throw Fault)));
        Assert.Equal(["Error: Callback for task 'Load' has faulted. [no]"], log.Entries);
    }

    [Fact]
    public void AFaultStaysTheSameThroughAChain()
    {
        var source = new TaskCompletionSource();
        var last = source.Task.CallbackOrForwardErrors(_ => Task.CompletedTask)
            .CallbackOrForwardErrors(_ => Task.FromResult(1))
            .LogIfAnyErrors(log, "Load");

        source.SetException([Fault, new InvalidOperationException("second")]);

        Assert.Equal([Fault], last.Exception!.InnerExceptions);
    }

    [Fact]
    public void TheFirstOutcomeToReachATargetStays()
    {
        var source = new TaskCompletionSource<int>();
        var target = new TaskCompletionSource<int>();
        var returned = source.Task.CallbackOrForwardErrors(target, ended => ended.Result + 1);
        target.SetResult(10);

        source.SetResult(1);

        Assert.Same(target.Task, returned);
        Assert.Equal("10", Describe(returned));
    }

    [Fact]
    public async Task AFailedResultIsPassedOnAndCountsAsLookedAt()
    {
        var failed = Result.Error(7);

        Assert.Same(failed, await Task.FromResult(failed).LogIfAnyErrors(log, "Load"));

        Assert.True(failed.IsErrorChecked);
        Assert.Empty(log.Entries);
    }

    [Fact]
    public async Task OutcomesAreCopiedWithTheValueThatFits()
    {
        static string? Copy<T>(Task ended)
        {
            var target = new TaskCompletionSource<T>();
            target.MarshalResults(ended);
            return Describe(target.Task);
        }
        var withoutValue = NoValue();
        await withoutValue;

        Assert.Equal("5", Copy<int>(Task.FromResult(5)));
        Assert.Equal("0", Copy<int>(Task.FromResult("text")));
        Assert.Equal("False", Copy<bool>(withoutValue));
        Assert.Equal("", Copy<object>(withoutValue));
        Assert.Equal("text", Copy<object>(Task.FromResult("text")));
        Assert.Equal("Success", Copy<Result>(Task.FromResult(Result<int>.Success())));
        Assert.Throws<InvalidOperationException>(() => Copy<int>(new TaskCompletionSource<int>().Task));

        static async Task NoValue() => await Task.Yield();
    }

    private static void End(TaskCompletionSource<Result> source, Ending ending)
    {
        switch (ending)
        {
            case Ending.Success:
                source.SetResult(Result.Success());
                break;
            case Ending.Failure:
                source.SetResult(Result.Error(7, "gone"));
                break;
            case Ending.Fault:
                source.SetException(Fault);
                break;
            default:
                source.SetCanceled(TestContext.Current.CancellationToken);
                break;
        }
    }

    /// <summary>The value, the exception's message or "canceled" of a task that must have ended.</summary>
    private static string? Describe(Task ended)
    {
        Assert.True(ended.IsCompleted);
        return ended.IsCanceled ? "canceled"
            : ended.IsFaulted ? ended.Exception.InnerException!.Message
            : ended.GetType().GetProperty("Result")!.GetValue(ended)?.ToString() ?? "";
    }

    private List<Task> Attach(string family, Task<Result> task, Action callback)
    {
        int Five()
        {
            callback();
            return 5;
        }
        Task FiveLater() => Task.FromResult(Five());
        Task untyped = task;
        var number = new TaskCompletionSource<int>();
        return family switch
        {
            "Callback" =>
            [
                untyped.Callback(_ => Five()),
                task.Callback(_ => Five()),
                task.Callback(_ => Task.FromResult(Five())),
            ],
            "CallbackOrForwardErrors" =>
            [
                untyped.CallbackOrForwardErrors(_ => Five()),
                task.CallbackOrForwardErrors(number, _ => Task.FromResult(Five())),
            ],
            "CallbackOrLogErrors" =>
            [
                untyped.CallbackOrLogErrors(log, "Load", _ => Task.FromResult(Five())),
                task.CallbackOrLogErrors(log, "Load", number, _ => Five()),
            ],
            _ =>
            [
                task.CallbackOrLogIfUnsuccessful(log, "Load", _ => callback()),
                task.CallbackOrLogIfUnsuccessful(log, "Load", _ => FiveLater()),
                task.CallbackOrLogIfUnsuccessful(log, "Load", new TaskCompletionSource<bool>(), _ => FiveLater()),
            ],
        };
    }
}
