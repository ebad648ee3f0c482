using Norvo.Core.ErrorHandling;
using Norvo.Core.JsonUtil;

namespace Norvo.Core.EngineUtil;

/// <summary>The answer of a plug-in. Each view is null when the answer is of another kind.</summary>
public sealed class PluginCallbackResult
{
    private readonly object? data;
    private readonly object? error;

    /// <param name="data">A JSON value, as <see cref="Json"/> reads it.</param>
    /// <param name="error">Likewise; null means success.</param>
    public PluginCallbackResult(string? callbackId, object? data, object? error)
    {
        if (Preconditions.NotNullOrEmpty(callbackId))
            (CallbackId, this.data, this.error) = (callbackId, data, error);
    }

    public string? CallbackId { get; }

    public string? DataAsString => data as string;
    public IDictionary<string, object?>? DataAsDictionary => data as IDictionary<string, object?>;
    public IList<object?>? DataAsList => data as IList<object?>;

    public bool HasError => error is not null;
    public string? ErrorAsString => error as string;
    public IDictionary<string, object?>? ErrorAsDictionary => error as IDictionary<string, object?>;
    public IList<object?>? ErrorAsList => error as IList<object?>;

    /// <summary>The answer as a plug-in writes it, but only with what is text. Null without data.</summary>
    public string? AsJsonString => !Preconditions.NotNull(data) ? null : Json.Serialize(new Dictionary<string, object?>
    {
        ["callbackId"] = CallbackId,
        ["data"] = DataAsString,
        ["error"] = ErrorAsString,
    });

    public override string? ToString() => AsJsonString;
}
