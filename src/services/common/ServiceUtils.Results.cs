using System.Diagnostics.CodeAnalysis;
using Norvo.Core.JLogger;
using Norvo.Core.JsonUtil;
using Norvo.Core.Net;
using Norvo.Core.Tasks;
using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Common;

/// <summary>Gives the log lines of <see cref="ServiceUtils"/> a logger.</summary>
public sealed class ServiceUtilsLog;

// From the outcome of a request to that of a service. An error table has parts of what the gateway says, and the first
// that occurs there counts.
public static partial class ServiceUtils
{
    /// <summary>What stands between category and message, and alone when there are neither.</summary>
    private const string NoHeaders = "|";

    /// <param name="errorResult">Also learns whether another try may help.</param>
    public static TOut ExtractResponse<TIn, TOut>(
        ServiceClientResult<TIn> content, Func<TIn, TOut> successResult, Func<ErrorInfo, bool, TOut> errorResult)
    {
        if (!content.IsSuccessful)
            return errorResult(content.ErrorInfo, content.IsRetryable);
        try
        {
            return successResult(content.ResponseValue!);
        }
        catch (Exception e)
        {
            return errorResult(new(null, "Unexpected response.", exception: e), false);
        }
    }

    public static TOut ExtractResponse<TIn, TOut>(
        ServiceClientResult<TIn> content, Func<TIn, TOut> successResult, Func<ErrorInfo, TOut> errorResult) =>
        ExtractResponse(content, successResult, (error, _) => errorResult(error));

    /// <summary>Says in the log what it makes of a failure.</summary>
    public static TOut ExtractResponse<TIn, TOut, TError>(
        ServiceClientResult<TIn> content, IReadOnlyDictionary<string, TError> errors, TError unknownError,
        TError internalError, Func<TIn, TOut> successResult, Func<ErrorInfo<TError>, TOut> errorResult)
    {
        if (content.IsSuccessful)
        {
            try
            {
                return successResult(content.ResponseValue!);
            }
            catch (Exception e)
            {
                Log<ServiceUtilsLog>.Error(e, "Could not create successResult object.  Result: {0}", content);
                return errorResult(new(unknownError, "Unexpected response.", exception: e));
            }
        }

        var reason = content.ErrorInfo;
        if (content.Response is not { } response)
        {
            if (reason.Error.ErrorType != TransportError.Timeout)
                Log<ServiceUtilsLog>.Error("Null response.  Result: {0}", content);
            return errorResult(new(internalError, "No response.", reason));
        }
        var haystack = HeadersOf(response);
        var message = response.GetHeader(PbrErrorUtils.MessageHeader);
        if (TryFind(errors, haystack, out var error))
        {
            Log<ServiceUtilsLog>.Error("error {0} contains error.  Result: {1}", haystack, content);
            return errorResult(new(error, message));
        }
        if (IsNetworkConnectionProblemOrInternetIsUnreachable(reason))
            return errorResult(new(internalError, reason.Message, reason));
        if (haystack != NoHeaders)
        {
            Log<ServiceUtilsLog>.Error(
                "Service reported some kind of error, but we don't know what it is.  Reporting as unknown error.  "
                + "Result: {0}", content);
            return errorResult(new(unknownError, message));
        }
        Log<ServiceUtilsLog>.Error(
            "Some other transport error occurred.  Forwarding along original error.  Result: {0}", content);
        return errorResult(new(internalError, reason.Message, reason));
    }

    public static Task<Result<TOut, TError>> ExtractResponse<TIn, TOut, TError>(
        Task<ServiceClientResult<TIn>> task, IReadOnlyDictionary<string, TError> errors, TError unknownError,
        TError internalError, Func<TIn, TOut> successResult) => Conclude(
        task, internalError, nameof(ExtractResponse), result => result.IsSuccessful
            ? Read(result, unknownError, successResult)
            : Result<TOut, TError>.Error(Explain(result, errors, unknownError, internalError)));

    public static Task<Result<TOut, TError>> ExtractResponse<TIn, TOut, TError>(
        Task<ServiceClientResult<TIn>> task, TError unknownError, TError internalError,
        Func<TIn, TOut> successResult) => Conclude(
        task, internalError, nameof(ExtractResponse), result => result.IsSuccessful
            ? Read(result, unknownError, successResult)
            : Result<TOut, TError>.Error(
                internalError, "ExtractResponse antecedent was not successful.", result.ErrorInfo));

    /// <summary>An answer in which the gateway names an error is none.</summary>
    public static async Task<Result<TError>> CheckIfResponseSuccessful<TIn, TError>(
        Task<ServiceClientResult<TIn>> task, IReadOnlyDictionary<string, TError> errors, TError unknownError,
        TError internalError) => await Conclude(
        task, internalError, nameof(CheckIfResponseSuccessful),
        result => result.IsSuccessful && (result.Response is null || HeadersOf(result.Response) == NoHeaders)
            ? Result<Unit, TError>.Success(default)
            : Result<Unit, TError>.Error(Explain(result, errors, unknownError, internalError)));

    /// <summary>Goes by the status in the answer.</summary>
    public static async Task<Result<TError>> CheckIfResponseSuccessful<TError>(
        Task<ServiceClientResult<Dictionary<string, object?>>> task, TError unknownError, TError internalError)
        where TError : struct, Enum => await Conclude(
        task, internalError, nameof(CheckIfResponseSuccessful), result =>
    {
        if (!result.IsSuccessful)
            return Result<Unit, TError>.Error(internalError, innerError: result.ErrorInfo);
        var data = result.ResponseValue!;
        try
        {
            return (data.GetNullableInt("status", null) ?? data.GetNullableInt("status_code", null)) switch
            {
                null => Result<Unit, TError>.Error(
                    internalError, "Unable to parse status/status_code from response data."),
                0 => Result<Unit, TError>.Success(default),
                _ => Result<Unit, TError>.Error(GetErrorInfo(data, unknownError)),
            };
        }
        catch (Exception e)
        {
            return Result<Unit, TError>.Error(internalError, "Unable to parse error info", exception: e);
        }
    });

    /// <summary>Reads the error that stands in an answer. Services send its number with either sign.</summary>
    public static ErrorInfo<TError> GetErrorInfo<TError>(Dictionary<string, object?> dict, TError unknownError)
        where TError : struct, Enum
    {
        var data = dict.GetDictionary("error", null) ?? dict.GetDictionary("error_data", null)
            ?? throw new ArgumentException(
                "The given dictionary does not have valid values for neither key \"error\" nor \"error_data\"");
        var code = -Math.Abs(data.GetLongOrThrow("code"));
        var message = data.GetStringOrThrow("message");
        if (Enum.ToObject(typeof(TError), code) is TError known && Enum.IsDefined(known))
            return new(known, message);
        Log<ServiceUtilsLog>.Warn(
            "Received error with unknown code: {0}. Defaulting to GraphServiceError.Unknown.", code);
        return new(unknownError, FormattableString.Invariant($"[Unknown Error Code: {code}] {message}"));
    }

    /// <summary>Nobody need look at how the task ends.</summary>
    public static void IgnoreErrors<T>(Task<T> task)
        where T : Result => task.CallbackOrForwardErrors(ended => ended.Result.PreventUncheckedError());

    public static IReadOnlyList<T>? ParseReadOnlyCollection<T>(JsonReader reader, Func<JsonReader, T> parser) =>
        JsonReaderUtils.ParseList(reader, parser)?.AsReadOnly();

    public static IReadOnlyDictionary<string, T>? ParseReadOnlyDictionary<T>(
        JsonReader reader, Func<JsonReader, T> parser) => JsonReaderUtils.ParseDictionary(reader, parser)?.AsReadOnly();

    private static Task<Result<TOut, TError>> Conclude<TIn, TOut, TError>(
        Task<ServiceClientResult<TIn>> task, TError internalError, string operation,
        Func<ServiceClientResult<TIn>, Result<TOut, TError>> conclude) => task.Callback(ended =>
            ended.IsCanceled
                ? Result<TOut, TError>.Error(internalError, $"{operation} antecedent was canceled.")
            : ended.IsFaulted
                ? Result<TOut, TError>.Error(
                    internalError, $"{operation} antecedent was faulted.", exception: ended.Exception)
            : conclude(ended.Result));

    private static Result<TOut, TError> Read<TIn, TOut, TError>(
        ServiceClientResult<TIn> result, TError unknownError, Func<TIn, TOut> successResult)
    {
        try
        {
            return Result<TOut, TError>.Success(successResult(result.ResponseValue!));
        }
        catch (Exception e)
        {
            return Result<TOut, TError>.Error(
                unknownError, "An exception occurred while parsing the response.", exception: e);
        }
    }

    private static ErrorInfo<TError> Explain<TIn, TError>(
        ServiceClientResult<TIn> result, IReadOnlyDictionary<string, TError> errors, TError unknownError,
        TError internalError)
    {
        if (result.Response is not { } response)
            return new(internalError, "No response.", result.ErrorInfo);
        var haystack = HeadersOf(response);
        return TryFind(errors, haystack, out var error) ? new(error, response.GetHeader(PbrErrorUtils.MessageHeader))
            : haystack == NoHeaders
                ? new(internalError, "Error occurred, but no error headers were provided.", result.ErrorInfo)
            : new(unknownError, $"Error unrecognized: {haystack}", result.ErrorInfo);
    }

    private static string HeadersOf(IWebResponse response) =>
        response.GetHeader(PbrErrorUtils.CategoryHeader) + NoHeaders + response.GetHeader(PbrErrorUtils.MessageHeader);

    private static bool TryFind<TError>(
        IReadOnlyDictionary<string, TError> errors, string haystack, [MaybeNullWhen(false)] out TError error)
    {
        // The name of an error may occur in that of another; a header that is a name means this one.
        foreach (var header in haystack.Split(NoHeaders))
            if (errors.TryGetValue(header, out error))
                return true;
        foreach (var (key, value) in errors)
        {
            error = value;
            if (haystack.Contains(key, StringComparison.Ordinal))
                return true;
        }
        error = default;
        return false;
    }

    private static bool IsNetworkConnectionProblemOrInternetIsUnreachable(ErrorInfo errorInfo) =>
        errorInfo.InnerError is ErrorInfo<WebErrorInfo<WebError>>
        {
            Error.ErrorType: WebError.NoInternet or WebError.NoDns or WebError.Timeout or WebError.NetworkingError,
        };
}
