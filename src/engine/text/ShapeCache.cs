/*
 * Keeps shaped texts in two generations under one lock: a hit in the young one returns at once,
 * while a hit in the old one or a fresh shaping is added to the young.
 */
using System.Threading;

namespace Engine;

/// <summary>Remembers the texts shaped lately. It forgets those that nobody asked for since.</summary>
internal sealed class ShapeCache(Func<string, ShapedText> shape)
{
    private const int Most = 2000;

    private readonly Lock access = new();
    private Dictionary<string, ShapedText> young = [];
    private Dictionary<string, ShapedText> old = [];

    public int Count => young.Count + old.Count;

    public ShapedText Get(string text)
    {
        lock (access)
        {
            if (young.TryGetValue(text, out var shaped))
                return shaped;
            if (!old.TryGetValue(text, out shaped))
                shaped = shape(text);
            // At 1000 young texts the old ones are dropped and the young take their place, so at
            // most 2000 stay.
            if (young.Count >= Most / 2)
                (young, old) = ([], young);
            young.Add(text, shaped);
            return shaped;
        }
    }
}
