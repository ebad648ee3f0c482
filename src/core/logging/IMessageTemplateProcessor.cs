namespace Norvo.Core.JLogger;

public interface IMessageTemplateProcessor
{
    /// <summary>Fills the template, or throws. The values that it names are replaced by their texts.</summary>
    /// <param name="messageTemplate">Has placeholders such as {0}, {1,8:X4} or {name}.</param>
    /// <param name="substitutions">The values. Placeholders with names take them in their order.</param>
    /// <param name="exception">When there is none, an exception among the values that are not named becomes it.
    /// </param>
    string Process(string messageTemplate, object?[] substitutions, ref Exception? exception);
}
