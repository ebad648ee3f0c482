using System.Globalization;
using Engine;
using Norvo.Core.ErrorHandling;
using Norvo.Core.JLogger;
using Norvo.Core.Util;

namespace Norvo.Core.EngineUtil;

/// <summary>Small harmless values in the file of the engine, which is stored soon after each change. Only whole
/// numbers, floats and texts are kept there; the other kinds are written as one of them. Secrets belong into the
/// <see cref="SecretStore"/>.</summary>
public sealed class EnginePreferences : PreferencesBase
{
    private readonly Preferences store = Application.Main.Preferences;
    private bool isChanged;

    public override bool IsChanged => isChanged;

    public override int GetInt(string key, int defaultVal) => IsKey(key) ? store.GetInt(key, defaultVal) : defaultVal;

    public override float GetFloat(string key, float defaultVal) =>
        IsKey(key) ? store.GetFloat(key, defaultVal) : defaultVal;

    public override string? GetString(string key, string? defaultVal) =>
        IsKey(key) ? store.GetString(key, defaultVal) : defaultVal;

    public override long GetLong(string key, long defaultVal)
    {
        if (GetString(key, null) is not { } text)
            return defaultVal;
        try
        {
            return long.Parse(text, CultureInfo.InvariantCulture);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            Log<EnginePreferences>.Error("FormatException: {0}. Stack trace: {1}", e.Message, e.StackTrace);
            return defaultVal;
        }
    }

    public override double GetDouble(string key, double defaultVal) =>
        StringUtil.TryParseInvariant(GetString(key, null), out double value) ? value : defaultVal;

    public override bool GetBool(string key, bool defaultVal = false) => GetInt(key, defaultVal ? 1 : 0) != 0;

    public override void SetInt(string key, int val) => Change(key, () => store.SetInt(key, val));

    public override void SetFloat(string key, float val) => Change(key, () => store.SetFloat(key, val));

    public override void SetString(string key, string? val) => Change(key, () => store.SetString(key, val ?? ""));

    public override void SetLong(string key, long val) => SetString(key, val.ToString(CultureInfo.InvariantCulture));

    public override void SetDouble(string key, double val)
    {
        var text = val.ToString("G15", CultureInfo.InvariantCulture);
        var isExact = double.Parse(text, CultureInfo.InvariantCulture).Equals(val);
        SetString(key, isExact ? text : val.ToString("G17", CultureInfo.InvariantCulture));
    }

    public override void SetBool(string key, bool val) => SetInt(key, val ? 1 : 0);

    public override bool HasKey(string key) => IsKey(key) && store.Has(key);

    public override void DeleteKey(string key) => Change(key, () => store.Delete(key));

    public override void DeleteAll()
    {
        store.DeleteAll();
        isChanged = true;
    }

    public override void Save()
    {
        store.Save();
        isChanged = false;
    }

    private static bool IsKey(string key) => Preconditions.NotNullOrEmpty(key);

    private void Change(string key, Action change)
    {
        if (!IsKey(key))
            return;
        change();
        isChanged = true;
    }
}
