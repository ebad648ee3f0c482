using Norvo.Core.JLogger;

namespace Norvo.Core.Tests.Logging;

[Collection(ProcessWide.Name)]
public sealed class LoggerTests : IDisposable
{
    private readonly CapturedLog log = new();

    public void Dispose() => log.Dispose();

    [Fact]
    public void OnlyWarningsAndErrorsAreWritten()
    {
        Log<LoggerTests>.Info("{0}", 1);
        Log<LoggerTests>.Instance.Info("{0}", 2);
        Log<LoggerTests>.LogLevel(LogLevel.Debug, "{0}", [3]);
        Log<LoggerTests>.Warn("{0} {1}", 4, "four");
        Log<LoggerTests>.ErrorParams(new IOException("full"), "{0}{1}{2}{3}", 1, 2, 3, 4);
        Log<LoggerTests>.Error("");

        Assert.Equal(["Warn: 4 four", "Error: 1234 [full]"], log.Lines);
    }

    [Fact]
    public void AFaultyTemplateIsWrittenAsItStands()
    {
        Log<LoggerTests>.Error("{0} {1}", "lonely");

        Assert.Equal(["Error: {0} {1}"], log.Lines);
    }

    [Fact]
    public void AFailingAppenderAndOneThatLogsDisturbNobody()
    {
        Config.Current = new Config(["|enable|Warn|.*|failing,captured"]);
        Config.UnRegisterAppender("captured");
        Config.RegisterAppender("failing", new FailingAppender());
        Config.RegisterAppender("captured", log);

        Log<LoggerTests>.Error("outer");
        Config.UnRegisterAppender("failing");
        Log<LoggerTests>.Error("after");

        Assert.Equal(["Error: outer", "Error: after"], log.Lines);
    }

    [Fact]
    public void AnAppenderGetsTheStackTracesItAsksFor()
    {
        var tracing = new TracingAppender();
        Config.Current = new Config(["|enable|Warn|.*|tracing"]);
        Config.RegisterAppender("tracing", tracing);

        Log<LoggerTests>.Warn("none");
        Log<LoggerTests>.Error("here");
        Config.UnRegisterAppender("tracing");

        Assert.Null(tracing.StackTraces[0]);
        Assert.Contains(nameof(AnAppenderGetsTheStackTracesItAsksFor), tracing.StackTraces[1]);
    }

    [Fact]
    public void ASecondFactoryIsReportedThroughBoth()
    {
        LoggerFactory.Dispose();
        LoggerFactory.Instance = new LoggerFactoryJLogger();
        Assert.Empty(log.Lines);

        LoggerFactory.Instance = new LoggerFactoryJLogger();

        Assert.Equal(2, log.Lines.Count);
    }

    private sealed class FailingAppender : IAppender
    {
        public void WriteMessage(LogLevel level, string name, string message, Exception? e)
        {
            Log<FailingAppender>.Error("inner");
            throw new IOException();
        }
    }

    private sealed class TracingAppender : AppenderBase
    {
        public List<string?> StackTraces { get; } = [];

        public override bool UsesStackTrace => true;

        public override bool UsesStackTraceForLevel(LogLevel logLevel) => logLevel == LogLevel.Error;

        public override void WriteMessage(
            LogLevel level, string name, string message, Exception? e, string? stackTrace, DateTime timeOccurred) =>
            StackTraces.Add(stackTrace);
    }
}
