/*
 * Bridges sequences and options; both flattening methods are lazy and drop empty options.
 */
namespace Norvo.Core.Util;

public static class OptionExtensions
{
    /// <summary>
    /// A null or empty collection gives an empty option, and so does a null first element, even if
    /// others follow.
    /// </summary>
    public static Option<T> FirstOption<T>(this IEnumerable<T?>? collection)
        where T : class => Option<T>.Create(collection?.FirstOrDefault());

    public static IEnumerable<T> Flatten<T>(this IEnumerable<Option<T>> options)
        where T : class
    {
        foreach (var option in options)
        {
            if (option.IsSet)
                yield return option.Value;
        }
    }

    public static IEnumerable<KeyValuePair<T, TU>> FlattenValues<T, TU>(
        this IEnumerable<KeyValuePair<T, Option<TU>>> data)
        where TU : class
    {
        foreach (var (key, option) in data)
        {
            if (option.IsSet)
                yield return new(key, option.Value);
        }
    }
}
