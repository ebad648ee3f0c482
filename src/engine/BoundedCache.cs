using System.Threading;

namespace Engine;

/// <summary>Remembers what was made from a key, and forgets what was not asked for lately: it holds at most
/// <paramref name="most"/> values. Any thread may ask.</summary>
internal sealed class BoundedCache<TKey, TValue>(int most) where TKey : notnull
{
    private readonly Lock access = new();
    private Dictionary<TKey, TValue> young = [];
    private Dictionary<TKey, TValue> old = [];

    public TValue Get(TKey key, Func<TKey, TValue> make)
    {
        lock (access)
        {
            if (young.TryGetValue(key, out var value))
                return value;
            if (!old.TryGetValue(key, out value))
                value = make(key);
            if (young.Count >= most / 2)
                (young, old) = ([], young);
            young.Add(key, value);
            return value;
        }
    }
}
