namespace Norvo.Authentication;

/// <summary>The step from one account to the next. Null is nobody.</summary>
public sealed class AccountDetailsChanged(AccountDetails? currentAccount, AccountDetails? previousAccount)
{
    public AccountDetails? CurrentAccount { get; } = currentAccount;

    public AccountDetails? PreviousAccount { get; } = previousAccount;

    public AccountDetailChangeType ChangeFlags { get; } =
        AuthenticationFlowUtils.GetAccountDetailsChangeFlags(currentAccount, previousAccount);

    public bool IsLoggingIn => ChangeFlags.HasFlag(AccountDetailChangeType.GameAccountLoggedIn);

    public bool IsLoggingOut => ChangeFlags.HasFlag(AccountDetailChangeType.GameAccountLoggedOut);

    public bool IsGameAccountSwitching => ChangeFlags.HasFlag(AccountDetailChangeType.GameAccountSwitched);
}

[Flags]
public enum AccountDetailChangeType
{
    None = 0,
    GameAccountLoggedIn = 1,
    GameAccountLoggedOut = 2,
    GameAccountSwitched = 4,
    AuthenticationMethodAttached = 8,
    AuthenticationMethodDetached = 16,
    EmailAddressVerified = 32,
    EmailAddressAttributed = 64,
    EmailAddressChanged = 128,
}
