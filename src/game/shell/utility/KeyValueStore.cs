using Norvo.Core.Util;

namespace Tqv.Utility;

/// <summary>Small things that a manager remembers from run to run, each under a key that he chooses.</summary>
public static class KeyValueStore
{
    /// <summary>Where they are kept: in memory, until a game says otherwise.</summary>
    public static PreferencesBase Preferences { get; set; } = new InMemoryPreferences();

    public static int GetInt(string key) => Preferences.GetInt(key);

    public static long GetLong(string key) => Preferences.GetLong(key);

    public static string GetString(string key) => Preferences.GetString(key);

    public static bool GetBool(string key) => Preferences.GetBool(key);

    public static void SetInt(string key, int value) => Preferences.SetInt(key, value);

    public static void SetLong(string key, long value) => Preferences.SetLong(key, value);

    public static void SetString(string key, string value) => Preferences.SetString(key, value);

    public static void SetBool(string key, bool value) => Preferences.SetBool(key, value);

    public static void Remove(string key) => Preferences.DeleteKey(key);
}
