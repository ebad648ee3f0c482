using System.Collections;
using System.Collections.ObjectModel;
using System.Text;

namespace Norvo.Core.Util;

/// <summary>What the system does with sequences, and with records: dictionaries from text to loosely typed values, as
/// servers send them.</summary>
public static partial class CollectionsUtil
{
    private static readonly ValuePrinter Printer = new(
        Absent: "null",
        List: new("[ ", " ]", Separator: ", "),
        Dictionary: new("{ ", " }", Separator: ", ", Equal: " = "));

    public static bool IsEmpty<T>(IEnumerable<T>? enumerable) => enumerable is null || !enumerable.Any();

    public static int CountElements<T>(IEnumerable<T>? enumerable) => enumerable?.Count() ?? 0;

    public static TSource[] ToArrayNoLinq<TSource>(IEnumerable<TSource> source)
    {
        ArgumentNullException.ThrowIfNull(source);
        return [.. source];
    }

    public static bool SequenceEqual<T>(IEnumerable<T> seq1, IEnumerable<T> seq2) => seq1.SequenceEqual(seq2);

    /// <summary>Whether both hold the same entries, in whatever order.</summary>
    public static bool SameContents<TKey, TValue>(IDictionary<TKey, TValue>? dict1, IDictionary<TKey, TValue>? dict2)
    {
        if (dict1 is null || dict2 is null)
            return dict1 == dict2;
        return dict1.Count == dict2.Count
            && dict1.All(entry => dict2.TryGetValue(entry.Key, out var value) && Equals(entry.Value, value));
    }

    public static Dictionary<TKey, TResultValue> MapValues<TSourceValue, TKey, TResultValue>(
        Dictionary<TKey, TSourceValue> source, Func<TSourceValue, TResultValue> lambda,
        IEqualityComparer<TKey>? comparer = null)
        where TKey : notnull
    {
        ArgumentNullException.ThrowIfNull(source);
        ArgumentNullException.ThrowIfNull(lambda);
        return source.ToDictionary(entry => entry.Key, entry => lambda(entry.Value), comparer);
    }

    /// <summary>The first of the smallest elements.</summary>
    public static Option<TSource> MinNoLinq<TSource>(IEnumerable<TSource> source, Comparison<TSource> comparison)
        where TSource : class
    {
        ArgumentNullException.ThrowIfNull(source);
        ArgumentNullException.ThrowIfNull(comparison);
        var smallest = Option<TSource>.None();
        foreach (var element in source)
        {
            if (smallest.IsEmpty || comparison(element, smallest.Value) < 0)
                smallest = Option<TSource>.Some(element);
        }
        return smallest;
    }

    /// <summary>A list refuses a range beyond its end; any other sequence gives what there is.</summary>
    public static IEnumerable<T> GetRange<T>(IEnumerable<T> enumerable, int index, int count) =>
        enumerable is List<T> list
            ? list.GetRange(index, count)
            : [.. enumerable.Where((_, position) => position >= index && position < index + count)];

    public static IEnumerable<T> Yield<T>(T value)
    {
        yield return value;
    }

    /// <summary>A view, not a copy: later changes show through.</summary>
    public static ReadOnlyDictionary<TKey, TValue> AsReadOnly<TKey, TValue>(IDictionary<TKey, TValue> dictionary)
        where TKey : notnull => new(dictionary);

    /// <summary>Copies a record with all records and lists in it; texts and other objects are shared.</summary>
    public static Dictionary<string, object?> CloneDictionary(IDictionary<string, object?> dict) => Clone(dict, 1);

    /// <inheritdoc cref="CloneDictionary"/>
    public static List<object?> CloneList(IList<object?> list) => Clone(list, 1);

    /// <summary>The record on one line. Servers limit the length of this text, so its form is fixed.</summary>
    public static string GetContentsAsString(IDictionary dict) => Printer.Print(dict);

    public static void GetContentsAsString(IDictionary dict, StringBuilder sb) => Printer.Append(sb, dict);

    public static string GetCollectionAsString(IEnumerable collection) => Printer.Print(collection);

    public static void GetCollectionAsString(IEnumerable collection, StringBuilder sb) =>
        Printer.Append(sb, collection);

    private static Dictionary<string, object?> Clone(IDictionary<string, object?> dict, int level) =>
        dict.ToDictionary(entry => entry.Key, entry => CloneValue(entry.Value, level));

    private static List<object?> Clone(IList<object?> list, int level) =>
        [.. list.Select(value => CloneValue(value, level))];

    private static object? CloneValue(object? value, int level) => value switch
    {
        IDictionary<string, object?> or IList<object?> when level == Nesting.MaxLevels =>
            throw new InvalidOperationException(Nesting.TooDeep),
        IDictionary<string, object?> dict => Clone(dict, level + 1),
        IList<object?> list => Clone(list, level + 1),
        _ => value,
    };
}
