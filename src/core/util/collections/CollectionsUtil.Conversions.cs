using System.Diagnostics.CodeAnalysis;
using Norvo.Core.ErrorHandling;

namespace Norvo.Core.Util;

// Loosely typed values as values of one type, singly and in walks over lists and records.
public static partial class CollectionsUtil
{
    /// <summary>The types that other kinds of values are converted to.</summary>
    private static readonly Dictionary<Type, Func<object?, object>> Converters = new()
    {
        [typeof(int)] = value => ConvertInvariant.ToInt32(value),
        [typeof(long)] = value => ConvertInvariant.ToInt64(value),
        [typeof(bool)] = value => ConvertInvariant.ToBoolean(value),
        [typeof(double)] = value => ConvertInvariant.ToDouble(value),
        [typeof(float)] = value => ConvertInvariant.ToSingle(value),
        [typeof(string)] = ConvertInvariant.ToString,
    };

    /// <summary>Whether the value is, or converts to, a <typeparamref name="T"/>. Only a conversion that fails raises
    /// an error, and only with <paramref name="throwOnError"/>.</summary>
    public static bool ConvertValue<T>(object? obj, bool throwOnError, [MaybeNullWhen(false)] out T result)
    {
        result = default;
        if (obj is T typed)
        {
            result = typed;
            return true;
        }
        if (!Converters.TryGetValue(typeof(T), out var convert))
            return obj is null && typeof(T) == typeof(object);
        try
        {
            result = (T)convert(obj);
            return true;
        }
        catch (Exception) when (!throwOnError)
        {
            return false;
        }
    }

    /// <summary>Elements that do not convert are left out, or raise an error with
    /// <paramref name="throwOnError"/>.</summary>
    [return: NotNullIfNotNull(nameof(objList))]
    public static List<T>? ListObjectToListT<T>(IList<object?>? objList, bool throwOnError)
    {
        if (objList is null)
            return null;
        var result = new List<T>(objList.Count);
        foreach (var element in objList)
        {
            if (ConvertValue<T>(element, throwOnError, out var value))
                result.Add(value);
        }
        return result;
    }

    /// <summary>Calls the action with every value that is there and converts.</summary>
    public static void SafeForEach<T>(this IDictionary<string, object?> dict, Action<string, T> predicate) =>
        ForEachConverted(dict, predicate);

    public static void SafeForEach<T>(this IDictionary<string, T> dict, Action<string, T> predicate) =>
        ForEachConverted(dict, predicate);

    /// <summary>Calls the action, which may add to the list, with every value that is there and converts.</summary>
    public static void SafeForEach<T>(this IList<object?> list, Action<T> predicate) =>
        ForEachConverted(list, predicate);

    public static void SafeForEach<T>(this IList<T> list, Action<T> predicate) => ForEachConverted(list, predicate);

    private static void ForEachConverted<TElement, T>(IDictionary<string, TElement> dict, Action<string, T> action)
    {
        if (!Preconditions.NotNull(action))
            return;
        foreach (var (key, element) in dict)
        {
            if (element is not null && ConvertValue<T>(element, false, out var value))
                action(key, value);
        }
    }

    private static void ForEachConverted<TElement, T>(IList<TElement> list, Action<T> action)
    {
        if (!Preconditions.NotNull(action))
            return;
        for (var index = 0; index < list.Count; index++)
        {
            if (list[index] is { } element && ConvertValue<T>(element, false, out var value))
                action(value);
        }
    }
}
