using Norvo.Core;
using Norvo.Core.Util;

namespace Norvo.Authentication;

/// <summary>Keeps the accounts of one app among the secrets of this device.</summary>
public sealed class AccountStorePreferences(
    SecretStore secrets, PreferencesBase preferences, string appId, string preferencesKey = "norvo_accounts_v2")
    : AccountStoreBase
{
    private SecretRecords<AccountDetails>? accounts = new(secrets, preferences, $"{preferencesKey}_{appId}");

    public override AccountDetails? GetLastUsedAccount() =>
        GetAccounts().Where(each => each.CanSignIn).MaxBy(each => each.WuxToken!.IssuedAt);

    public override IReadOnlyList<AccountDetails> GetAccounts() => accounts?.Read() ?? [];

    public override bool Save(AccountDetails account) =>
        accounts?.Save(account, IsInstall(account.InstallCredentials?.Identifier)) == true;

    public override void Delete(long deviceId) => accounts?.Delete(IsInstall(deviceId));

    public override void DeleteAll() => accounts?.DeleteAll();

    public override void Dispose() => accounts = null;

    private static Predicate<AccountDetails> IsInstall(long? id) =>
        account => account.InstallCredentials is { Identifier: var stored } && stored == id;
}
