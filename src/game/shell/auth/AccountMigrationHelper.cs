/*
 * Moves an account from two preference strings into the account store: it parses both, builds the
 * account, saves it unless the store knows it, and only then deletes the strings. Each early
 * return, and an exception before the deletion, leaves them in place for a later call.
 */
using Norvo.Authentication;
using Norvo.Core.JLogger;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;

namespace Tqv.Authentication;

/// <summary>An older version kept the player's account among its preferences.</summary>
public sealed class AccountMigrationHelper
{
    private const string TokenKey = "wux_token";
    private const string InstallCredentialsKey = "install_credentials";

    private AccountMigrationHelper() { }

    /// <summary>Brings that account along, once. What can't be brought along stays where it is.</summary>
    public static void MigrateOldAccount(PreferencesBase preferences, AccountStoreBase accountStore)
    {
        try
        {
            var token = WuxToken.Parse(preferences.GetString(TokenKey));
            var installCredentials = InstallCredentials.Parse(preferences.GetString(InstallCredentialsKey));
            if (AccountDetails.CreateAccountDetails(token, installCredentials) is not { } account)
                return;
            var install = account.InstallCredentials!.Identifier;
            // Accounts are matched by install identifier, so a run that saved the account but
            // broke off before the deletion doesn't save it again next time.
            var isKnown = accountStore.GetAccounts().Any(each => each.InstallCredentials?.Identifier == install);
            if (!isKnown && !accountStore.Save(account))
                return;
            preferences.DeleteKey(TokenKey);
            preferences.DeleteKey(InstallCredentialsKey);
            preferences.Save();
        }
        catch (Exception trouble)
        {
            Log<AccountMigrationHelper>.Error(trouble, "The account of an older version can't be read.");
        }
    }
}
