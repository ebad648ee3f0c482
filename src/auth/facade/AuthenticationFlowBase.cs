using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication;

/// <summary>Everything that the game does with the player's account. Each call ends with a result, and none
/// throws.</summary>
public abstract class AuthenticationFlowBase : IDisposable
{
    /// <summary>Null when nobody is signed in.</summary>
    public abstract AccountDetails? Account { get; }

    public abstract IReadOnlyCollection<LoginChannelBase> LoginChannels { get; }

    /// <summary>Signs in at the start: the player who was here last, or else a new guest.</summary>
    /// <param name="frictionlessRecoveryEnabled">Whether to look first for an account that the player has elsewhere.
    /// </param>
    public abstract Task<Result<AccountDetails, IdentityErrorInfo>> Login(bool frictionlessRecoveryEnabled);

    public abstract Task<Result<AccountDetails, IdentityErrorInfo>> CreateAnonymousAccount();

    /// <summary>A new session for the player who was here last.</summary>
    public abstract Task<Result<AccountDetails, IdentityErrorInfo>> RefreshLogin();

    public abstract Task<Result<AccountDetails, IdentityErrorInfo>> LoginWith(
        AuthenticationMethod authenticationMethod, bool createGameAccountIfNotFound);

    public abstract Task<Result<AccountDetails, IdentityErrorInfo>> LoginWith(AccountDetails accountDetails);

    public abstract Task<Result<AccountDetails, IdentityErrorInfo>> LoginWith(
        SsoToken ssoToken, bool createGameAccountIfNotFound);

    public abstract Task<Result<AccountDetails, IdentityErrorInfo>> LoginWith(
        LoginCredentials loginCredentials, bool createGameAccountIfNotFound);

    /// <summary>Adds a way to sign in to the present account.</summary>
    public abstract Task<Result<AccountDetails, IdentityErrorInfo>> Attach(AuthenticationMethod authenticationMethod);

    public abstract Task<Result<AccountDetails, IdentityErrorInfo>> AttachWith(SsoToken ssoToken);

    public abstract Task<Result<AccountDetails, IdentityErrorInfo>> Detach(AuthenticationMethod authMethod);

    /// <summary>Plays as somebody else, to help him.</summary>
    public abstract Task<Result<AccountDetails, IdentityErrorInfo>> ImpersonateAccount(
        AccountImpersonated accountToImpersonate);

    /// <summary>Signs a guest in by the secret of his install alone.</summary>
    public abstract Task<Result<AccountDetails, IdentityErrorInfo>> RecoverAnonymousAccount(
        InstallCredentials installCredentials);

    public abstract Task<Result<AccountDetails, IdentityErrorInfo>> InitiateEmailUpdate();

    public abstract Task<Result<AccountDetails, IdentityErrorInfo>> InitiateEmailVerification();

    public abstract Task<Result<AccountDetails, IdentityErrorInfo>> AttributeEmail();

    public abstract EmailAttributionState GetEmailAttributionState();

    /// <summary>Asks the servers whether the account has changed.</summary>
    public abstract Task<Result<AccountDetails, IdentityErrorInfo>> FetchAccountDetails(
        InstallCredentials installCredentials);

    /// <summary>Signs out and forgets the account.</summary>
    /// <param name="allDevices">Whether to end its sessions elsewhere too.</param>
    public abstract Task<Result<IdentityErrorInfo>> Logout(bool allDevices);

    /// <summary>Ends the sessions of this player on all other devices.</summary>
    public abstract Task<Result<AccountDetails, IdentityErrorInfo>> InvalidateTokens();

    public abstract void Dispose();
}
