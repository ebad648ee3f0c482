/*
 * Looks up one entry of a dictionary and raises an exception when it is missing or null. Every
 * getter here ends in GetPresentOrThrow, which does the lookup. Over loosely typed values the
 * result is then checked or converted, while over a dictionary of the wanted type it goes back as
 * found. Getters of dictionaries and lists hand out the stored object itself unless elements have
 * to be converted.
 */
using Norvo.Core.ErrorHandling;

namespace Norvo.Core.Util;

// The getters for fields that must be there: what is missing or of the wrong kind is an error. Only an absent key is
// none, but a failed check in the log and the zero of the type.
public static partial class CollectionsUtil
{
    /// <summary>The value, which must be of that very type; nothing is converted.</summary>
    public static T GetObjectOrThrow<T>(this IDictionary<string, object?> dict, string key) =>
        GetPresentOrThrow(dict, key) switch
        {
            T typed => typed,
            null => default!,
            var value => throw new Exception(
                $"The value for {key} is not of type {KnownTypes.NameOf(typeof(T))}: "
                + $"{StringUtil.ToStringInvariant(value)}, actual type: {KnownTypes.NameOf(value.GetType())}"),
        };

    /// <summary>
    /// The type of the dictionary already vouches for the value, so no check of the kind is needed
    /// here.
    /// </summary>
    public static T GetObjectOrThrow<T>(this IDictionary<string, T> dict, string key) => GetPresentOrThrow(dict, key);

    public static int GetIntOrThrow(this IDictionary<string, object?> dict, string key) =>
        ConvertInvariant.ToInt32(GetPresentOrThrow(dict, key));

    public static int GetIntOrThrow(this IDictionary<string, int> dict, string key) => GetPresentOrThrow(dict, key);

    public static long GetLongOrThrow(this IDictionary<string, object?> dict, string key) =>
        ConvertInvariant.ToInt64(GetPresentOrThrow(dict, key));

    public static long GetLongOrThrow(this IDictionary<string, long> dict, string key) => GetPresentOrThrow(dict, key);

    public static double GetDoubleOrThrow(this IDictionary<string, object?> dict, string key) =>
        ConvertInvariant.ToDouble(GetPresentOrThrow(dict, key));

    public static double GetDoubleOrThrow(this IDictionary<string, double> dict, string key) =>
        GetPresentOrThrow(dict, key);

    /// <summary>
    /// Goes through double and then narrows, so digits beyond the precision of float are rounded
    /// away, and a value such as 1e300 becomes infinity without an exception.
    /// </summary>
    public static float GetFloatOrThrow(this IDictionary<string, object?> dict, string key) =>
        (float)dict.GetDoubleOrThrow(key);

    public static float GetFloatOrThrow(this IDictionary<string, float> dict, string key) =>
        GetPresentOrThrow(dict, key);

    public static bool GetBoolOrThrow(this IDictionary<string, object?> dict, string key) =>
        ConvertInvariant.ToBoolean(GetPresentOrThrow(dict, key));

    public static bool GetBoolOrThrow(this IDictionary<string, bool> dict, string key) => GetPresentOrThrow(dict, key);

    public static decimal GetDecimalOrThrow(this IDictionary<string, object?> dict, string key) =>
        ConvertInvariant.ToDecimal(GetPresentOrThrow(dict, key));

    public static decimal GetDecimalOrThrow(this IDictionary<string, decimal> dict, string key) =>
        GetPresentOrThrow(dict, key);

    /// <summary>
    /// Does not insist on a stored string: a value of another type is turned into text, where
    /// GetObjectOrThrow with string would refuse it.
    /// </summary>
    public static string GetStringOrThrow(this IDictionary<string, object?> dict, string key) =>
        StringUtil.ToStringInvariant(GetPresentOrThrow(dict, key));

    /// <summary>
    /// The empty text can only stand for a null key, because a null value has already raised an
    /// exception in the lookup.
    /// </summary>
    public static string GetStringOrThrow(this IDictionary<string, string> dict, string key) =>
        GetPresentOrThrow(dict, key) ?? "";

    /// <summary>
    /// The value must be a Dictionary of exactly these type arguments; another implementation of
    /// IDictionary is refused. A null key gives null.
    /// </summary>
    public static Dictionary<string, object?> GetDictionaryOrThrow(
        this IDictionary<string, object?> dict, string key) => dict.GetObjectOrThrow<Dictionary<string, object?>>(key);

    /// <summary>Every element must convert to the type.</summary>
    public static List<T> GetListOrThrow<T>(this IDictionary<string, object?> dict, string key) =>
        ListObjectToListT<T>(dict.GetObjectOrThrow<List<object?>>(key), true)!;

    /// <summary>
    /// Returns the stored list, not a copy, so changes by the caller show in the dictionary.
    /// </summary>
    public static List<T> GetListOrThrow<T>(this IDictionary<string, List<T>> dict, string key) =>
        GetPresentOrThrow(dict, key);

    private static T GetPresentOrThrow<T>(IDictionary<string, T> dict, string key)
    {
        // Must come before the lookup, since a Dictionary raises its own exception for a null key.
        if (!Preconditions.NotNull(key))
            return default!;
        if (!dict.TryGetValue(key, out var value))
            throw new Exception($"The given dictionary does not have an entry for {key}");
        // Fires for reference and nullable types only. A stored 0 or false is a value like any
        // other and is returned.
        return value ?? throw new Exception($"The value for {key} in the dictionary was null.");
    }
}
