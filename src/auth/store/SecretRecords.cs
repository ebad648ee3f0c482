using Norvo.Core;
using Norvo.Core.JLogger;
using Norvo.Core.JsonUtil;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Norvo.Authentication;

/// <summary>Records that lie among the secrets as one JSON array. Earlier versions kept them in the preferences, from
/// where they are fetched.</summary>
internal sealed class SecretRecords<T>(SecretStore secrets, PreferencesBase preferences, string key)
    where T : JsonRecord<T>, new()
{
    /// <summary>One that can't be read costs only itself, and the text is kept for whoever can mend it.</summary>
    public List<T> Read()
    {
        MovePlainText();
        if (secrets.Get(key) is not { Length: > 0 } text)
            return [];
        var records = new List<T>();
        if (!TryRead(text, records))
        {
            var newKey = $"{key}_damaged_{TimeUtil.CurrentTimestamp()}";
            Log<SecretRecords<T>>.Error("A part of {0} can't be read; all of it is kept as {1}.", key, newKey);
            secrets.Set(newKey, text);
            Write(records);
        }
        return records;
    }

    /// <summary>Puts the record in the place of the one that it replaces, or at the end.</summary>
    public bool Save(T record, Predicate<T> isReplaced)
    {
        var records = Read();
        if (records.FindIndex(isReplaced) is var place and >= 0)
            records[place] = record;
        else
            records.Add(record);
        return Write(records);
    }

    public void Delete(Predicate<T> isDeleted)
    {
        var records = Read();
        records.RemoveAll(isDeleted);
        Write(records);
    }

    public void DeleteAll()
    {
        DeletePlainText();
        secrets.Delete(key);
    }

    /// <summary>False when something was left out.</summary>
    private static bool TryRead(string text, List<T> records)
    {
        var isWhole = true;
        try
        {
            JsonReaderUtils.ParseList(new(text), reader =>
            {
                var element = new JsonReader(reader);
                reader.IgnoreObject();
                try
                {
                    if (JsonRecord<T>.Parse(element) is { } record)
                        records.Add(record);
                }
                catch (ParseException)
                {
                    isWhole = false;
                }
                return true;
            });
            return isWhole;
        }
        catch (ParseException)
        {
            return false;
        }
    }

    private bool Write(List<T> records)
    {
        var json = new JsonFragment();
        json.ArrayBegin();
        foreach (var record in records)
            json.Write(record.ToJson());
        json.ArrayEnd();
        return secrets.Set(key, json.ToString());
    }

    private void MovePlainText()
    {
        var text = preferences.GetString(key);
        // What is there already is written again, for it may not have reached the disk the first time.
        if (text.Length > 0 && secrets.Set(key, secrets.Get(key) ?? text))
            DeletePlainText();
    }

    private void DeletePlainText()
    {
        if (!preferences.HasKey(key))
            return;
        preferences.DeleteKey(key);
        preferences.Save();
    }
}
