/*
 * Checks how EngineConsoleAppender turns log messages into console entries: when they appear, how
 * long ones are cut and how an exception is shown. Each test instance listens to the static
 * EngineConsole.Written event and collects the entries in written, so Dispose must unsubscribe or
 * later entries would still reach a finished test.
 */
using Engine;
using Norvo.Core.JLogger;

namespace Norvo.Core.Tests.EngineUtil;

public sealed class EngineConsoleAppenderTests : IDisposable
{
    private static readonly DateTime Noon = new(2026, 5, 4, 12, 0, 0, DateTimeKind.Utc);

    private readonly List<ConsoleEntry> written = [];

    public EngineConsoleAppenderTests() => EngineConsole.Written += written.Add;

    public void Dispose()
    {
        EngineConsole.Written -= written.Add;
        _ = new EngineConsoleAppender();
    }

    [Fact]
    public void LinesOfOtherThreadsWaitForTheTickWhereverTheAppenderWasMade()
    {
        EngineConsoleAppender? appender = null;
        Write("without a loop");
        using (var application = new Application(null, _ => { }).MakeMain())
        {
            Write("from a worker");
            // The worker's message is queued, not written. The main thread's message then
            // overtakes it, and the tick writes it.
            Assert.Single(written);
            appender!.WriteMessage(LogLevel.Warn, "Oven", "from the main thread", null);
            application.Loop.Tick(0);
            Write("last words");
        }
        // The application is gone by now, so what was queued after the last tick needs this
        // explicit call to be written.
        appender.ProcessLoggedMessages();

        Assert.Equal(
            ["without a loop", "from the main thread", "from a worker", "last words"],
            written.Select(each => each.Text.Split(": ")[1]));

        void Write(string text)
        {
            var worker = new System.Threading.Thread(() =>
                (appender ??= new()).WriteMessage(LogLevel.Warn, "Oven", text, null));
            worker.Start();
            worker.Join();
        }
    }

    [Theory]
    [InlineData(JLoggerDispatcherScript.LogSplittingStrategy.None, "P0123456789\nabc")]
    [InlineData(JLoggerDispatcherScript.LogSplittingStrategy.Newline, "P01234|56789|Pabc")]
    [InlineData(JLoggerDispatcherScript.LogSplittingStrategy.FixedSize, "P01234|P56789|P\nabc")]
    public void LongMessagesAreWrittenInPieces(JLoggerDispatcherScript.LogSplittingStrategy strategy, string expected)
    {
        var prefix = $"{Noon.ToLocalTime():yyyy-MM-dd HH:mm:ss.fffffffzzz} [Oven] ERROR: ";
        // Five characters of the message fit beside the prefix. With FixedSize its 14 characters
        // become pieces of 5, 5 and 4, the line break counting as one. With Newline the break is
        // dropped, and 56789, which continues its line, gets no prefix.
        var appender = new EngineConsoleAppender(prefix.Length + 5, strategy);

        appender.WriteMessage(LogLevel.Error, "Oven", "0123456789\nabc", null, null, Noon);

        Assert.All(written, each => Assert.Equal(ConsoleEntryKind.Error, each.Kind));
        Assert.Equal(expected, string.Join('|', written.Select(each => each.Text.Replace(prefix, "P"))));
    }

    [Fact]
    public void AnExceptionIsAnEntryOfItsOwn()
    {
        new EngineConsoleAppender().WriteMessage(LogLevel.Error, "Oven", "It is hot.", new IOException("Smoke."));

        Assert.EndsWith("[Oven] ERROR: It is hot. - with exception IOException:", written[0].Text);
        Assert.Equal((ConsoleEntryKind.Exception, "IOException: Smoke."), (written[1].Kind, written[1].Text));
    }
}
