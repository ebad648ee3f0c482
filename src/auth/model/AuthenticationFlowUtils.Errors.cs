using Norvo.Mvt.Services.Identity;
using static Norvo.Mvt.Services.Identity.IdentityServiceErrorCategory;

namespace Norvo.Authentication;

// What the errors of others mean for an account.
public static partial class AuthenticationFlowUtils
{
    /// <param name="defaultError">For what this program does not know.</param>
    public static IdentityError ToIdentityError(
        IdentityServiceErrorCategory category, IdentityError defaultError = IdentityError.Unknown) => category switch
    {
        Unknown or MigrationFailed or MigratingAccountExists or MigrationJuidMismatch or RollbackFailed
            or AttachDiffMerrowFailed or ServiceError or PbrError or PbrConfigurationError
            => IdentityError.ServiceError,
        PreconditionFailure or ConfirmationRequest => IdentityError.Preconditions,
        InvalidExtToken => IdentityError.ExternalTokenInvalid,
        NotFound or AccountNotAttached => IdentityError.AccountNotFound,
        Inactive => IdentityError.AccountInactive,
        ExtLoginAttachedToDifferentAccount or LoginAttachedToDifferentUserAccount or AccountAlreadyExists
            => IdentityError.AttachConflict,
        AuthMethodAlreadyAttached => IdentityError.AuthenticationMethodAlreadyAttached,
        ServerInternal or ExternalServiceFailure => IdentityError.ServerInternal,
        SecurityChallenge => IdentityError.SecurityChallengeRequested,
        NoConnection => IdentityError.ConnectionFailed,
        InvalidEmailAddress => IdentityError.EmailAddressInvalid,
        InvalidAuthCode or AuthCodeNotFound or AuthCodeMaxAttempts => IdentityError.AuthenticationCodeInvalid,
        EmailUpdateRequestExpired => IdentityError.EmailAuthenticationExpired,
        InvalidCaptcha => IdentityError.CaptchaVerificationFailed,
        RequestDenied => IdentityError.RequestDenied,
        InvalidInstallCredentials => IdentityError.InstallCredentialsInvalid,
        AlreadyVerified => IdentityError.AlreadyVerified,
        InvalidWuxToken => IdentityError.AuthenticationTokenInvalid,
        UndeliverableEmailAddress => IdentityError.EmailAddressUndeliverable,
        AccountVerificationFailed => IdentityError.VerificationFailed,
        SessionExpired => IdentityError.SessionExpired,
        Incomplete => IdentityError.OperationIncomplete,
        Canceled => IdentityError.Canceled,
        InvalidSession => IdentityError.SessionInvalid,
        AuthCodeExpired => IdentityError.AuthenticationCodeExpired,
        AccountBanned => IdentityError.AccountBanned,
        ConfirmationInvalid => IdentityError.ConfirmationInvalid,
        MigrationCredentialsExist => IdentityError.MigrationCredentialsExist,
        Timeout or ServiceUnavailable => IdentityError.ServiceTimeout,
        EmailAuthTokenExpired or > PbrConfigurationError => defaultError,
        _ => IdentityError.ServerResponseInvalid,
    };

    public static IdentityErrorInfo ToIdentityErrorInfo(
        LoginChannelErrorInfo loginChannelErrorInfo, IdentityErrorCategory category, LoginChannelBase channel,
        string? errorMessage)
    {
        var (error, what) = loginChannelErrorInfo.LoginChannelFailure switch
        {
            LoginChannelFailure.NotSupported => (IdentityError.ChannelNotConfigured, "not supported"),
            LoginChannelFailure.Canceled => (IdentityError.Canceled, "canceled login"),
            _ => (IdentityError.ChannelLoginFailed, $"failed to login. {errorMessage}"),
        };
        return new(
            error, category, $"login {channel.AuthenticationMethod} {what}", loginChannelErrorInfo.LoginCredentials);
    }
}
