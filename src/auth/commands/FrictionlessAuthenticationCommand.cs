using Norvo.Core.JLogger;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;
using static Norvo.Authentication.TrackFlowState;
using static Norvo.Mvt.Services.Identity.AuthenticationMethod;

namespace Norvo.Authentication.Command;

/// <summary>Looks on a device without an account for one that the player already has, and makes him a guest if there is
/// none or he does not want it.</summary>
public sealed class FrictionlessAuthenticationCommand : IdentityCommandBase<AccountDetails>
{
    public override IdentityErrorCategory ErrorCategory => IdentityErrorCategory.Login;

    protected override async Task<Result<AccountDetails, IdentityErrorInfo>> OnExecute()
    {
        if ((await FindPerson() ?? await FindInChannels()) is not { Type: var method } credentials)
            return await CommandLauncher.CreateNewAccount(null, null, null);

        Tracking.FlowStep(method, FrictionlessChoice, TrackPromptAction.View);
        var choice = await Settings.AuthenticationFlowCallbacks.OnFrictionlessRecovery(new(method));
        switch (choice)
        {
            case FrictionlessRecoveryChoice.RecoverOrCreateAttached:
                Tracking.FlowStep(method, FrictionlessChoice, TrackPromptAction.Success);
                return await CommandLauncher.CreateOrRecoverAccount(credentials, true, null);
            case FrictionlessRecoveryChoice.Cancel:
                Tracking.FlowStep(method, FrictionlessChoice, TrackPromptAction.Cancel);
                return await CommandLauncher.CreateNewAccount(null, null, null);
            default:
                Tracking.FlowStep(method, FrictionlessChoice, TrackPromptAction.Fail, $"Unknown: {choice}");
                return new IdentityErrorInfo(
                    IdentityError.Unknown, IdentityErrorCategory.AccountRecovery,
                    $"Unknown FrictionlessRecoveryChoice enum: {choice}.", credentials).ToResult<AccountDetails>();
        }
    }

    /// <summary>Who signed in to another app on this device.</summary>
    private async Task<LoginCredentials?> FindPerson()
    {
        if (Settings.DisableSso || SsoTokenStore.Get() is not { UserAccount: { } person, SsoToken: { } token })
            return null;
        Tracking.FlowStep(NorvoSso, ConnectFrictionless, TrackPromptAction.Submit);
        Tracking.FlowStep(NorvoSso, ConnectFrictionless, TrackPromptAction.Success);
        var credentials = new LoginCredentials(NorvoSso, $"{person.Id}", token.Token);
        var exists = await IdentityService.UserAccountExists(credentials);
        if (exists.IsSuccessful && !exists.SuccessValue)
            Log<AuthenticationFlow>.Error(
                "login {0} failed frictionless login: SsoToken does not have user account", NorvoSso);
        return exists.GetValueOrDefaultOnError() ? credentials : null;
    }

    private async Task<LoginCredentials?> FindInChannels()
    {
        foreach (var channel in LoginChannels.Where(each => each.SupportsFrictionless))
        {
            var login = await channel.LoginFrictionless();
            if (login.IsSuccessful)
                return login.SuccessValue;
        }
        return null;
    }
}
