/*
 * Turns the service's raw answers into typed results or an IdentityServiceError.
 * ParseIdentityServiceResponse awaits the request, asks FindTransportError whether any answer
 * arrived, and otherwise lets ReadEnvelope unpack data or error. If the envelope holds an error
 * that cannot be read, ReadHeaders looks for a refusal by the gateway. The Read methods are the
 * parsers for single calls; where they return null, the caller in IdentityService treats the
 * answer as a failure.
 */
using Norvo.Core.JLogger;
using Norvo.Core.JsonUtil;
using Norvo.Core.Net;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using static Norvo.Mvt.Services.Identity.IdentityServiceErrorCategory;
using GatewayError = Norvo.Mvt.Services.Common.PbrError;

namespace Norvo.Mvt.Services.Identity;

// From an answer to a result.
public sealed partial class IdentityServiceUtils
{
    /// <param name="parseData">Gets null when there is no data.</param>
    public static async Task<Result<T, IdentityServiceError>> ParseIdentityServiceResponse<T>(
        Task<ServiceClientResult<string>> task, Func<JsonReader?, T> parseData)
    {
        try
        {
            // Awaiting inside the try turns a faulted or canceled request into an error result as
            // well, so the returned task does not fault for it.
            var result = await task;
            // An unsuccessful request can still carry an answer with the service's own error. Then
            // FindTransportError gives null and the envelope is read just as after a success.
            return (result.IsSuccessful ? null : FindTransportError(result)) is { } error
                ? Result<T, IdentityServiceError>.Error(error)
                : ReadEnvelope(result, parseData);
        }
        catch (Exception fault)
        {
            // Cancellation and faults share code 0 and the category Unknown; only the texts tell
            // them apart. The exception itself travels along in the result.
            var (message, outcome) = fault is OperationCanceledException
                ? ("Identity Service call canceled", "Task was canceled.")
                : ("Identity Service call exceptioned", "Task was faulted.");
            Log<IdentityServiceUtils>.Error(fault, message);
            return Result<T, IdentityServiceError>.Error(
                new IdentityServiceError(0, Unknown, outcome), exception: fault);
        }
    }

    /// <summary>Null when there is an answer, which knows better.</summary>
    private static IdentityServiceError? FindTransportError(ServiceClientResult<string> result)
    {
        var web = result.ErrorInfo!.InnerError as ErrorInfo<WebErrorInfo<WebError>>;
        // Order matters: the three named transport errors win even if there is a response. After
        // them, a missing response or status 0 means no connection, while a status such as 500
        // gives null, so that the body is read.
        return result.ErrorInfo.Error.ErrorType switch
        {
            TransportError.Timeout => new(0, NoConnection, "Request timed out."),
            TransportError.PreconditionFailed => new(1, PreconditionFailure, result.ErrorInfo.Message),
            TransportError.CouldNotSerializeRequest => new(0, MalformedRequest, result.ErrorInfo.Message),
            _ when result.Response is not { Status: > 0 } =>
                new(0, NoConnection, web?.Message ?? "No Internet connection."),
            _ => null,
        };
    }

    private static Result<T, IdentityServiceError> ReadEnvelope<T>(
        ServiceClientResult<string> result, Func<JsonReader?, T> parseData)
    {
        // An empty body cannot hold an envelope. The detail names the request instead, with the
        // address passed through HideInUrl so that secrets in it are not reported.
        if (string.IsNullOrEmpty(result.Response?.Text))
            return Unreadable(
                "Null response got.", $"{result.Request?.Method} {Secrets.HideInUrl(result.Request?.Url)}");
        try
        {
            // Three outcomes: no envelope is an error, a success passes its value on, and a
            // failure uses the parsed error or, if that is null, the headers.
            return ServiceUtils.ParseVsr(result, parseData, IdentityServiceError.Parse) is { } envelope
                ? envelope.Result.Match(
                    Result<T, IdentityServiceError>.Success,
                    error => Result<T, IdentityServiceError>.Error(error ?? ReadHeaders(result.Response)))
                : Unreadable("The answer is no object.");
        }
        catch (ParseException unreadable)
        {
            // Not the text around it, which may hold secrets.
            return Unreadable(unreadable.Message, $"at character {unreadable.Location.Position}");
        }
        catch (Exception unreadable)
        {
            // Reports the type name only and leaves the exception's message out of the result.
            return Unreadable(unreadable.GetType().Name);
        }

        static Result<T, IdentityServiceError> Unreadable(string message, string? detail = null) =>
            Result<T, IdentityServiceError>.Error(
                new IdentityServiceError(0, RequestParseException, message, detail));
    }

    /// <summary>The gateway's own refusals say in the headers what they are.</summary>
    private static IdentityServiceError ReadHeaders(IWebResponse response) =>
        PbrErrorUtils.GetPbrError(response) is var refusal and not GatewayError.None
            ? new(0, ToIdentityServiceError(refusal), response.GetHeader(PbrErrorUtils.MessageHeader))
            : new(0, RequestParseException, "The service names no error.");

    /// <summary>Null without a player or a token: what is stored would be lost under such an account.</summary>
    internal static AccountCreated? ReadAccountCreated(JsonReader? reader) =>
        AccountCreated.Parse(reader) is { GameAccount.PlayerId.Value: > 0, WuxToken.Token: not null } account
            ? account
            : null;

    /// <inheritdoc cref="ReadAccountCreated"/>
    internal static AccountUpdated? ReadAccountUpdated(JsonReader? reader) =>
        AccountUpdated.Parse(reader) is { GameAccount.PlayerId.Value: > 0, WuxToken.Token: not null } account
            ? account
            : null;

    /// <summary>Null without a nonce: a proof made without one would look like a wrong secret.</summary>
    internal static GetNonceResult? ReadNonce(JsonReader? reader) =>
        GetNonceResult.Parse(reader) is { Nonce: not null } result ? result : null;

    /// <summary>The answer of calls that have nothing to say but null.</summary>
    internal static Unit ReadNothing(JsonReader? reader)
    {
        (reader ?? throw new InvalidDataException("The answer holds no data.")).ReadNull();
        return default;
    }

    /// <summary>
    /// A null reader, an answer without members and a missing key all give false.
    /// </summary>
    internal static bool ReadFlag(JsonReader? reader, string key) =>
        JsonMembers.Read(reader)?.Flag(key, false) ?? false;

    /// <summary>
    /// Falls back to the default method when the answer or its method is missing, so the caller
    /// always has one to show.
    /// </summary>
    internal static VerificationMethod ReadVerificationMethod(JsonReader? reader) =>
        JsonMembers.Read(reader)?.Method("method", DefaultVerificationMethod) ?? DefaultVerificationMethod;

    /// <summary>The accounts come in the order of the logins.</summary>
    internal static IReadOnlyDictionary<LoginCredentials, GameAccount>? ReadGameAccounts(
        JsonReader? reader, LoginCredentials[] logins)
    {
        if (reader is null || JsonReaderUtils.ParseList(reader, GameAccount.Parse) is not { } accounts)
            return null;
        // Accounts are matched by position, so a surplus one belongs to no login. Fewer are
        // allowed, as Zip stops at the shorter list.
        if (accounts.Count > logins.Length)
            throw new InvalidDataException("There are more accounts than logins.");
        // For logins A, B, C and the answer x, null the result holds only A with x: B has no
        // account, and C was not answered.
        var result = new Dictionary<LoginCredentials, GameAccount>();
        foreach (var (login, account) in logins.Zip(accounts))
            if (account is not null)
                result[login] = account;
        return result;
    }
}
