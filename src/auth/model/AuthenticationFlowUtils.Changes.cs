using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;
using static Norvo.Authentication.AccountDetailChangeType;

namespace Norvo.Authentication;

// What has changed between two accounts.
public static partial class AuthenticationFlowUtils
{
    public static AccountDetailChangeType GetAccountDetailsChangeFlags(
        AccountDetails? current, AccountDetails? previous)
    {
        if (current is null || previous is null)
            return current is not null ? GameAccountLoggedIn : previous is not null ? GameAccountLoggedOut : None;
        var methods = GetAuthenticationMethods(current);
        var previousMethods = GetAuthenticationMethods(previous);
        return If(current.PlayerId != previous.PlayerId, GameAccountSwitched)
            | If(methods.Except(previousMethods).Any(), AuthenticationMethodAttached)
            | If(previousMethods.Except(methods).Any(), AuthenticationMethodDetached)
            | GetChangeFlags(current.UserAccount?.Email, previous.UserAccount?.Email);
    }

    /// <summary>The networks with which the player can sign in.</summary>
    public static IReadOnlyList<Snid> GetAuthenticationMethods(AccountDetails? account)
    {
        List<Snid> methods = [.. account?.GameAccount?.Logins?.Keys ?? Enumerable.Empty<Snid>()];
        if (account?.UserAccount is not { } user)
            return methods;
        if (user.Email is not null)
            methods.Add(Snid.Email);
        if (user.Facebook is not null)
            methods.Add(Snid.Facebook);
        if (user.Siwa is not null)
            methods.Add(Snid.SignInWithApple);
        if (user.Google is not null)
            methods.Add(Snid.SignInWithGoogle);
        return methods;
    }

    private static AccountDetailChangeType GetChangeFlags(EmailState? current, EmailState? previous) =>
        current is null || previous is null
            ? None
            : If(current.Id != previous.Id, EmailAddressChanged)
                | If(current.Verified && !previous.Verified, EmailAddressVerified)
                | If(current.Attributed && !previous.Attributed, EmailAddressAttributed);

    private static AccountDetailChangeType If(bool isChanged, AccountDetailChangeType change) =>
        isChanged ? change : None;
}
