using System.Diagnostics.CodeAnalysis;
using System.Threading;

namespace Engine;

/// <summary>Small values under exact keys, each of which keeps its kind: asked for as another kind, a value counts as
/// missing. A change is on disk within a second, without the caller waiting for it.</summary>
public sealed class Preferences : IDisposable
{
    /// <summary>Time for changes that come together to be saved together.</summary>
    private const int Gathering = 100;

    /// <summary>Less than a second, so that even a change right after a save is on disk a second later.</summary>
    private const int BetweenSaves = 900;

    private const int AfterTrouble = 10_000;

    private readonly Lock access = new();
    private readonly Lock saving = new();
    private readonly Dictionary<string, object> values = [];
    private readonly SafeFile? file;
    private readonly Timer? nextSave;
    private long lastSave = -BetweenSaves;

    /// <param name="folder">Null for values that live only as long as the program.</param>
    public Preferences(DataFolder? folder)
    {
        if (folder is null)
            return;
        var stored = new SafeFile(folder, "preferences.txt");
        values = stored.Read(PreferencesText.Parse) ?? values;
        if (!folder.IsWritable)
            return;
        file = stored;
        nextSave = new(_ => Flush());
    }

    /// <summary>Whether there are changes that no save has taken up yet.</summary>
    public bool Changed { get; private set; }

    public IReadOnlyDictionary<string, object> All
    {
        get
        {
            lock (access)
                return new Dictionary<string, object>(values);
        }
    }

    public int GetInt(string key, int otherwise = 0) => Get(key, otherwise);
    public long GetLong(string key, long otherwise = 0) => Get(key, otherwise);
    public float GetFloat(string key, float otherwise = 0) => Get(key, otherwise);
    public double GetDouble(string key, double otherwise = 0) => Get(key, otherwise);
    public bool GetBool(string key, bool otherwise = false) => Get(key, otherwise);

    [return: NotNullIfNotNull(nameof(otherwise))]
    public string? GetString(string key, string? otherwise = "") => Get(key, otherwise);

    public void SetInt(string key, int value) => Set(key, value);
    public void SetLong(string key, long value) => Set(key, value);
    public void SetFloat(string key, float value) => Set(key, value);
    public void SetDouble(string key, double value) => Set(key, value);
    public void SetBool(string key, bool value) => Set(key, value);
    public void SetString(string key, string value) => Set(key, value);

    public bool Has(string key)
    {
        lock (access)
            return values.ContainsKey(key);
    }

    public void Delete(string key)
    {
        lock (access)
            if (values.Remove(key))
                NoteChange();
    }

    public void DeleteAll()
    {
        lock (access)
        {
            values.Clear();
            NoteChange();
        }
    }

    /// <summary>Has the changes saved as soon as may be, without waiting for it.</summary>
    public void Save()
    {
        lock (access)
            if (Changed)
                SaveIn(0);
    }

    /// <summary>Returns when every change is on disk, or can't be brought there.</summary>
    public void Flush()
    {
        lock (saving)
        {
            Dictionary<string, object> snapshot;
            lock (access)
            {
                if (file is null || !Changed)
                    return;
                Changed = false;
                lastSave = Environment.TickCount64;
                snapshot = new(values);
            }
            if (file.Write(PreferencesText.Format(snapshot)))
                return;
            lock (access)
            {
                Changed = true;
                SaveIn(AfterTrouble);
            }
        }
    }

    public void Dispose()
    {
        Flush();
        nextSave?.Dispose();
    }

    private T Get<T>(string key, T otherwise)
    {
        lock (access)
            return values.TryGetValue(key, out var value) && value is T typed ? typed : otherwise;
    }

    private void Set(string key, object value)
    {
        lock (access)
        {
            if (values.TryGetValue(key, out var old) && old.Equals(value))
                return;
            values[key] = value;
            NoteChange();
        }
    }

    private void NoteChange()
    {
        if (!Changed)
            SaveIn(Gathering);
        Changed = true;
    }

    private void SaveIn(int milliseconds) => nextSave?.Change(
        Math.Max(milliseconds, lastSave + BetweenSaves - Environment.TickCount64), Timeout.Infinite);
}
