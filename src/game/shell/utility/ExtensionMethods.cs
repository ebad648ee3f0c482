/*
 * Shuffles a list in place, from its end to its start, with a shared or a given generator.
 */
namespace Tqv.Utility;

public static class ExtensionMethods
{
    public static void Shuffle<T>(this IList<T> list) => list.Shuffle(Random.Shared);

    /// <summary>The same seed gives the same order.</summary>
    public static void Shuffle<T>(this IList<T> list, Random generator)
    {
        for (var last = list.Count - 1; last > 0; last--)
        {
            // The upper bound is exclusive, so an item may also stay put.
            var chosen = generator.Next(last + 1);
            (list[chosen], list[last]) = (list[last], list[chosen]);
        }
    }
}
