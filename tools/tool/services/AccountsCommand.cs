/*
 * Prints one line for each account in the local account store, without signing in, and puts a star
 * before the account that equals the store's last used one.
 */
using Norvo.Authentication;

namespace Tools.Services;

public static class AccountsCommand
{
    public static readonly ToolCommand Command = new(
        "accounts", "", "the accounts that this device remembers; the next sign-in takes the one with the star",
        words => GameHost.Run(words, new ConsoleCallbacks(), (services, _) =>
        {
            var store = services.Get<AccountStoreBase>();
            var next = store.GetLastUsedAccount();
            foreach (var account in store.GetAccounts())
                Console.WriteLine($"{(account == next ? '*' : ' ')} {AccountLine.Describe(account)}");
            return Task.FromResult(0);
        }));
}
