using System.Threading;

namespace Norvo.Core.Util;

/// <summary>Remembers what its loader made for a key. When it is full, further keys are loaded on every look-up.
/// </summary>
/// <remarks>One lock guards everything, so look-ups wait for a slow loader; a loader must not ask for its own key.
/// </remarks>
public class AutoCache<K, V>(Func<K, V> lazyLoadFunc, int capacity = int.MaxValue)
    where K : notnull
{
    private readonly Dictionary<K, V> cache = [];
    private readonly Lock cacheLock = new();

    public int Capacity { get; } = capacity;

    public K[] Keys
    {
        get
        {
            lock (cacheLock)
                return [.. cache.Keys];
        }
    }

    public V[] Values
    {
        get
        {
            lock (cacheLock)
                return [.. cache.Values];
        }
    }

    public V this[K key]
    {
        get
        {
            lock (cacheLock)
            {
                if (cache.TryGetValue(key, out var value))
                    return value;
                value = lazyLoadFunc(key);
                if (cache.Count < Capacity)
                    cache.Add(key, value);
                return value;
            }
        }
    }

    public void Flush()
    {
        lock (cacheLock)
            cache.Clear();
    }
}
