using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;
using static Norvo.Authentication.TrackFlowState;

namespace Norvo.Authentication;

/// <summary>Reports what another channel does. Whatever that throws becomes a failure.</summary>
public sealed class LoginChannelTracked(LoginChannelBase channel, AuthenticationFlowTrackingBase tracking)
    : LoginChannelBase
{
    public override AuthenticationMethod AuthenticationMethod => channel.AuthenticationMethod;

    public override bool SupportsFrictionless => channel.SupportsFrictionless;

    public override Task<bool> IsAuthenticated => channel.IsAuthenticated;

    public override Task<Result<LoginCredentials, LoginChannelErrorInfo>> Login() =>
        Track(Connect, channel.Login, Result<LoginCredentials, LoginChannelErrorInfo>.Error);

    public override Task<Result<LoginCredentials, LoginChannelErrorInfo>> LoginFrictionless() =>
        Track(ConnectFrictionless, channel.LoginFrictionless, Result<LoginCredentials, LoginChannelErrorInfo>.Error);

    public override Task<Result<LoginChannelErrorInfo>> Logout() =>
        Track(TrackFlowState.Logout, channel.Logout, Result<LoginChannelErrorInfo>.Error);

    private async Task<T> Track<T>(
        TrackFlowState state, Func<Task<T>> run, Func<ErrorInfo<LoginChannelErrorInfo>, T> fail)
        where T : Result<LoginChannelErrorInfo>
    {
        tracking.FlowStep(AuthenticationMethod, state, TrackPromptAction.Submit);
        var what = state == TrackFlowState.Logout ? "Logout" : "Login";
        T result;
        try
        {
            result = await run();
        }
        catch (OperationCanceledException cancellation)
        {
            result = fail(new(new(LoginChannelFailure.Canceled), $"{what} Canceled", exception: cancellation));
        }
        catch (Exception trouble)
        {
            result = fail(new(
                new(LoginChannelFailure.Unknown), $"Exception during {what}: {trouble.Message}", exception: trouble));
        }

        if (result.IsSuccessful)
            tracking.FlowStep(AuthenticationMethod, state, TrackPromptAction.Success);
        else if (result.ErrorInfo.Error.LoginChannelFailure is var failure and not LoginChannelFailure.Canceled)
            tracking.FlowStep(AuthenticationMethod, state, TrackPromptAction.Fail, $"{failure}");
        else
            tracking.FlowStep(AuthenticationMethod, Connect, TrackPromptAction.Cancel);
        return result;
    }
}
