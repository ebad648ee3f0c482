using Norvo.Core.JLogger;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;
using Norvo.Mvt.Services.Messaging;
using static Norvo.Mvt.Services.Identity.AuthenticationMethod;

namespace Norvo.Authentication;

// The player's address, and what may be sent to it.
public sealed partial class AuthenticationFlowContext
{
    public async Task<Result<ConsentSettings, ConsentError>> GetConsentSettings(string? emailAddress) =>
        (await MessagingService.ShouldShowConsentPrompt(emailAddress, null, checkForDoubleOptIn: true, null))
        .Map(AuthenticationFlowUtils.ToConsentSettings).MapError(ConsertErrorMapping.ToConsentError);

    /// <summary>Passes on a yes. Everything else leaves things as they are.</summary>
    public async Task SetEmailOptIn(OptInChoice optInDecision, OptOutStatusInputType inputType)
    {
        if (optInDecision != OptInChoice.Yes)
            return;
        var result = await MessagingService.SetOptInStatusV2(
            optIn: true, inputType, null, new(CategoryTypes.Marketing, 0));
        if (!result.IsSuccessful)
            Log<AuthenticationFlowContext>.Error("Save Email Opt-In Failed - {0}", result.ErrorInfo.Error);
    }

    public EmailAttributionState GetEmailAttributionState() => Account switch
    {
        null or { GameAccount: null } => EmailAttributionState.GameAccountNotCreated,
        { UserAccount: null } => EmailAttributionState.UserAccountNotCreated,
        { UserAccount.Email: null } => EmailAttributionState.EmailNotAttached,
        { UserAccount.Email: { Attributed: true, Verified: true } } => EmailAttributionState.AttributedAndVerified,
        { UserAccount.Email.Attributed: true } => EmailAttributionState.AttributedNotVerified,
        { UserAccount.Email.Verified: true } => EmailAttributionState.VerifiedNotAttributed,
        _ => EmailAttributionState.NotVerifiedOrAttributed,
    };

    /// <summary>Whether the session knows the player only by his account at a shop.</summary>
    public bool DoesTokenRequireUserLevelPromotion() =>
        Account?.WuxToken is { AuthenticationContexts: { Count: 1 } contexts } && contexts.Contains(Steam);

    /// <summary>Has the player prove his address, if the session needs that.</summary>
    public Task<Result<AccountDetails, IdentityErrorInfo>> PromoteToUserTokenIfNecessary()
    {
        if (!DoesTokenRequireUserLevelPromotion())
            return Task.FromResult(Result<AccountDetails, IdentityErrorInfo>.Success(new()));
        return !IsDisposed && Account?.UserAccount?.Email?.Id is { } address
            ? CommandLauncher.CreateOrRecoverAccountWithEmail(new(NorvoEmailUnverified, address), false)
            : Task.FromResult(new IdentityErrorInfo(IdentityError.Preconditions, IdentityErrorCategory.Login)
                .ToResult<AccountDetails>());
    }

    /// <summary>An address that was proved in a security challenge is proved.</summary>
    public static LoginCredentials? UpdateEmailLoginCredentialsWithSecurityLogin(
        LoginCredentials? loginCredentials, SecurityLoginCredentials? securityLoginCredentials) =>
        securityLoginCredentials is { Type: SecurityLoginType.NorvoEmailToken, Secret: { Length: > 0 } token }
        && loginCredentials is { Type: NorvoEmailUnverified or EmailToken }
        && loginCredentials.Identifier == securityLoginCredentials.Identifier
            ? new(EmailToken, loginCredentials.Identifier, token)
            : loginCredentials;

    /// <summary>What a request for a code says of its purpose, and whether the address has to be proved.</summary>
    public static (AuthContext Context, bool RequireVerification) PrepareInitEmailAuth(AuthContext authContext) =>
        authContext switch
        {
            AuthContext.AttributeEmail => (AuthContext.CreateOrRecover, true),
            AuthContext.SecurityChallenge => (authContext, true),
            _ => (authContext, false),
        };
}
