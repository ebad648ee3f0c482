using Engine;

namespace Tqv.Utility;

/// <summary>Lends copies of a view that many stand of on a screen, and keeps for the next screen what comes back.
/// </summary>
public sealed class ObjectPool<T> : Node where T : Node
{
    private readonly Func<T> build;
    private readonly int initialSize;
    private readonly bool destroyExtra;

    /// <summary>Also those that are lent.</summary>
    private readonly List<T> copies = [];

    /// <param name="parent">The pool ends with it.</param>
    /// <param name="initialSize">So many are made before anybody asks.</param>
    /// <param name="destroyExtra">Keeps no more than these when all come back.</param>
    public ObjectPool(Node parent, Func<T> build, int initialSize, bool destroyExtra = true)
    {
        (this.build, this.initialSize, this.destroyExtra) = (build, initialSize, destroyExtra);
        Active = false;
        parent.Add(this);
        Stage?.Loop.Routines.Start(Fill(), this);
    }

    public int Count => copies.Count;

    public T GetObject(Node parent)
    {
        var copy = Children.LastOrDefault() as T ?? Create();
        parent.Add(copy);
        return copy;
    }

    public void ReturnObjectToPool(T copy) => Add(copy);

    public void ReturnAllObjectsToPool()
    {
        copies.RemoveAll(static copy => !copy.IsAlive);
        var kept = destroyExtra ? Math.Min(initialSize, copies.Count) : copies.Count;
        foreach (var extra in copies.Skip(kept))
            extra.Destroy();
        copies.RemoveRange(kept, copies.Count - kept);
        foreach (var copy in copies)
            ReturnObjectToPool(copy);
    }

    /// <summary>One in a tick, so that nobody notices.</summary>
    private IEnumerator<Wait?> Fill()
    {
        yield return Wait.Seconds(0.5);
        while (copies.Count < initialSize)
        {
            Add(Create());
            yield return null;
        }
    }

    private T Create()
    {
        var copy = build();
        copies.Add(copy);
        return copy;
    }
}
