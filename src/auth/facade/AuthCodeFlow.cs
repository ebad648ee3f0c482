using Norvo.Core.JLogger;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication;

/// <summary>What all questions for a code have in common.</summary>
/// <typeparam name="T">With what the question ends.</typeparam>
public abstract class AuthCodeFlow<T> : NorvoAccountAuthCodeFlowBase
{
    private readonly TaskCompletionSource<T> completion = new();
    private readonly AuthenticationFlowTrackingBase tracking;
    private readonly TrackAuthCodeReason reason;
    private readonly SubmitFunc<LoginCredentials> submitFunc;
    private readonly Func<Task<Result<IdentityErrorInfo>>> requestAuthCode;

    /// <param name="submitFunc">What becomes of a code.</param>
    /// <param name="requestAuthCode">Has another one sent.</param>
    private protected AuthCodeFlow(
        AuthenticationFlowTrackingBase tracking, string identifier, AuthContext authContext,
        TrackAuthCodeReason reason,
        SubmitFunc<LoginCredentials> submitFunc,
        Func<Task<Result<IdentityErrorInfo>>> requestAuthCode)
    {
        this.tracking = tracking;
        this.reason = reason;
        this.submitFunc = submitFunc;
        this.requestAuthCode = requestAuthCode;
        Identifier = identifier;
        AuthContext = authContext;
        tracking.AuthCode(reason, TrackPromptAction.View);
    }

    public sealed override string Identifier { get; }

    public sealed override AuthContext AuthContext { get; }

    public Task<T> CompletionTask => completion.Task;

    /// <summary>As what a code is submitted.</summary>
    private protected abstract AuthenticationMethod CodeMethod { get; }

    private protected abstract T Canceled { get; }

    public sealed override void Cancel()
    {
        if (completion.Task.IsCompleted)
        {
            Log<NorvoAccountAuthCodeFlowBase>.Error(
                "Auth code flow: Cancel Return - Completed/Faulted/Canceled task");
            return;
        }
        tracking.AuthCode(reason, TrackPromptAction.Cancel);
        completion.SetResult(Canceled);
    }

    public sealed override async Task<Result<IdentityErrorInfo>> SubmitCode(string? code)
    {
        if (completion.Task.IsCompleted)
            return Error(IdentityError.AuthenticationCodeInvalid, "Task is already completed/canceled/faulted.");
        if (string.IsNullOrEmpty(code))
            return Error(IdentityError.Preconditions, "Auth code is null or empty.");

        tracking.AuthCode(reason, TrackPromptAction.Submit);
        var submitted = new LoginCredentials(CodeMethod, Identifier, code);
        var result = await submitFunc(new(submitted, OptInChoice.NoChoice));
        if (!result.IsSuccessful)
        {
            tracking.AuthCode(reason, TrackPromptAction.Fail, $"{result.ErrorInfo.Error.IdentityError}");
            return result;
        }
        tracking.AuthCode(reason, TrackPromptAction.Success);
        completion.TrySetResult(Accept(submitted, result));
        return Result<IdentityErrorInfo>.Success();
    }

    public sealed override Task<Result<IdentityErrorInfo>> ResendCode()
    {
        tracking.AuthCode(reason, TrackPromptAction.Resend);
        return requestAuthCode();
    }

    private protected abstract T Accept(
        LoginCredentials submitted, Result<LoginCredentials, IdentityErrorInfo> result);

    private protected static TrackAuthCodeReason Default(AuthContext context, TrackAuthCodeReason reason)
    {
        Log<NorvoAccountAuthCodeFlowBase>.Error(
            $"Unexpected AuthContext: {{0}} defaulting to  TrackAuthCodeReason.{reason}", context);
        return reason;
    }

    private static Result<IdentityErrorInfo> Error(IdentityError error, string message) =>
        Result<IdentityErrorInfo>.Error(
            new(error, IdentityErrorCategory.AuthenticationSecret, message), message);
}
