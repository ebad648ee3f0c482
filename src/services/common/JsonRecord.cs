using Norvo.Core.JsonUtil;

namespace Norvo.Mvt.Services.Common;

/// <summary>A record that the services send, and that the device may store, as a JSON object.</summary>
public abstract record JsonRecord<T>
    where T : JsonRecord<T>, new()
{
    /// <summary>Null for an empty text, and for a JSON null.</summary>
    /// <exception cref="ParseException">It is something else.</exception>
    public static T? Parse(string? text) => string.IsNullOrEmpty(text) ? null : Parse(new JsonReader(text));

    /// <inheritdoc cref="Parse(string)"/>
    public static T? Parse(JsonReader? reader) =>
        JsonMembers.Read(reader) is { } members ? new T().Exchange(members) : null;

    /// <summary>With everything in it, secrets too: for storing and sending.</summary>
    public JsonFragment ToJson() => JsonMembers.Write(members => Exchange(members));

    /// <summary>For the log: without secrets.</summary>
    public sealed override string ToString() => $"{typeof(T).Name} {ServiceUtils.SanitizedText(ToJson().ToString())}";

    /// <summary>This record with the values that the members give back, named in the order in which they are written.
    /// </summary>
    protected abstract T Exchange(JsonMembers json);
}
