namespace Norvo.Core.JsonUtil;

/// <summary>A record as an argument of a log call: its text is made only when the line is written.</summary>
public readonly struct JsonToStringWrapper(IDictionary<string, object?> json)
{
    public override string? ToString() => Json.SerializeHumanReadable(json);
}
