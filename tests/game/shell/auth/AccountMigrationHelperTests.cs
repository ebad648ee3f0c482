/*
 * Checks that AccountMigrationHelper moves an account from the two old preference strings into the
 * account store. Import writes both strings and runs the migration, and OldValues shows whether
 * they were removed. The account store works on a real folder, which each test gets for itself.
 */
using Engine;
using Engine.Tests;
using Norvo.Authentication;
using Norvo.Core;
using Norvo.Core.Util;
using Tqv.Authentication;

namespace Tqv.Tests.Shell;

public sealed class AccountMigrationHelperTests : IDisposable
{
    private const string Token =
        """{"token":"t","issued_at":1700000000,"expires_at":1700003600,"auth_context":["INSTALL_CREDENTIALS"]}""";
    private const string InstallCredentials = """{"id":"7","secret":"s"}""";

    private readonly TestFolder place = new();
    private readonly DataFolder folder;
    private readonly InMemoryPreferences preferences = new();
    private readonly AccountStorePreferences accounts;

    public AccountMigrationHelperTests()
    {
        folder = place.Open();
        accounts = new(new SecretStore(folder), preferences, "1");
    }

    public void Dispose()
    {
        // The open folder is closed before the place that holds it is removed.
        folder.Dispose();
        place.Dispose();
    }

    [Fact]
    public void TheAccountOfAnOlderVersionComesAlongOnce()
    {
        Import(Token, InstallCredentials);

        var imported = accounts.GetLastUsedAccount()!;
        Assert.Equal((7, "s"), (imported.InstallCredentials!.Identifier, imported.InstallCredentials.Secret));
        Assert.Equal(TimeUtil.TimestampToDateTime(1700003600L), imported.WuxToken!.ExpiresAt);
        Assert.Empty(OldValues());

        // The account is changed after the first import, so a second one that overwrote it would
        // show.
        var renewed = imported with { WuxToken = imported.WuxToken with { Token = "newer" } };
        accounts.Save(renewed);
        Import(Token, InstallCredentials);
        // The old token doesn't replace the newer one, yet the old strings are cleared again.
        Assert.Equal([renewed], accounts.GetAccounts());
        Assert.Empty(OldValues());
    }

    /// <summary>
    /// In turn: no credentials, no token, a token without fields and broken JSON.
    /// </summary>
    [Theory]
    [InlineData(Token, "")]
    [InlineData("", InstallCredentials)]
    [InlineData("{}", InstallCredentials)]
    [InlineData(Token, "[")]
    public void WhatIsNoAccountStaysWhereItIs(string token, string installCredentials)
    {
        Import(token, installCredentials);

        Assert.Empty(accounts.GetAccounts());
        // The old strings must survive a failed import, since nothing was stored in their place.
        Assert.Equal($"{token}{installCredentials}", OldValues());
    }

    private void Import(string token, string installCredentials)
    {
        preferences.SetString("wux_token", token);
        preferences.SetString("install_credentials", installCredentials);
        AccountMigrationHelper.MigrateOldAccount(preferences, accounts);
    }

    /// <summary>
    /// Joined, so that one comparison covers both keys; the result is empty only when neither holds
    /// text.
    /// </summary>
    private string OldValues() => preferences.GetString("wux_token") + preferences.GetString("install_credentials");
}
