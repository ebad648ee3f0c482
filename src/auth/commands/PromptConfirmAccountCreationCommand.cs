using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;
using static Norvo.Authentication.TrackFlowState;

namespace Norvo.Authentication.Command;

/// <summary>Asks the player whether he wants an account with his address, and marketing mail with it.</summary>
public sealed class PromptConfirmAccountCreationCommand(LoginCredentials loginCredentials, bool accountExists)
    : IdentityCommandBase<OptInChoice>
{
    public override IdentityErrorCategory ErrorCategory => IdentityErrorCategory.AccountCreation;

    protected override async Task<Result<OptInChoice, IdentityErrorInfo>> OnExecute()
    {
        var address = loginCredentials.Identifier ?? "";
        var consent = await Context.GetConsentSettings(address);
        if (!consent.IsSuccessful && !accountExists)
            consent = Result<ConsentSettings, ConsentError>.Error(ConsentError.NoUserAuth);
        var asksForConsent = consent.GetValueOrDefaultOnError() is { DisplayOptIn: true };
        var context = asksForConsent ? "optin_requested" : "na";

        Tracking.FlowStep(loginCredentials.Type, CreateConfirm, TrackPromptAction.View, context);
        var answer = await Settings.AuthenticationFlowCallbacks.OnConfirmCreateAccount(address, consent);
        if (!answer.Confirmed)
        {
            Tracking.FlowStep(loginCredentials.Type, CreateConfirm, TrackPromptAction.Cancel, context);
            return new IdentityErrorInfo(
                IdentityError.Canceled, ErrorCategory,
                $"User doesn't confirm creating account with email: {address}", loginCredentials)
                .ToResult<OptInChoice>();
        }
        var decision = asksForConsent ? answer.OptInChoice : OptInChoice.NoChoice;
        Tracking.FlowStep(
            loginCredentials.Type, CreateConfirm, TrackPromptAction.Submit,
            AuthenticationFlowTrackingUtils.OptInDecisionContext(decision));
        return Result<OptInChoice, IdentityErrorInfo>.Success(decision);
    }
}
