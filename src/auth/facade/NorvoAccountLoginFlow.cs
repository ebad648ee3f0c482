using Norvo.Core.JLogger;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication;

/// <param name="submitFunc">What becomes of the address.</param>
public sealed class NorvoAccountLoginFlow : NorvoAccountLoginFlowBase
{
    private readonly TaskCompletionSource<Result<AccountDetails, IdentityErrorInfo>> completion = new();
    private readonly AuthenticationMethod authMethod;
    private readonly AuthenticationFlowTrackingBase tracking;
    private readonly AuthContext authContext;
    private readonly SubmitFunc<AccountDetails> submitFunc;

    public NorvoAccountLoginFlow(
        AuthenticationMethod authMethod, AuthenticationFlowTrackingBase tracking, AuthContext authContext,
        SubmitFunc<AccountDetails> submitFunc)
    {
        this.authMethod = authMethod;
        this.tracking = tracking;
        this.authContext = authContext;
        this.submitFunc = submitFunc;
        Track(TrackPromptAction.View);
    }

    public Task<Result<AccountDetails, IdentityErrorInfo>> CompletionTask => completion.Task;

    public override void Cancel()
    {
        if (IsOpen("Cancel"))
        {
            Track(TrackPromptAction.Cancel);
            completion.SetResult(Error(IdentityError.Canceled));
        }
    }

    public override void Fail(ErrorInfo<IdentityErrorInfo> errorInfo)
    {
        if (IsOpen("Fail"))
            completion.SetResult(Result<AccountDetails, IdentityErrorInfo>.Error(errorInfo));
    }

    public override async Task<Result<AccountDetails, IdentityErrorInfo>> SubmitIdentifier(string? identifier)
    {
        if (completion.Task.IsCompleted)
            return Error(IdentityError.Unknown);
        if (string.IsNullOrEmpty(identifier))
            return Error(IdentityError.EmailAddressInvalid);

        Track(TrackPromptAction.Submit);
        var credentials = new LoginCredentials(authMethod, identifier);
        if (AuthenticationFlowUtils.IsNorvoEmailAccount(authMethod)
            && !AuthenticationFlowUtils.IsValidEmail(identifier))
        {
            Track(TrackPromptAction.Fail, $"{IdentityError.EmailAddressInvalid}");
            return Error(IdentityError.EmailAddressInvalid, "Invalid Email Address", credentials);
        }

        Track(TrackPromptAction.Success);
        try
        {
            var result = await submitFunc(new(credentials, OptInChoice.NoChoice));
            if (result.IsSuccessful)
                completion.TrySetResult(result);
            return result;
        }
        catch (Exception trouble)
        {
            return Error(IdentityError.Unknown, $"Unexpected Exception {trouble.Message}", credentials, trouble);
        }
    }

    private static Result<AccountDetails, IdentityErrorInfo> Error(
        IdentityError error, string? message = null, LoginCredentials? credentials = null,
        Exception? exception = null) =>
        new IdentityErrorInfo(error, IdentityErrorCategory.Login, message, credentials)
            .ToResult<AccountDetails>(exception: exception);

    private bool IsOpen(string action)
    {
        if (completion.Task.IsCompleted)
            Log<NorvoAccountLoginFlow>.Error(
                "Account login flow: {0} Return - Completed/Faulted/Canceled task", action);
        return !completion.Task.IsCompleted;
    }

    private void Track(TrackPromptAction action, string? context = null)
    {
        switch (authContext)
        {
            case AuthContext.AttributeEmail:
                tracking.EmailAttributionAction(action, context);
                break;
            case AuthContext.ChangeEmail:
                tracking.EmailEditAction(action, context);
                break;
            default:
                tracking.FlowStep(authMethod, TrackFlowState.Connect, action, context);
                break;
        }
    }
}
