namespace Norvo.Core.JsonUtil;

/// <summary>A text is not the JSON that the caller expects.</summary>
public sealed class ParseException(string message, TextLocation location, string lastToken) : Exception(message)
{
    public TextLocation Location { get; } = location;
    public string LastToken { get; } = lastToken;
}
