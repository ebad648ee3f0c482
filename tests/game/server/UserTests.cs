/*
 * Checks how a user's settings and counters are read, changed, persisted and brought over from the
 * older database. Start makes a new User over the same database and preferences, which is how a
 * test plays the next run of the game. Move does the transfer for a player who installed the game
 * a given number of days ago.
 */
using Norvo.Core.Util;
using Tqv.Game.Managers;
using Tqv.Tests.Crossword.Storage;
using Tqv.Utility;

namespace Tqv.Tests.Server;

public sealed class UserTests : IDisposable
{
    private readonly LocalDatabaseManger database = Databases.Create();

    /// <summary>
    /// The preferences are static. A fresh store for each test keeps values written by one from
    /// being read in another.
    /// </summary>
    public UserTests() => KeyValueStore.Preferences = new InMemoryPreferences();

    public void Dispose() => database.Dispose();

    [Fact]
    public void AChangeIsToldOnceAndOutlivesTheRunWhenItIsPersisted()
    {
        var settings = Start().Settings;
        List<SettingKey> told = [];
        // The event is static, so the handler hears of changes to any settings object and has to
        // be removed again below.
        UserSettings.SettingChanged += Note;
        settings.FrenzyMode = true;
        settings.SocialNotifications = false;
        settings.GridSelectionColor = GridSelectionColorName.Gold;
        UserSettings.SettingChanged -= Note;
        // Setting FrenzyMode to true is not told. The other two are told once each, in the order
        // they were made.
        Assert.Equal([SettingKey.SocialNotification, SettingKey.GridSelectionColor], told);
        // Before Persist a new user still reads the old value, so the change has lived only in the
        // object.
        Assert.True(Start().Settings.SocialNotifications);

        settings.Persist();
        Assert.True(
            Start().Settings is { SocialNotifications: false, GridSelectionColor: GridSelectionColorName.Gold });

        void Note(object? sender, SettingChangedEventArgs change) => told.Add(change.Setting);
    }

    /// <summary>
    /// "2x" is no colour, no truth value and no number. Each reader falls back to its own default
    /// instead of failing.
    /// </summary>
    [Fact]
    public void WhatIsNoValueReadsAsTheUsualOne()
    {
        foreach (var key in new[] { "GridSelectionColor", "ShowTimer", "GameCenterPostProgress", "CoinsSpent" })
            KeyValueStore.SetString(key, "2x");
        Assert.True(Start() is
        {
            CoinsSpent: 0,
            Settings.GridSelectionColor: GridSelectionColorName.Blue,
            Settings.ShowTimer: true,
            Settings.GameCenterPostProgress: false,
        });
    }

    [Fact]
    public void WhatAnOlderVersionKeptInTheDatabaseIsBroughtOverOnce()
    {
        database.SettingDatabase.SaveSetting("SessionCount", "12");
        database.SettingDatabase.SaveSetting("ShowTimer", "False");
        database.SettingDatabase.SaveSetting("PersistentSeeWrong", "False");
        Move(Start().Settings, daysSinceInstall: 4);

        var user = Start();
        // The 14 sessions are the 12 from the database and one for each of the two users made
        // here. The old PersistentSeeWrong is found again in the setting for midis.
        Assert.True(user is { SessionCount: 14, Settings: { ShowTimer: false, PersistentSeeWrongMidis: false } });
        user.Settings.ShowTimer = user.Settings.PersistentSeeWrongMidis = true;
        // The database still says False for both settings, so a second transfer would undo the
        // changes made just above.
        Move(user.Settings, daysSinceInstall: 5);
        Assert.True(user.Settings is { ShowTimer: true, PersistentSeeWrongMidis: true });
    }

    /// <summary>
    /// The transfer runs on the day of the install and again on the third day, and the second must
    /// not overwrite the choice made in between.
    /// </summary>
    [Fact]
    public void ANewPlayerKeepsTheChoicesOfHisFirstDays()
    {
        var settings = Start().Settings;
        Move(settings, daysSinceInstall: 0);
        settings.PersistentSeeWrongMinis = false;
        Move(settings, daysSinceInstall: 3);
        Assert.False(settings.PersistentSeeWrongMinis);
    }

    private User Start() => new(1, database);

    private void Move(UserSettings settings, int daysSinceInstall) => settings.DataTransferFromDBToPlayerPrefs(
        TimeUtil.CurrentDateTime().AddDays(-daysSinceInstall), database.SettingDatabase);
}
