namespace Norvo.Core.JLogger;

public sealed class LoggerFactoryJLogger : LoggerFactoryBase
{
    public override LoggerBase ForName(string name) => new Logger(name);
}
