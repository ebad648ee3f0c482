/*
 * Tests the stores for accounts and persons without signing in. Records made by the helpers
 * Account and Person are saved, sometimes read back after a Start, and compared. Some tests put
 * text under Key directly, to play damaged data or data from an earlier version.
 */
using Norvo.Core.Tests;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication.Tests;

public class StoreTests : AuthenticationTest
{
    /// <summary>
    /// Has to match the name under which the store keeps the accounts of app "7", or the planted
    /// texts would not be found.
    /// </summary>
    private const string Key = "norvo_accounts_v2_7";

    [Fact]
    public void EachInstallHasOnePlaceAndTheNewestTokenWins()
    {
        Accounts.Save(Account(1, issuedAt: 50));
        Accounts.Save(Account(2, issuedAt: 90));
        Accounts.Save(Account(3, issuedAt: 90));
        // Replaces the first record of install 1 and keeps its place in front. It was saved last,
        // but its token is older than those of 2 and 3.
        Accounts.Save(Account(1, issuedAt: 60));
        Start();

        Assert.Equal([1, 2, 3], Installs());
        // 2 and 3 share the newest time, and the one saved first wins.
        Assert.Equal(Account(2, issuedAt: 90), Accounts.GetLastUsedAccount());
        Accounts.Delete(2);
        Assert.Equal([1, 3], Installs());
        Accounts.DeleteAll();
        Assert.Null(Accounts.GetLastUsedAccount());
    }

    /// <summary>An account of a later version may know more than we do.</summary>
    [Theory]
    [InlineData("""[{A},{"install_credentials":7},{"wux_token":{"issued_at":"x"},"later":[{}]},null]""", 2)]
    [InlineData("""[{A},{A""", 1)]
    [InlineData("""{"a":1}""", 0)]
    [InlineData("?", 0)]
    public void WhatCanBeReadOfADamagedTextIsUsedAndTheTextIsKept(string text, int expected)
    {
        // The account's JSON without its outer braces, so that {A} makes a whole object and {A one
        // that is cut off.
        var account = $"{Account(1, 5).ToJson()}"[1..^1];
        Secrets.Set(Key, text = text.Replace("A", account));

        using var log = new CapturedLog();
        Assert.Equal(expected, Accounts.GetAccounts().Count);
        Assert.Equal(expected > 0, Accounts.GetLastUsedAccount() is not null);

        // Both readings above may log only one line between them. Its last word, without the full
        // stop, is the key under which the damaged text was put aside.
        var newKey = Assert.Single(log.Lines).Split(' ')[^1].TrimEnd('.');
        // The text is kept whole, including what could not be read.
        Assert.Equal(text, Secrets.Get(newKey));
        Assert.DoesNotContain("geheim", log.Lines[0]);
    }

    [Fact]
    public void AccountsOfAnEarlierVersionLeaveThePreferences()
    {
        Preferences.SetString(Key, $"[{Account(1, 5).ToJson()}]");

        // Reading is what moves the accounts: afterwards the key is gone from Preferences, and the
        // next start finds them in Secrets.
        Assert.Equal([1], Installs());
        Assert.False(Preferences.HasKey(Key));
        Start();
        Assert.Equal([1], Installs());
    }

    [Fact]
    public void OfAllPersonsOnlyTheLastOneIsRemembered()
    {
        // A second store on the same data as Persons, to see what lies beneath the wrapper.
        var store = new SsoTokenStorePreferences(Secrets, Preferences, "7");
        store.Save(Person(5, issuedAt: 1));
        store.Save(Person(6, issuedAt: 3));
        store.Save(Person(7, issuedAt: 2));

        // Person 6 has the newest token, although 7 was saved later.
        Assert.Equal(Person(6, issuedAt: 3), Persons.Get());
        Persons.Save(Person(5, issuedAt: 4));
        // Saving through Persons leaves one person, while the inner store had kept several.
        Assert.Equal([Person(5, issuedAt: 4)], store.Get());
        Persons.Delete();
        Assert.Null(Persons.Get());
    }

    [Fact]
    public void AnAccountIsWrittenWithoutItsSecrets()
    {
        // The error carries credentials of its own, so its text could give the secret away too.
        var error = new IdentityErrorInfo(default, default, LoginCredentials: new(default, "5", "geheim"));
        var text = $"{Account(1, 5)} {Person(5, 1)} {error}";

        Assert.DoesNotContain("geheim", text);
        // The player's id must still be there, so leaving out the whole content would not do.
        Assert.Contains("\"player_id\":\"101\"", text);
    }

    /// <summary>
    /// The install secret and the token are the same word, so one search finds either of them.
    /// </summary>
    private static AccountDetails Account(int install, int issuedAt) => new(
        new(install, "geheim"), new(true, 7, [], new(100 + install), false, default),
        new("geheim", DateTime.UnixEpoch.AddSeconds(issuedAt), DateTime.UnixEpoch.AddDays(30), []),
        Metadata: new() { ["seen"] = true });

    private static SsoTokenInfo Person(int id, int issuedAt) => new(
        new UserAccount() with { Id = new Juid(id) }, new("geheim", DateTime.UnixEpoch.AddSeconds(issuedAt), []));

    private IEnumerable<long> Installs() => Accounts.GetAccounts().Select(each => each.InstallCredentials!.Identifier);
}
