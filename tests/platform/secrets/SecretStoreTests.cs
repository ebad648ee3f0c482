/*
 * Checks that SecretStore keeps its values from run to run and gets over damage to its two files,
 * the secrets and their key. With opens the test folder, builds a new store on it and closes the
 * folder again, so each call acts like a new start that knows only what is on disk. Between the
 * calls the tests change the files by hand, and place.Said shows what was reported.
 */
using System.Text;
using Engine.Tests;

namespace Norvo.Core.Tests;

public sealed class SecretStoreTests : IDisposable
{
    private const string Secret = "geheim täglich 🧩";

    private readonly TestFolder place = new();

    private string Stored => place.File("secrets.bin");

    private string Key => place.File("secrets.key");

    public void Dispose() => place.Dispose();

    [Fact]
    public void ASecretComesBackAndNobodyElseCanReadIt()
    {
        Assert.True(With(store => store.Set("account", Secret) && store.Set("empty", "")));

        // An empty secret is still a secret and comes back as "", while an unknown name gives
        // null.
        Assert.Equal((Secret, "", null), With(store => (store.Get("account"), store.Get("empty"), store.Get("none"))));
        Assert.Empty(place.Said);
        foreach (var file in Directory.GetFiles(place.Path, "secrets*"))
        {
            // Latin1 turns every byte into one character, so the search works on any content.
            Assert.DoesNotContain("geheim", Encoding.Latin1.GetString(File.ReadAllBytes(file)));
            if (!OperatingSystem.IsWindows())
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
        }
    }

    [Fact]
    public void ADamagedFileCostsNothingNotEvenTheLatestChange()
    {
        // The deletion comes last, so a copy from before it would bring "gone" back. The copy has
        // to be as new as the file.
        With(store => store.Set("account", Secret) && store.Set("gone", Secret) && store.Delete("gone"));
        var whole = File.ReadAllBytes(Stored);
        for (var position = 0; position < whole.Length; position += 7)
        {
            var damaged = whole.ToArray();
            damaged[position] ^= 1;
            File.WriteAllBytes(Stored, damaged);

            Assert.Equal((Secret, null), With(store => (store.Get("account"), store.Get("gone"))));
            Assert.Contains("its last good copy is used", Assert.Single(place.Said));
            // The messages pile up over the runs, and Assert.Single needs exactly one for each
            // position.
            place.Said.Clear();
        }
    }

    [Fact]
    public void ADamagedKeyCostsNothing()
    {
        With(store => store.Set("account", Secret));
        File.WriteAllBytes(Key, File.ReadAllBytes(Key)[..16]);

        Assert.Equal(Secret, With(store => store.Get("account")));
        Assert.Contains("its last good copy is used", Assert.Single(place.Said));
    }

    [Fact]
    public void WithoutTheKeyItBeginsAnewAndTheOldFileWaitsForIt()
    {
        With(store => store.Set("account", Secret));
        var (key, stored) = (File.ReadAllBytes(Key), File.ReadAllBytes(Stored));
        File.Delete(Key);
        // With this copy left, the key would be restored as in the test above.
        File.Delete(Key + ".old");

        Assert.Null(With(store => store.Get("account")));
        Assert.True(With(store => store.Set("account", "new")));
        Assert.Equal("new", With(store => store.Get("account")));

        Assert.StartsWith($"The key {Key} is missing", Assert.Single(place.Said));
        File.WriteAllBytes(Key, key);
        // The old file is found by its content, so its new name doesn't matter. Single also shows
        // that just one file holds it.
        File.WriteAllBytes(Stored, Assert.Single(
            Directory.GetFiles(place.Path).Select(File.ReadAllBytes), each => each.SequenceEqual(stored)));
        Assert.Equal(Secret, With(store => store.Get("account")));
    }

    [Fact]
    public void AKeyThatCantBeReadIsLeftAloneAndSoIsWhatItOpens()
    {
        With(store => store.Set("account", Secret));
        var (key, stored) = (File.ReadAllBytes(Key), File.ReadAllBytes(Stored));
        File.WriteAllBytes(Key, key[1..]);
        File.Delete(Key + ".old");

        // Set returns false because nothing reaches the disk, but the value can be read until the
        // run ends.
        Assert.Equal((null, false, "new"), With(
            store => (store.Get("account"), store.Set("account", "new"), store.Get("account"))));

        Assert.StartsWith("Nothing secret is kept beyond this run", Assert.Single(place.Said));
        Assert.Equal(key[1..], File.ReadAllBytes(Key));
        Assert.Equal(stored, File.ReadAllBytes(Stored));
    }

    [Fact]
    public void WhatCouldNotBeStoredIsStoredWithTheNextChange()
    {
        // A directory in the place of the new key file makes storing fail until it is removed
        // below.
        Directory.CreateDirectory(place.File("secrets.key.new"));
        With(store =>
        {
            Assert.False(store.Set("account", Secret));
            // Even deleting an unknown name returns false, as "account" is still not stored.
            Assert.False(store.Delete("none"));
            Assert.Equal(Secret, store.Get("account"));
            Directory.Delete(place.File("secrets.key.new"));
            return store.Set("other", "");
        });

        Assert.Equal(Secret, With(store => store.Get("account")));
    }

    /// <summary>
    /// The folder is closed when use returns, so use must return finished values and nothing that
    /// reads the store later.
    /// </summary>
    private T With<T>(Func<SecretStore, T> use)
    {
        using var folder = place.Open();
        return use(new(folder));
    }
}
