/*
 * Checks the in-memory preferences: one value per key whatever its kind, defaults for missing
 * keys, and the flag for unsaved changes. Each test gets a new store.
 */
using Norvo.Core.Util;

namespace Norvo.Core.Tests.Util;

public class PreferencesTests
{
    private readonly InMemoryPreferences preferences = new();

    [Fact]
    public void AKeyHoldsOneValueOfTheLastKind()
    {
        preferences.SetInt("key", 5);
        preferences.SetString("key", "x");

        Assert.Equal("x", preferences.GetString("key"));
        // The string has replaced the number, so reading it as an int gives the default.
        Assert.Equal(7, preferences.GetInt("key", 7));
        preferences.SetString("key", null);
        // A stored null is a value: it wins over the default, and the key exists.
        Assert.Null(preferences.GetString("key", "default"));
        Assert.True(preferences.HasKey("key"));
    }

    [Fact]
    public void AMissingKeyGivesTheDefault()
    {
        Assert.Equal("", preferences.GetString("key"));
        Assert.Null(preferences.GetString("key", null));
        Assert.Equal(0.5, preferences.GetDouble("key", 0.5));
        Assert.False(preferences.GetBool("key"));
    }

    [Fact]
    public void EveryChangeWaitsToBeSaved()
    {
        Assert.False(preferences.IsChanged);
        // Deleting counts as a change even if the key was never there.
        preferences.DeleteKey("never set");
        Assert.True(preferences.IsChanged);
        preferences.Save();
        Assert.False(preferences.IsChanged);
        preferences.SetBool("key", true);
        Assert.True(preferences.IsChanged);
    }
}
