namespace Norvo.Authentication;

/// <summary>Remembers the accounts that were signed in on this device. After its end it knows none.</summary>
public abstract class AccountStoreBase : IDisposable
{
    /// <summary>The one whose token is the newest, or null.</summary>
    public abstract AccountDetails? GetLastUsedAccount();

    public abstract IReadOnlyList<AccountDetails> GetAccounts();

    /// <summary>Takes the place of what was stored for the same install. False when it may be forgotten with the end
    /// of the program.</summary>
    public abstract bool Save(AccountDetails account);

    /// <param name="deviceId">The number of the install.</param>
    public abstract void Delete(long deviceId);

    public abstract void DeleteAll();

    public abstract void Dispose();
}
