using System.Threading;
using Norvo.Core.Util;

namespace Norvo.Core.Tasks;

/// <summary>Keeps the values that were used last and fetches those that are missing. Two requests for one missing
/// key fetch twice. For any thread.</summary>
public abstract class AsyncCacheBase<TKey, TValue>(int max)
    where TKey : notnull
    where TValue : class
{
    public const int DefaultMax = 1024;

    private readonly Dictionary<TKey, LinkedListNode<(TKey Key, TValue Value)>> cache = new(max);

    /// <summary>The value used last stands first.</summary>
    private readonly LinkedList<(TKey Key, TValue Value)> list = new();

    private readonly Lock lockObject = new();

    protected AsyncCacheBase()
        : this(DefaultMax)
    {
    }

    public virtual int Count
    {
        get
        {
            lock (lockObject)
                return cache.Count;
        }
    }

    /// <summary>Empty when there is no such value; the next request asks again.</summary>
    public virtual Task<Option<TValue>> Get(TKey key)
    {
        lock (lockObject)
        {
            if (GetDirectUnlocked(key) is { IsSet: true } found)
                return Task.FromResult(found);
        }
        return Fetch(key).CallbackOrForwardErrors(fetched =>
        {
            if (fetched.Result is not { IsSet: true } value)
                return default;
            lock (lockObject)
            {
                UpdateUnlocked(key, value.Value);
                return GetDirectUnlocked(key);
            }
        });
    }

    /// <summary>The values that were there or could be fetched.</summary>
    public virtual Task<IReadOnlyDictionary<TKey, TValue>> Get(IReadOnlySet<TKey> keys)
    {
        Dictionary<TKey, TValue> results;
        lock (lockObject)
            results = GetDirectUnlocked(keys);
        if (results.Count == keys.Count)
            return Task.FromResult<IReadOnlyDictionary<TKey, TValue>>(results);

        var missingKeys = keys.Where(key => !results.ContainsKey(key)).ToHashSet();
        return Fetch(missingKeys).CallbackOrForwardErrors(IReadOnlyDictionary<TKey, TValue> (fetched) =>
        {
            lock (lockObject)
            {
                UpdateUnlocked(fetched.Result);
                foreach (var key in missingKeys)
                    if (cache.TryGetValue(key, out var node))
                        results[key] = node.Value.Value;
            }
            return results;
        });
    }

    public virtual Option<TValue> GetDirect(TKey key)
    {
        lock (lockObject)
            return GetDirectUnlocked(key);
    }

    public virtual IReadOnlyDictionary<TKey, TValue> GetDirect(IReadOnlySet<TKey> keys)
    {
        lock (lockObject)
            return GetDirectUnlocked(keys);
    }

    /// <summary>Whether the value was stored: one that is not newer than the cached one is not.</summary>
    public virtual bool Update(TKey key, TValue updated)
    {
        lock (lockObject)
            return UpdateUnlocked(key, updated);
    }

    /// <summary>The keys whose values were stored. More values than there is room for are all kept.</summary>
    public virtual HashSet<TKey> Update(IReadOnlyDictionary<TKey, TValue> updates)
    {
        lock (lockObject)
            return UpdateUnlocked(updates);
    }

    public virtual void Evict(TKey key)
    {
        lock (lockObject)
            EvictUnlocked(key);
    }

    public virtual void EvictAll()
    {
        lock (lockObject)
            EvictAllUnlocked();
    }

    protected abstract Task<Option<TValue>> Fetch(TKey key);

    /// <summary>Keys without a value are absent from the answer.</summary>
    protected abstract Task<IReadOnlyDictionary<TKey, TValue>> Fetch(IReadOnlySet<TKey> keys);

    /// <summary>Whether <paramref name="other"/> replaces the cached value. It must not call the cache.</summary>
    protected abstract bool IsNewer(TValue original, TValue other);

    private Option<TValue> GetDirectUnlocked(TKey key)
    {
        if (!cache.TryGetValue(key, out var node))
            return default;
        Touch(node);
        return Option<TValue>.Some(node.Value.Value);
    }

    private Dictionary<TKey, TValue> GetDirectUnlocked(IReadOnlySet<TKey> keys)
    {
        var found = new Dictionary<TKey, TValue>();
        foreach (var key in keys)
            if (GetDirectUnlocked(key) is { IsSet: true } value)
                found[key] = value.Value;
        return found;
    }

    private bool UpdateUnlocked(TKey key, TValue updated)
    {
        if (!cache.ContainsKey(key) && cache.Count >= max)
            EvictOldestUnlocked();
        return StoreUnlocked(key, updated);
    }

    private HashSet<TKey> UpdateUnlocked(IReadOnlyDictionary<TKey, TValue> updates)
    {
        if (updates.Count > max)
            EvictAllUnlocked();
        while (cache.Count > 0 && cache.Count > max - updates.Count)
            EvictOldestUnlocked();
        return [.. from update in updates where StoreUnlocked(update.Key, update.Value) select update.Key];
    }

    private bool StoreUnlocked(TKey key, TValue updated)
    {
        if (!cache.TryGetValue(key, out var node))
        {
            cache[key] = list.AddFirst((key, updated));
            return true;
        }
        Touch(node);
        if (!IsNewer(node.Value.Value, updated))
            return false;
        node.Value = (key, updated);
        return true;
    }

    private void Touch(LinkedListNode<(TKey Key, TValue Value)> node)
    {
        list.Remove(node);
        list.AddFirst(node);
    }

    private void EvictOldestUnlocked()
    {
        if (list.Last is { } oldest)
            EvictUnlocked(oldest.Value.Key);
    }

    private void EvictUnlocked(TKey key)
    {
        if (cache.Remove(key, out var node))
            list.Remove(node);
    }

    private void EvictAllUnlocked()
    {
        cache.Clear();
        list.Clear();
    }
}
