/*
 * Reads values out of string-keyed dictionaries and falls back on a default from the caller.
 * Dictionaries of loose objects go through a type test in GetOrDefault or a conversion in
 * GetConverted, while those with one value type are read as they are, mostly through GetObject.
 * Both ways end in TryGet, which looks the key up, and usually pass TryGetPresent, which also
 * counts a stored null as missing. No getter writes to the dictionary, so a default that is handed
 * out is not stored in it.
 */
using System.Diagnostics.CodeAnalysis;
using Norvo.Core.ErrorHandling;

namespace Norvo.Core.Util;

// The getters that never fail: what is missing or of the wrong kind gives the caller's default.
public static partial class CollectionsUtil
{
    /// <summary>
    /// A stored null gives the default as well. For a value type such as int only the key decides:
    /// a stored 0 is returned, even if the default is 5.
    /// </summary>
    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static T? GetObject<T>(this IDictionary<string, T> dict, string key, T? defaultValue) =>
        TryGetPresent(dict, key, out var value) ? value : defaultValue;

    /// <summary>The value if it is of that very type; nothing is converted.</summary>
    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static T? GetOrDefault<T>(this IDictionary<string, object?> dict, string key, T? defaultValue) =>
        TryGetPresent(dict, key, out var value) && value is T typed ? typed : defaultValue;

    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static T? GetOrDefault<T>(this IDictionary<string, T> dict, string key, T? defaultValue) =>
        dict.GetObject(key, defaultValue);

    /// <summary>
    /// Text or another kind of number may do, as far as ConvertInvariant takes it; what it rejects
    /// by throwing becomes the default in GetConverted.
    /// </summary>
    public static int GetInt(this IDictionary<string, object?> dict, string key, int defaultValue) =>
        GetConverted(dict, key, ConvertInvariant.ToInt32, defaultValue);

    public static int GetInt(this IDictionary<string, int> dict, string key, int defaultValue) =>
        dict.GetObject(key, defaultValue);

    public static long GetLong(this IDictionary<string, object?> dict, string key, long defaultValue) =>
        GetConverted(dict, key, ConvertInvariant.ToInt64, defaultValue);

    public static long GetLong(this IDictionary<string, long> dict, string key, long defaultValue) =>
        dict.GetObject(key, defaultValue);

    /// <summary>
    /// GetFloat reads through this method too, so a change here reaches both.
    /// </summary>
    public static double GetDouble(this IDictionary<string, object?> dict, string key, double defaultValue) =>
        GetConverted(dict, key, ConvertInvariant.ToDouble, defaultValue);

    public static double GetDouble(this IDictionary<string, double> dict, string key, double defaultValue) =>
        dict.GetObject(key, defaultValue);

    /// <summary>A value beyond the range of a float is an infinity, not the default.</summary>
    public static float GetFloat(this IDictionary<string, object?> dict, string key, float defaultValue) =>
        (float)dict.GetDouble(key, defaultValue);

    public static float GetFloat(this IDictionary<string, float> dict, string key, float defaultValue) =>
        dict.GetObject(key, defaultValue);

    public static bool GetBool(this IDictionary<string, object?> dict, string key, bool defaultValue) =>
        GetConverted(dict, key, ConvertInvariant.ToBoolean, defaultValue);

    public static bool GetBool(this IDictionary<string, bool> dict, string key, bool defaultValue) =>
        dict.GetObject(key, defaultValue);

    /// <summary>
    /// Converts straight to decimal and not by way of GetDouble, which would round the digits to
    /// binary.
    /// </summary>
    public static decimal GetDecimal(this IDictionary<string, object?> dict, string key, decimal defaultValue) =>
        GetConverted(dict, key, ConvertInvariant.ToDecimal, defaultValue);

    public static decimal GetDecimal(this IDictionary<string, decimal> dict, string key, decimal defaultValue) =>
        dict.GetObject(key, defaultValue);

    /// <summary>
    /// The lambda is needed to turn the int into an int?, as a method group that returns int does
    /// not fit a Func that returns int?. A stored null gives the default.
    /// </summary>
    public static int? GetNullableInt(this IDictionary<string, object?> dict, string key, int? defaultValue) =>
        GetConverted(dict, key, value => ConvertInvariant.ToInt32(value), defaultValue);

    /// <summary>
    /// Calls TryGet and not TryGetPresent, so a stored null is an answer of its own: with null
    /// under the key and a default of 5 the result is null, whereas the overload for loose objects
    /// gives 5.
    /// </summary>
    public static int? GetNullableInt(this IDictionary<string, int?> dict, string key, int? defaultValue) =>
        TryGet(dict, key, out var value) ? value : defaultValue;

    public static long? GetNullableLong(this IDictionary<string, object?> dict, string key, long? defaultValue) =>
        GetConverted(dict, key, value => ConvertInvariant.ToInt64(value), defaultValue);

    public static long? GetNullableLong(this IDictionary<string, long?> dict, string key, long? defaultValue) =>
        TryGet(dict, key, out var value) ? value : defaultValue;

    public static bool? GetNullableBool(this IDictionary<string, object?> dict, string key, bool? defaultValue) =>
        GetConverted(dict, key, value => ConvertInvariant.ToBoolean(value), defaultValue);

    public static bool? GetNullableBool(this IDictionary<string, bool?> dict, string key, bool? defaultValue) =>
        TryGet(dict, key, out var value) ? value : defaultValue;

    /// <summary>
    /// Takes values of any type and gives their invariant text; only an absent key or a null leads
    /// to the default.
    /// </summary>
    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static string? GetString<T>(this IDictionary<string, T> dict, string key, string? defaultValue) =>
        TryGetPresent(dict, key, out var value) ? StringUtil.ToStringInvariant(value) : defaultValue;

    /// <summary>
    /// Only a Dictionary of exactly this type matches; one with string values, say, gives the
    /// default. The caller gets the stored instance, so changes to it show in the outer dictionary.
    /// </summary>
    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static Dictionary<string, object?>? GetDictionary(
        this IDictionary<string, object?> dict, string key, Dictionary<string, object?>? defaultValue) =>
        dict.GetOrDefault(key, defaultValue);

    /// <summary>
    /// When nothing fits, the result is a new empty dictionary that is not linked to the outer one:
    /// what is added to it does not appear there.
    /// </summary>
    public static Dictionary<string, object?> GetDictionaryOrDefault(
        this IDictionary<string, object?> dict, string key) => dict.GetDictionary(key, null) ?? [];

    /// <summary>The nested record as a dictionary of one type. A value of another type is an error.</summary>
    public static Dictionary<string, T> GetDictionaryOrDefault<T>(this IDictionary<string, object?> dict, string key) =>
        dict.GetDictionaryOrDefault(key).ToDictionary(entry => entry.Key, entry => (T)entry.Value!);

    /// <summary>
    /// Needs a List of objects; an array or a List of int gives the default. The stored list itself
    /// is returned, not a copy.
    /// </summary>
    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static List<object?>? GetList(
        this IDictionary<string, object?> dict, string key, List<object?>? defaultValue) =>
        dict.GetOrDefault(key, defaultValue);

    /// <summary>The elements that convert to the type; the others are left out.</summary>
    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static List<T>? GetList<T>(this IDictionary<string, object?> dict, string key, List<T>? defaultValue) =>
        ListObjectToListT<T>(dict.GetList(key, null), false) ?? defaultValue;

    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static List<T>? GetList<T>(this IDictionary<string, List<T>> dict, string key, List<T>? defaultValue) =>
        dict.GetObject(key, defaultValue);

    /// <summary>
    /// The result is a new list in either case, so changing it leaves the dictionary alone. Empty
    /// may mean that the list is missing or that no element converted.
    /// </summary>
    public static List<T> GetListOrDefault<T>(this IDictionary<string, object?> dict, string key) =>
        dict.GetList<T>(key, null) ?? [];

    /// <summary>
    /// Unlike the overload for loose objects, this returns the stored list itself if there is one.
    /// </summary>
    public static List<T> GetListOrDefault<T>(this IDictionary<string, List<T>> dict, string key) =>
        dict.GetList(key, null) ?? [];

    private static T GetConverted<T>(
        IDictionary<string, object?> dict, string key, Func<object?, T> convert, T defaultValue)
    {
        // Keeps null away from the converter, whose answer for it could otherwise pass for a real
        // value.
        if (!TryGetPresent(dict, key, out var value))
            return defaultValue;
        // Covers the conversion alone; an exception from the lookup above still reaches the
        // caller.
        try
        {
            return convert(value);
        }
        catch (Exception)
        {
            return defaultValue;
        }
    }

    /// <summary>
    /// The null test matters for reference and nullable types; for a plain value type it is always
    /// true.
    /// </summary>
    private static bool TryGetPresent<T>(IDictionary<string, T> dict, string key, [NotNullWhen(true)] out T? value) =>
        TryGet(dict, key, out value) && value is not null;

    /// <summary>An absent key is a failed check in the log, and no entry.</summary>
    private static bool TryGet<T>(IDictionary<string, T> dict, string key, [MaybeNullWhen(false)] out T value)
    {
        // Must be set first, since the lookup that would assign it is skipped when the key is
        // null.
        value = default;
        // The key is checked before the lookup because a Dictionary throws on a null key.
        return Preconditions.NotNull(key) && dict.TryGetValue(key, out value);
    }
}
