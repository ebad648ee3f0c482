namespace Norvo.GameEngine.UI;

public partial class JScrollView
{
    /// <summary>A list of entries, and a window on it: the run of entries that have rows. The window is empty only when
    /// the list is. Every edit answers whether the rows have to follow.</summary>
    public sealed class Cursor<T> where T : class, IEquatable<T>
    {
        private LinkedListNode<T>? start;
        private LinkedListNode<T>? end;

        /// <summary>The window has been moved to a single entry, and its rows begin anew there.</summary>
        public event Action? OnShiftCursorPosition;

        public LinkedList<T> Elements { get; } = new();

        public LinkedListNode<T>? Start { get => start; set => start = value; }

        public LinkedListNode<T>? End { get => end; set => end = value; }

        public LinkedListNode<T>? FirstElement => Elements.First;

        public LinkedListNode<T>? LastElement => Elements.Last;

        public int Count => Elements.Count;

        /// <summary>Entries whose rows have to be drawn anew.</summary>
        public Queue<T> UpdatedElements { get; } = new();

        public bool IncrementEnd() => Move(ref end, end?.Next);

        public bool DecrementEnd() => start != end && Move(ref end, end?.Previous);

        public bool IncrementStart() => start != end && Move(ref start, start?.Next);

        public bool DecrementStart() => Move(ref start, start?.Previous);

        public bool AddToEnd(T entry) => Include(Elements.AddLast(entry));

        public bool AddToBeginning(T entry) => Include(Elements.AddFirst(entry));

        /// <summary>Puts an entry before another one.</summary>
        public bool Insert(T anchor, T entry) => Find(anchor) is { } node && Include(Elements.AddBefore(node, entry));

        public bool InsertAfter(T anchor, T entry) =>
            Find(anchor) is { } node && Include(Elements.AddAfter(node, entry));

        public bool RemoveElement(T entry)
        {
            if (Find(entry) is not { } node)
                return false;
            var wasInside = Contains(node);
            if (node == start && node == end)
                start = end = node.Next ?? node.Previous;
            else if (node == start)
                start = node.Next;
            else if (node == end)
                end = node.Previous;
            Elements.Remove(node);
            return wasInside;
        }

        public bool RemoveElements(IEnumerable<T> entries) => entries.ToArray().Count(RemoveElement) > 0;

        /// <summary>Puts an entry in the place of the one that it equals.</summary>
        public bool UpdateElement(T entry)
        {
            if (Find(entry) is not { } node)
                return false;
            node.Value = entry;
            if (!Contains(node))
                return false;
            UpdatedElements.Enqueue(entry);
            return true;
        }

        public bool HasElement(T entry) => Find(entry) is not null;

        public LinkedListNode<T>? Find(T entry)
        {
            var node = Elements.First;
            while (node is not null && !node.Value.Equals(entry))
                node = node.Next;
            return node;
        }

        public T ElementAt(int index) => Elements.ElementAt(index);

        /// <summary>Whether a place in the list lies inside of the window.</summary>
        public bool Contains(LinkedListNode<T> node)
        {
            for (var inside = start; inside is not null; inside = inside == end ? null : inside.Next)
                if (inside == node)
                    return true;
            return false;
        }

        /// <summary>False, and nothing changes, if the list doesn't have both entries in this order.</summary>
        public bool SetCursorPosition(T startEntry, T endEntry)
        {
            var (first, last) = (Find(startEntry), Find(endEntry));
            for (var node = first; node is not null; node = node.Next)
            {
                if (node != last)
                    continue;
                (start, end) = (first, last);
                return true;
            }
            return false;
        }

        public bool ShiftCursorPosition(LinkedListNode<T> node)
        {
            start = end = node;
            OnShiftCursorPosition?.Invoke();
            return true;
        }

        public bool ShiftCursorPosition(T entry) => Find(entry) is { } node && ShiftCursorPosition(node);

        /// <summary>The window keeps its place, or goes to one of the ends.</summary>
        public void Sort(IComparer<T> comparer, SortMethod method)
        {
            var node = Elements.First;
            foreach (var entry in Elements.Order(comparer).ToArray())
            {
                node!.Value = entry;
                node = node.Next;
            }
            if (Count > 0 && method != SortMethod.SortInPlace)
                ShiftCursorPosition(method == SortMethod.JumpToStart ? FirstElement! : LastElement!);
        }

        private static bool Move(ref LinkedListNode<T>? edge, LinkedListNode<T>? to)
        {
            if (to is null)
                return false;
            edge = to;
            return true;
        }

        /// <summary>The first two entries of a list open its window. After that it grows when the view has
        /// room.</summary>
        private bool Include(LinkedListNode<T> node)
        {
            if (start is null)
                start = end = node;
            else if (start == end && node.Previous == end)
                end = node;
            else if (start == end && node.Next == start)
                start = node;
            return Contains(node) || node.Previous == end || node.Next == start;
        }
    }
}
