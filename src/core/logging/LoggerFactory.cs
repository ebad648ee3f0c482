namespace Norvo.Core.JLogger;

/// <summary>Where loggers come from. A new factory does not change loggers that are already in use.</summary>
public static class LoggerFactory
{
    private static LoggerFactoryBase? instance;

    public static LoggerFactoryBase Instance
    {
        get => instance ??= new LoggerFactoryJLogger();
        set
        {
            if (instance is { } old)
            {
                foreach (var factory in (LoggerFactoryBase[])[old, value])
                {
                    factory.ForType(typeof(LoggerFactory))
                        .Error("Attempting to set new LoggerFactory.Instance while one already exists");
                }
            }
            instance = value;
        }
    }

    public static void Dispose()
    {
        instance?.Dispose();
        instance = null;
    }
}
