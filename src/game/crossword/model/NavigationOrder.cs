using System.Collections;

namespace Tqv.Game.Core.Models;

/// <summary>Items in an order in which one goes on from any of them, round and round, without searching for it
/// first.</summary>
internal sealed class NavigationOrder<T> : IReadOnlyCollection<T> where T : class
{
    private readonly LinkedList<T> items = [];
    private readonly Dictionary<T, LinkedListNode<T>> nodes = [];

    public NavigationOrder(IEnumerable<T> items)
    {
        foreach (var item in items)
            nodes.TryAdd(item, this.items.AddLast(item));
    }

    public int Count => items.Count;

    public bool Contains(T item) => nodes.ContainsKey(item);

    /// <summary>The nearest other item that satisfies the predicate, if there is one.</summary>
    public T? Find(T current, SequenceDirection direction, Predicate<T>? predicate) => direction switch
    {
        SequenceDirection.Next => Puzzle.GetNextListItem(nodes.GetValueOrDefault(current), predicate),
        SequenceDirection.Previous => Puzzle.GetPreviousListItem(nodes.GetValueOrDefault(current), predicate),
        _ => throw new ArgumentException($"Invalid SequenceDirection: {direction}"),
    };

    public IEnumerator<T> GetEnumerator() => items.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
