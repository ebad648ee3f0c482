namespace Norvo.Core.JLogger;

/// <summary>Hands entries to the appenders that the configuration names for this logger. Logging never fails its
/// caller.</summary>
public sealed class Logger : LoggerBase
{
    /// <summary>What an appender logs in turn, or the text of a value, is dropped.</summary>
    [ThreadStatic]
    private static bool reentrancyGuard;

    private readonly string name;
    private readonly IMessageTemplateProcessor messageTemplateProcessor;

    /// <summary>One for each level.</summary>
    private Route[] routes = [];

    public Logger(string logName, IMessageTemplateProcessor messageTemplateProcessor)
    {
        name = logName;
        this.messageTemplateProcessor = messageTemplateProcessor;
        Config.OnConfigChanged += ConfigureAppenders;
        ConfigureAppenders();
    }

    /// <summary>Has all appenders write out what they hold back.</summary>
    public static void ProcessLoggedMessages()
    {
        var appenders = new List<IAppender>();
        Config.CompileAppenders(appenders);
        foreach (var appender in appenders.OfType<AppenderBase>())
            appender.ProcessLoggedMessages();
    }

    public override bool IsEnabled(LogLevel logLevel) =>
        (uint)logLevel < (uint)routes.Length && routes[(int)logLevel].Appenders != 0;

    public override void Log(LogLevel level, Exception? e, string? message, object?[] substitutions)
    {
        // Lower levels are never written, whatever the rules say.
        if (reentrancyGuard || level is not (LogLevel.Warn or LogLevel.Error) || !IsEnabled(level)
            || string.IsNullOrEmpty(message))
        {
            return;
        }

        reentrancyGuard = true;
        try
        {
            var text = Fill(message, substitutions, ref e);
            var route = routes[(int)level];
            var stackTrace = route.UsesStackTrace ? Environment.StackTrace : null;
            var now = DateTime.UtcNow;
            foreach (var appender in AppendersIn(route.Appenders))
                Write(appender, level, text, e, stackTrace, now);
        }
        finally
        {
            reentrancyGuard = false;
        }
    }

    protected override void Dispose(bool disposing) => Config.OnConfigChanged -= ConfigureAppenders;

    private static IEnumerable<IAppender> AppendersIn(uint mask)
    {
        for (var slot = 0; slot < Config.MaxAppenders; slot++)
        {
            if ((mask & 1u << slot) != 0 && Config.GetAppender(slot) is { } appender)
                yield return appender;
        }
    }

    private void ConfigureAppenders()
    {
        // Under the lock, so that of two changes at once the later one has the last word.
        lock (Config.LockObj)
        {
            routes = Array.ConvertAll(Enum.GetValues<LogLevel>(), level =>
            {
                var appenders = Config.Current.GetAppenders(name, level);
                var usesStackTrace = AppendersIn(appenders).OfType<AppenderBase>()
                    .Any(each => each.UsesStackTrace && each.UsesStackTraceForLevel(level));
                return new Route(appenders, usesStackTrace);
            });
        }
    }

    private string Fill(string message, object?[] substitutions, ref Exception? e)
    {
        try
        {
            return messageTemplateProcessor.Process(message, substitutions, ref e);
        }
        catch (Exception)
        {
            return message;
        }
    }

    private void Write(
        IAppender appender, LogLevel level, string text, Exception? e, string? stackTrace, DateTime timeOccurred)
    {
        try
        {
            if (appender is AppenderBase appenderBase)
                appenderBase.WriteMessage(level, name, text, e, stackTrace, timeOccurred);
            else
                appender.WriteMessage(level, name, text, e);
        }
        catch (Exception)
        {
            // The other appenders still get the entry.
        }
    }

    /// <param name="Appenders">A bit for each.</param>
    /// <param name="UsesStackTrace">Whether one of them asks for it.</param>
    private readonly record struct Route(uint Appenders, bool UsesStackTrace);
}
