using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication;

// Questions for the player.
public sealed partial class AuthenticationFlowContext
{
    public Task<Result<AccountDetails, IdentityErrorInfo>> OnPromptUserAccountLogin(
        AuthenticationMethod authMethod, AuthContext authContext, SubmitFunc<AccountDetails> submitFunc)
    {
        var flow = new NorvoAccountLoginFlow(authMethod, Tracking, authContext, submitFunc);
        Callbacks.OnPromptUserAccountLogin(flow);
        return flow.CompletionTask;
    }

    /// <summary>Succeeds with null when the player does not want to.</summary>
    public async Task<Result<LoginCredentials?, IdentityErrorInfo>> OnPromptAuthCode(
        string emailAddress, AuthContext authContext, SubmitFunc<LoginCredentials> submitFunc,
        Func<Task<Result<IdentityErrorInfo>>> requestAuthCodeFunc)
    {
        var flow = new NorvoAccountAuthCodeFlow(
            AuthenticationMethod.NorvoEmailUnverified, Tracking, emailAddress, authContext, submitFunc,
            requestAuthCodeFunc);
        Callbacks.OnPromptAuthCode(flow);
        return Result<LoginCredentials?, IdentityErrorInfo>.Success(await flow.CompletionTask);
    }

    public async Task<Result<AccountDetails, IdentityErrorInfo>> OnPromptEmailAttribution(
        string? currentEmail, SubmitFunc<AccountDetails> submitFunc)
    {
        var flow = new NorvoAccountLoginFlow(
            AuthenticationMethod.NorvoEmailUnverified, Tracking, AuthContext.AttributeEmail, submitFunc);
        await Callbacks.OnPromptEmailAttribution(flow, currentEmail ?? "");
        return await flow.CompletionTask;
    }
}
