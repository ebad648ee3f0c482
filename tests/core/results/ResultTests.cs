using Norvo.Core.Util;

namespace Norvo.Core.Tests.Results;

[Collection(ProcessWide.Name)]
public sealed class ResultTests : IDisposable
{
    private readonly CapturedLog log = new();

    private enum Fault
    {
        None,
        Offline,
    }

    public void Dispose() => log.Dispose();

    [Fact]
    public void TheBestMessageAtHandDescribesAFailure()
    {
        var inner = new ErrorInfo(null, "inner");
        var exception = new IOException("disk");

        Assert.Equal("", new ErrorInfo(Fault.Offline, "").Message);
        Assert.Equal("Offline", new ErrorInfo(Fault.Offline, null, inner, exception).Message);
        Assert.Equal("inner", new ErrorInfo(null, null, inner, exception).Message);
        Assert.Equal("disk", new ErrorInfo(null, null, null, exception).Message);
    }

    [Fact]
    public void AFailureTellsAllThatIsBehindIt()
    {
        var inner = new ErrorInfo(null, "inner");

        Assert.Equal(
            "Error: Error=Offline, Message=Offline.  Inner Error: \nError=, Message=inner.",
            Result<Fault>.Error(Fault.Offline, innerError: inner).ToString());
        Assert.Equal(
            "Error: Error=Offline, Message=m, Exception Type=System.IO.IOException, Exception Message=disk, "
            + "Stack Trace: ",
            Result.Error(Fault.Offline, "m", inner, new IOException("disk")).ToString());
    }

    [Fact]
    public void AskingForWhatIsNotThereIsLogged()
    {
        var success = Result<string, Fault>.Success("value");
        var failure = Result<string, Fault>.Error(Fault.Offline);

        Assert.Equal(Fault.None, success.ErrorValue);
        Assert.False(success.IsErrorChecked);
        Assert.Null(failure.SuccessValue);
        Assert.Null(failure.GetValueOrDefaultOnError());

        Assert.Equal(
            [
                "Error: Precondition Failed! Statement is not false.",
                "Error: Precondition Failed! Statement is not true.",
            ],
            log.Lines);
    }

    [Fact]
    public void AMappedFailureKeepsItsDescription()
    {
        var failure = Result<string, Fault>.Error(Fault.Offline, "no net");

        Assert.Same(failure.ErrorInfo, failure.Map(text => text.Length).ErrorInfo);
        Assert.Equal("1", failure.MapError(fault => (int)fault).ErrorInfo?.Message);
        Assert.Equal(3, Result<string, Fault>.Success("abc").Map(text => text.Length).SuccessValue);
    }

    [Fact]
    public void EveryFailureIsAnnouncedAndNoListenerCanPreventIt()
    {
        var announced = new List<Result>();
        void Listen(object? sender, ResultEventArgs e)
        {
            announced.Add(e.Result);
            throw new InvalidOperationException("listener");
        }
        Result.AnyError += Listen;
        try
        {
            Result.Success();
            var failure = Result<Fault>.Error(Fault.Offline);

            Assert.Equal([failure], announced);
            Assert.Equal(Fault.Offline, failure.ErrorValue);
            Assert.Single(log.Lines);
        }
        finally
        {
            Result.AnyError -= Listen;
        }
    }
}
