using Norvo.Core.JLogger;

namespace Norvo.Core.Tests.Logging;

[Collection(ProcessWide.Name)]
public sealed class ConfigTests : IDisposable
{
    private readonly ConsoleAppender appender = new();

    public ConfigTests() => Config.ClearAppenders();

    public void Dispose()
    {
        Config.ClearAppenders();
        Config.PlayerId = null;
        Config.Current = null;
    }

    [Fact]
    public void WithoutRulesTheConsoleGetsInfoAndAbove()
    {
        Config.Current = null;

        Assert.Equal(1u, Config.Current.GetAppenders("Any.Name", LogLevel.Warn));
        Assert.Equal(0u, Config.Current.GetAppenders("Any.Name", LogLevel.Debug));
    }

    [Fact]
    public void LaterRulesOverrideEarlierOnes()
    {
        Register("console", "remote");
        var config = new Config(["|ENABLE|info|.*|Console , REMOTE", ";disable;Warn;^Tasks;remote", "|", "|x|y|z"]);

        Assert.Equal(0b01u, config.GetAppenders("Tasks.Retry", LogLevel.Warn));
        Assert.Equal(0b11u, config.GetAppenders("Tasks.Retry", LogLevel.Error));
        Assert.Equal(0b11u, config.GetAppenders("My.Tasks", LogLevel.Warn));
        Assert.Equal(0b00u, config.GetAppenders("My.Tasks", LogLevel.Debug));
    }

    [Fact]
    public void ARuleForPlayersWaitsForThem()
    {
        Register("console");
        var config = new Config(["|enable|Warn|.*|console|anna, ben"]);
        uint MaskFor(string? player)
        {
            Config.PlayerId = player;
            return config.GetAppenders("Name", LogLevel.Error);
        }

        Assert.Equal([0u, 1u, 0u], new[] { null, "ben", "carl" }.Select(MaskFor));
    }

    [Fact]
    public void AppendersMoveUpWhenOneLeaves()
    {
        Register("a", "b", "c");
        var replacement = new ConsoleAppender();

        Assert.True(Config.UnRegisterAppender(" B"));
        Assert.True(Config.RegisterAppender("C ", replacement));

        Assert.Same(appender, Config.GetAppender(0));
        Assert.Same(replacement, Config.GetAppender(1));
        Assert.Null(Config.GetAppender(2));
    }

    [Fact]
    public void ThereIsRoomForThirtyOneAppenders()
    {
        Register([.. Enumerable.Range(0, Config.MaxAppenders).Select(each => $"{each}")]);

        Assert.False(Config.RegisterAppender("one more", appender));
    }

    [Theory]
    [InlineData("|enable|Loud|.*|console")]
    [InlineData("|enable|3|.*|console")]
    [InlineData("|enable|Warn,Error|.*|console")]
    [InlineData("|enable|Warn|(|console")]
    public void AFaultyLineIsAnswered(string line)
    {
        var result = Config.Load(["|enable|Warn|.*|console", line]);

        Assert.False(result.IsSuccessful);
        Assert.Equal(JLoggerLoadError.InvalidFormat, result.Error);
    }

    [Fact]
    public void AFaultyRuleInSafeModeDoesNothing()
    {
        Register("console");
        var rule = new Config.LogConfig(true, LogLevel.Trace, "(", ["console"], null, safeMode: true);

        Assert.Equal(0u, new Config([rule]).GetAppenders("Name", LogLevel.Error));
    }

    [Fact]
    public void AnAbsentFileIsAnswered() =>
        Assert.Equal(JLoggerLoadError.NotFound, Config.LoadFromFile("no/such/file").Error);

    [Fact]
    public void APatternThatNeverEndsDoesNotMatch()
    {
        Register("console");
        var config = new Config(["|enable|Warn|^(a+)+$|console"]);

        Assert.Equal(0u, config.GetAppenders(new string('a', 60) + "!", LogLevel.Error));
    }

    private void Register(params string[] names)
    {
        foreach (var name in names)
            Assert.True(Config.RegisterAppender(name, appender));
    }
}
