using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;
using static Norvo.Authentication.TrackAuthCodeReason;

namespace Norvo.Authentication;

/// <summary>Ends with the code that was accepted, after a cancel with null.</summary>
public sealed class NorvoAccountAuthCodeFlow(
    AuthenticationMethod authMethod, AuthenticationFlowTrackingBase tracking, string identifier,
    AuthContext authContext,
    SubmitFunc<LoginCredentials> submitFunc,
    Func<Task<Result<IdentityErrorInfo>>> requestAuthCode) : AuthCodeFlow<LoginCredentials?>(
    tracking, identifier, authContext, ConvertToAuthCodeReason(authContext), submitFunc, requestAuthCode)
{
    public override AuthenticationMethod AuthMethod => authMethod;

    public override bool VerificationOptional => AuthContext == AuthContext.Create;

    private protected override AuthenticationMethod CodeMethod => AuthenticationMethod.NorvoEmailAuthCode;

    private protected override LoginCredentials? Canceled => null;

    private protected override LoginCredentials Accept(
        LoginCredentials submitted, Result<LoginCredentials, IdentityErrorInfo> result) => submitted;

    private static TrackAuthCodeReason ConvertToAuthCodeReason(AuthContext context) => context switch
    {
        AuthContext.Create or AuthContext.Verify => OptionalVerification,
        AuthContext.Recover => LoginExisting,
        AuthContext.SecurityChallenge => SecurityChallenge,
        AuthContext.ChangeEmail => UpdateEmail,
        _ => Default(context, LoginExisting),
    };
}
