/*
 * Plays a login channel whose player is already signed in, so that tests need no real network;
 * both ways of logging in succeed with what the given function returns.
 */
using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication.Tests;

/// <summary>A social network at which the player is known.</summary>
public sealed class TestChannel(AuthenticationMethod method, Func<LoginCredentials> login) : LoginChannelBase
{
    public override AuthenticationMethod AuthenticationMethod => method;

    public override bool SupportsFrictionless => true;

    public override Task<bool> IsAuthenticated => Task.FromResult(true);

    /// <summary>
    /// The function runs anew at each login, so a test can hand out other credentials later.
    /// </summary>
    public override Task<Result<LoginCredentials, LoginChannelErrorInfo>> Login() =>
        Task.FromResult(Result<LoginCredentials, LoginChannelErrorInfo>.Success(login()));

    public override Task<Result<LoginCredentials, LoginChannelErrorInfo>> LoginFrictionless() => Login();

    public override Task<Result<LoginChannelErrorInfo>> Logout() =>
        Task.FromResult(Result<LoginChannelErrorInfo>.Success());
}
