using Norvo.Core.JsonUtil;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication.Command;

/// <inheritdoc cref="CommandBase{T,TError}"/>
public abstract class IdentityCommandBase<T> : CommandBase<T, IdentityErrorInfo>
{
    public abstract IdentityErrorCategory ErrorCategory { get; }

    public override IdentityErrorInfo PreconditionError => new(IdentityError.Preconditions, ErrorCategory);

    public override IdentityErrorInfo CanceledOperationError => new(IdentityError.Canceled, ErrorCategory);

    public override IdentityErrorInfo ExceptionError => new(IdentityError.Unknown, ErrorCategory);

    /// <summary>Makes an account that the servers gave the player's own. Everything stays as it was when he could never
    /// come back with it, or has signed out meanwhile.</summary>
    protected Result<AccountDetails, IdentityErrorInfo> Enter(AccountDetails account)
    {
        if (IsOutdated)
            return CanceledOperationError.ToResult<AccountDetails>();
        if (!account.CanSignIn || account.PlayerId == default)
            return new IdentityErrorInfo(
                IdentityError.ServerResponseInvalid, ErrorCategory, "The answer holds no whole account.")
                .ToResult<AccountDetails>();
        Context.SaveAndSetSession(account);
        return Result<AccountDetails, IdentityErrorInfo>.Success(account);
    }

    /// <summary>Has the player prove what the servers want proved.</summary>
    protected Task<Result<SecurityLoginCredentials, IdentityErrorInfo>> ResolveSecurityChallenge(
        IdentityServiceError error, LoginCredentials? loginCredentials) => CommandLauncher.ResolveSecurityChallenge(
        SecurityChallengeInfo.ParseUnwrapping(error.Detail is { } detail ? new JsonReader(detail) : null),
        loginCredentials);
}
