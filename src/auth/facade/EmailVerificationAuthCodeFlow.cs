using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;
using static Norvo.Authentication.TrackAuthCodeReason;

namespace Norvo.Authentication;

/// <summary>Ends with what the servers gave for the code.</summary>
public sealed class EmailVerificationAuthCodeFlow(
    AuthenticationFlowTrackingBase tracking, string identifier, AuthContext authContext,
    SubmitFunc<LoginCredentials> submitFunc,
    Func<Task<Result<IdentityErrorInfo>>> requestAuthCode)
    : AuthCodeFlow<Result<LoginCredentials, IdentityErrorInfo>>(
        tracking, identifier, authContext, ConvertToAuthCodeReason(authContext), submitFunc, requestAuthCode)
{
    public override AuthenticationMethod AuthMethod => AuthenticationMethod.EmailToken;

    public override bool VerificationOptional => false;

    private protected override AuthenticationMethod CodeMethod => AuthMethod;

    private protected override Result<LoginCredentials, IdentityErrorInfo> Canceled =>
        new IdentityErrorInfo(IdentityError.Canceled, IdentityErrorCategory.EmailVerification)
            .ToResult<LoginCredentials>();

    private protected override Result<LoginCredentials, IdentityErrorInfo> Accept(
        LoginCredentials submitted, Result<LoginCredentials, IdentityErrorInfo> result) => result;

    private static TrackAuthCodeReason ConvertToAuthCodeReason(AuthContext context) => context switch
    {
        AuthContext.Recover or AuthContext.CreateOrRecover => VerificationRequired,
        AuthContext.SecurityChallenge => SecurityChallenge,
        AuthContext.AttributeEmail => EmailAttribution,
        _ => Default(context, VerificationRequired),
    };
}
