using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication;

/// <summary>What went wrong with an account, and for whom.</summary>
/// <param name="LoginCredentials">Those that were tried.</param>
/// <param name="ServiceError">What the identity service said.</param>
public sealed record IdentityErrorInfo(
    IdentityError IdentityError, IdentityErrorCategory Category, string? Message = null,
    LoginCredentials? LoginCredentials = null, Pid? PlayerId = null, IdentityServiceError? ServiceError = null)
{
    public IdentityErrorInfo(
        IdentityServiceError serviceError, IdentityErrorCategory category, string? message = null,
        LoginCredentials? loginCredentials = null, Pid? playerId = null)
        : this(
            AuthenticationFlowUtils.ToIdentityError(serviceError.Category), category, message, loginCredentials,
            playerId, serviceError) => IsRetryable = IdentityServiceUtils.IsRetryable(serviceError.Category);

    /// <summary>Whether the same may succeed a moment later.</summary>
    public bool IsRetryable { get; init; }

    public override string ToString() =>
        $"IdentityError: {IdentityError}, Category: {Category}, Message: {Message}, "
        + $"LoginCredentials: {LoginCredentials}, PlayerId: {PlayerId}, ServiceError: {ServiceError}, "
        + $"IsRetryable: {IsRetryable}";

    /// <summary>A failure with this as its reason.</summary>
    public Result<T, IdentityErrorInfo> ToResult<T>(ErrorInfo? innerError = null, Exception? exception = null) =>
        Result<T, IdentityErrorInfo>.Error(this, Message ?? $"{IdentityError}", innerError, exception);
}
