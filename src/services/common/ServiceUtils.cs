using Norvo.Core.JsonUtil;
using Norvo.Core.Net;
using Norvo.Core.Tasks;

namespace Norvo.Mvt.Services.Common;

/// <summary>The steps that all services share: from an answer to a result, and from data to a line of the log.
/// </summary>
public static partial class ServiceUtils
{
    private const string Redacted = "[Redacted]";

    /// <summary>Reads the envelope of the answer, whatever its status.</summary>
    /// <exception cref="ParseException">The answer is no JSON.</exception>
    public static NorvoServiceResponse<TData, TError>? ParseVsr<TData, TError>(
        ServiceClientResult<string> result, Func<JsonReader?, TData> parseData,
        Func<JsonReader?, TError> parseErrorData) =>
        NorvoServiceResponse<TData, TError>.Parse(new(result.Response!.Text!), parseData, parseErrorData);

    /// <summary>Disposes the web request as soon as it has succeeded.</summary>
    public static Task<ServiceClientResult<T>> CallbackDisposeRequestOnSuccess<T>(Task<ServiceClientResult<T>> task) =>
        task.CallbackOrForwardErrors(ended =>
        {
            if (ended.Result.PeekSuccessful())
                ended.Result.Request?.Dispose();
            return ended.Result;
        });

    /// <summary>A copy without secrets, fit for the log.</summary>
    public static Dictionary<string, object?>? SanitizedLoggableData(IDictionary<string, object?>? data) =>
        data?.ToDictionary(each => each.Key, each => Sanitize(each.Key, each.Value));

    /// <summary>The body of a request or an answer without secrets; of a body that is no JSON object nothing.</summary>
    public static string SanitizedText(object? body) =>
        (body is string text ? Json.Deserialize(text) : body) is IDictionary<string, object?> data
            ? Json.Serialize(SanitizedLoggableData(data)) ?? Redacted
            : Redacted;

    private static object? Sanitize(string key, object? value) => value switch
    {
        _ when Secrets.IsSecret(key) => Redacted,
        IDictionary<string, object?> data => SanitizedLoggableData(data),
        IList<object?> list => list.Select(each => Sanitize(key, each)).ToList(),
        // Codes that let somebody in are texts, those of errors are numbers.
        string when key.Contains("code", StringComparison.OrdinalIgnoreCase) => Redacted,
        string text => text.StartsWith('{') ? SanitizedText(text) : Secrets.HideInUrl(text),
        _ => value,
    };
}
