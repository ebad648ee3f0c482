/*
 * Checks, on a fresh in-memory database for each test, what a change of owner clears and that
 * settings are keyed and stored as exact text.
 */
using Tqv.Game.Managers;

namespace Tqv.Tests.Crossword.Storage;

public sealed class LocalDatabaseMangerTests : IDisposable
{
    private readonly LocalDatabaseManger manager = Databases.Create();

    public void Dispose() => manager.Dispose();

    [Fact]
    public void Another_player_finds_neither_puzzles_nor_trophies()
    {
        var settings = manager.SettingDatabase;
        manager.PuzzleDatabase.CreatePuzzles([Databases.CreateDaily("2026-01-05")]);
        settings.SaveSetting("TrophyGold", "1");
        settings.SaveSetting("Sound", "off");

        // The first owner takes over what was stored before any was set, and naming him again
        // clears nothing; 100002 then finds no puzzle or trophy but keeps Sound.
        manager.SetOwner("100001");
        manager.SetOwner("100001");
        Assert.NotNull(manager.PuzzleDatabase.GetTodayPuzzleRecord());

        manager.SetOwner("100002");
        Assert.Null(manager.PuzzleDatabase.GetTodayPuzzleRecord());
        Assert.Equal("none", settings.LoadSetting("TrophyGold", "none"));
        Assert.Equal("off", settings.LoadSetting("Sound"));
    }

    [Fact]
    public void A_setting_is_replaced_and_may_hold_any_text()
    {
        var settings = manager.SettingDatabase;
        settings.SaveSetting("it's", "first");
        settings.SaveSetting("it's", "'); DELETE FROM settings; --");

        Assert.Equal("'); DELETE FROM settings; --", settings.LoadSetting("it's"));
        // The key stands without quotes in the SQL, so it must travel as a parameter: pasted in,
        // its apostrophe would break the statement.
        Assert.Equal(1L, manager.TqvDatabase.SelectScalar(
            $"SELECT count(*) FROM settings WHERE setting_key = {"it's"}"));
        Assert.Null(settings.LoadSetting("IT'S"));
    }
}
