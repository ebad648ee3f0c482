using System.Net.Mail;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.Identity;
using Norvo.Mvt.Services.Messaging;
using static Norvo.Mvt.Services.Identity.AuthenticationMethod;

namespace Norvo.Authentication;

/// <summary>Small questions about accounts and ways to sign in.</summary>
public static partial class AuthenticationFlowUtils
{
    /// <summary>True for an address alone, without a name or anything else around it.</summary>
    public static bool IsValidEmail(string? text) =>
        MailAddress.TryCreate(text, out var address) && address.Address == text;

    public static bool IsNorvoEmailAccount(AuthenticationMethod method) =>
        method is NorvoEmailUnverified or NorvoEmailAuthCode or NorvoEmailPassword or EmailToken;

    /// <summary>Whether the method proves the person and not only the device.</summary>
    public static bool IsUserAccountLevel(AuthenticationMethod method) =>
        method is NorvoSso or Facebook or SignInWithApple or SignInWithGoogle or WebSession or LinkingSession
        || IsNorvoEmailAccount(method);

    public static ConsentSettings ToConsentSettings(ShowOptInConsentResult consentResult) => new(consentResult);

    public static bool? ToNullableBool(OptInChoice choice) => choice switch
    {
        OptInChoice.Yes => true,
        OptInChoice.No => false,
        _ => null,
    };

    /// <summary>The account as the services see it.</summary>
    public static ServiceSession ToUserSession(AccountDetails account)
    {
        var session = new ServiceSession(
            null, account.PlayerId.ToJuid(), Snid.WuxGameAccount, new($"{account.PlayerId}"),
            account.InstallCredentials?.Identifier);
        session.SetPlayerId(account.PlayerId);
        session.SetToken(account.WuxToken?.Token, account.WuxToken?.ExpiresAt ?? default);
        return session;
    }
}
