/*
 * Reads, writes and deletes rows of the settings table by key; the schema version and the spare
 * copy's counter are kept through it too.
 */
using System.Diagnostics.CodeAnalysis;

namespace Tqv.SQLite;

/// <summary>Small texts under keys, kept with the player's puzzles.</summary>
public sealed class SettingDatabase(TqvDatabase database)
{
    [return: NotNullIfNotNull(nameof(defaultValue))]
    public string? LoadSetting(string key, string? defaultValue = null) =>
        (string?)database.SelectScalar($"SELECT setting_value FROM settings WHERE setting_key = {key}") ?? defaultValue;

    public void SaveSetting(string key, string value) => database.Transact(() =>
    {
        // The count of changed rows tells whether the key exists: 0 leads to the insert below.
        // Should a key have several rows, just one is updated.
        var changed = database.Write($"""
            UPDATE settings SET setting_value = {value}
            WHERE id = (SELECT id FROM settings WHERE setting_key = {key} LIMIT 1)
            """);
        if (changed == 0)
            database.Write($"INSERT INTO settings (setting_key, setting_value) VALUES ({key}, {value})");
    });

    public void DeleteSetting(string key) => database.Write($"DELETE FROM settings WHERE setting_key = {key}");
}
