namespace Norvo.Core.JLogger;

/// <summary>Makes a new logger on every call: callers keep theirs.</summary>
public sealed class LoggerFactoryJLogger(IMessageTemplateProcessor? messageTemplateProcessor = null)
    : LoggerFactoryBase
{
    private readonly IMessageTemplateProcessor messageTemplateProcessor =
        messageTemplateProcessor ?? MessageTemplateProcessor.Default;

    public override LoggerBase ForName(string name) => new Logger(name, messageTemplateProcessor);
}
