using System.Numerics;
using Engine;
using Norvo.Core.JLogger;
using Norvo.GameEngine.UI.Layout;

namespace Norvo.GameEngine.UI;

/// <summary>A list of any length: only entries in sight, and a few beyond each edge, have row objects, and these are
/// used again and again.</summary>
public partial class JScrollView
{
    public enum Axis { Vertical, Horizontal }

    public enum SortMethod { JumpToStart, SortInPlace, JumpToEnd }

    /// <summary>Rows that have no height would never fill the view.</summary>
    private const int MostPasses = 64;

    private readonly List<JScrollViewElement> visibleElements = [];
    private readonly List<JScrollViewElement> pooledElements = [];
    private Cursor<JScrollViewElementData> cursor = new();
    private JScrollViewElement? template;
    private IJScrollViewDelegate? scrollViewDelegate;
    private Action<JScrollViewElement>? elementCreated;
    private Node? poolRoot;
    private bool isCursorDirty;
    private bool isPositionDirty;

    /// <summary>The rows are new, and may yet leave a part of the view empty.</summary>
    private bool isUnplaced;

    /// <summary>About how many rows are kept ready beyond each edge of the view.</summary>
    public int BufferElements { get; set; } = 4;

    /// <summary>The direction in which the list runs.</summary>
    public Axis BufferAxis { get; set; }

    public bool IsInitialized { get; private set; }

    public LinkedList<JScrollViewElementData> Data => cursor.Elements;

    private int Along => BufferAxis == Axis.Horizontal ? 0 : 1;

    /// <param name="elementCreated">Told of every new row object.</param>
    public void Initialize(JScrollViewElement template, Action<JScrollViewElement>? elementCreated = null)
    {
        if (Initialize(elementCreated))
            this.template = template;
    }

    public void Initialize(IJScrollViewDelegate scrollViewDelegate, Action<JScrollViewElement>? elementCreated = null)
    {
        if (Initialize(elementCreated))
            this.scrollViewDelegate = scrollViewDelegate;
    }

    public void AddElement(JScrollViewElementData entry)
    {
        if (CanList("add element", "adding"))
            isCursorDirty |= cursor.AddToEnd(entry);
    }

    public void AddElementAtStart(JScrollViewElementData entry)
    {
        if (CanList("add element", "adding"))
            isCursorDirty |= cursor.AddToBeginning(entry);
    }

    /// <summary>Puts an entry before another one.</summary>
    public void InsertElement(JScrollViewElementData anchor, JScrollViewElementData entry)
    {
        if (CanList("insert element", "inserting"))
            isCursorDirty |= cursor.Insert(anchor, entry);
    }

    public void InsertElementAfter(JScrollViewElementData anchor, JScrollViewElementData entry)
    {
        if (CanList("insert element", "inserting"))
            isCursorDirty |= cursor.InsertAfter(anchor, entry);
    }

    public void UpdateElement(JScrollViewElementData entry)
    {
        if (CanList("update element", "updating"))
            isCursorDirty |= cursor.UpdateElement(entry);
    }

    public void RemoveElement(JScrollViewElementData entry)
    {
        if (CanList("remove an element"))
            isCursorDirty |= cursor.RemoveElement(entry);
    }

    public void RemoveElements(IEnumerable<JScrollViewElementData> entries)
    {
        if (CanList("remove elements"))
            isCursorDirty |= cursor.RemoveElements(entries);
    }

    public bool HasElement(JScrollViewElementData entry) => CanList("check for an element") && cursor.HasElement(entry);

    public void Sort(IComparer<JScrollViewElementData>? comparer, SortMethod method)
    {
        if (!CanList("sort"))
            return;
        if (comparer is null)
        {
            Log<JScrollView>.Error("Sort comparer is null");
            return;
        }
        cursor.Sort(comparer, method);
        isCursorDirty = true;
    }

    public void Clear()
    {
        if (!CanList("clear"))
            return;
        UseNewCursor();
        ReturnAllElementsToPool();
    }

    public void JumpToStart()
    {
        if (cursor.FirstElement is { } first)
            cursor.ShiftCursorPosition(first);
    }

    public void JumpToEnd()
    {
        if (cursor.LastElement is { } last)
            cursor.ShiftCursorPosition(last);
    }

    /// <summary>Draws all rows anew.</summary>
    public void Refresh()
    {
        foreach (var element in GetVisibleElements())
        {
            element.OnDeactivate();
            element.Render();
            element.OnActivate();
        }
    }

    /// <summary>The row objects in order, also those just beyond the edges.</summary>
    public List<JScrollViewElement> GetVisibleElements()
    {
        if (isCursorDirty)
            ShowWindow();
        return [.. visibleElements];
    }

    public JScrollPosition? SaveScrollPosition() => cursor is { Start: { } start, End: { } end }
        ? new(start.Value, end.Value, GetNormalizedPosition(Along))
        : null;

    /// <summary>False, and nothing changes, if the list has not both entries any more.</summary>
    public bool LoadScrollPosition(JScrollPosition? position, bool setPosition)
    {
        if (position is null || !cursor.SetCursorPosition(position.StartElement, position.EndElement))
            return false;
        DrawCursorState();
        if (setPosition)
            SetNormalizedPosition(position.Position, Along);
        return true;
    }

    /// <summary>Makes new rows for exactly the entries of the window.</summary>
    public void DrawCursorState()
    {
        StopMovement();
        ReturnAllElementsToPool();
        ShowWindow();
        isCursorDirty = true;
    }

    public int ElementDataCount() => cursor.Count;

    public JScrollViewElementData ElementDataAt(int index) => cursor.ElementAt(index);

    private bool Initialize(Action<JScrollViewElement>? elementCreated)
    {
        if (IsInitialized)
        {
            Log<JScrollView>.Warn("Trying to initialize while already initialized");
            return false;
        }
        IsInitialized = true;
        this.elementCreated = elementCreated;
        UseNewCursor();
        return true;
    }

    private void UseNewCursor()
    {
        cursor = new();
        cursor.OnShiftCursorPosition += Rebuild;
    }

    private bool CanList(string action, string? doing = null)
    {
        if (!IsInitialized)
            Log<JScrollView>.Error($"Trying to {action} before initialization"
                + (doing is null ? "" : $". Call Initialize before {doing} elements"));
        return IsInitialized;
    }

    /// <summary>An edge of the window is no edge of the list.</summary>
    private bool HasMoreEntries(bool atStart) =>
        atStart ? cursor.Start != cursor.FirstElement : cursor.End != cursor.LastElement;

    /// <summary>Begins anew with the entry that the window has gone to.</summary>
    private void Rebuild()
    {
        StopMovement();
        ReturnAllElementsToPool();
        isCursorDirty = true;
        if (IsWorking)
            KeepWindow();
    }

    /// <summary>Has the rows follow list and view. In a tick the window grows and shrinks by one row at each end, but
    /// the view is always full.</summary>
    private void KeepWindow()
    {
        if (isCursorDirty)
            ShowWindow();
        else if (!isPositionDirty)
            return;
        isCursorDirty = isPositionDirty = false;
        for (var pass = 0; pass < MostPasses && MoveWindow(); pass++)
        {
            ShowWindow();
            isCursorDirty = true;
            if (!IsRowMissing(atStart: true) && !IsRowMissing(atStart: false))
                break;
        }
        UpdateBounds();
        if (isUnplaced || movementType == MovementType.Clamped)
            SetContentAnchoredPosition(place.Position + CalculateOffset(Vector2.Zero));
        isUnplaced = false;
    }

    /// <summary>Lets entries into the window and out of it, as the view has room for their rows.</summary>
    private bool MoveWindow()
    {
        if (visibleElements.Count == 0)
            return false;
        var grid = content!.Find<JGridLayoutGroup>();
        var isVertical = BufferAxis == Axis.Vertical;
        var line = grid is null ? 1 : Math.Max(1, isVertical ? grid.HorizontalElements : grid.VerticalElements);
        var lineAxis = isVertical ? JGridLayoutGroup.Axis.Vertical : JGridLayoutGroup.Axis.Horizontal;
        var buffer = (Math.Max(1, BufferElements) + line - 1) / line * line;
        var (count, length) = (visibleElements.Count, viewRect.Size[Along]);

        var addToEnd = EndOf(visibleElements[Math.Clamp(count - buffer + 1, 0, count - 1)]) < length;
        var addToStart = StartOf(visibleElements[Math.Min(count, buffer) - 1]) > 0 || IsRowMissing(atStart: true);
        var removeFromEnd = count > buffer && EndOf(visibleElements[count - buffer - 1]) >= length;
        var removeFromStart = count > buffer && StartOf(visibleElements[buffer]) <= 0;
        return (addToEnd && Repeat(line, cursor.IncrementEnd))
            | (addToStart && Repeat(line, cursor.DecrementStart))
            | (removeFromEnd && Repeat(grid?.GetNumberOfElementsAtEnd(lineAxis) ?? 1, cursor.DecrementEnd))
            | (removeFromStart && Repeat(grid?.GetNumberOfElementsAtStart(lineAxis) ?? 1, cursor.IncrementStart));

        static bool Repeat(int times, Func<bool> move)
        {
            var hasMoved = false;
            for (; times > 0 && move(); times--)
                hasMoved = true;
            return hasMoved;
        }
    }

    /// <summary>Whether a part of the view is empty that further entries could fill.</summary>
    private bool IsRowMissing(bool atStart)
    {
        if (!HasMoreEntries(atStart))
            return false;
        var (start, end, length) = (StartOf(visibleElements[0]), EndOf(visibleElements[^1]), viewRect.Size[Along]);
        return atStart ? start > 0 || (!HasMoreEntries(atStart: false) && end - start < length) : end < length;
    }

    /// <summary>Brings the rows in line with the window. What is in sight stays where it is.</summary>
    private void ShowWindow()
    {
        for (var index = visibleElements.Count - 1; index >= 0; index--)
            if (!cursor.Contains(visibleElements[index].Entry!) || !IsOfRightKind(visibleElements[index]))
                ReturnElementToPool(visibleElements[index]);
        var keeper = visibleElements.MinBy(each => Math.Abs(StartOf(each)))?.Node;
        var start = keeper is null ? 0 : StartOf(keeper);

        var at = 0;
        for (var entry = cursor.Start; entry is not null; entry = entry == cursor.End ? null : entry.Next, at++)
        {
            if (at == visibleElements.Count || visibleElements[at].Entry != entry)
                AddElement(entry, at);
            else if (visibleElements[at].Data != entry.Value || cursor.UpdatedElements.Contains(entry.Value))
                visibleElements[at].Data = entry.Value;
        }
        cursor.UpdatedElements.Clear();
        Node.Stage?.Settle();
        isUnplaced |= keeper is null;
        Shift(start - StartOf(keeper ?? (HasMoreEntries(atStart: true) ? visibleElements[0].Node : content!)));
    }

    private void AddElement(LinkedListNode<JScrollViewElementData> entry, int index)
    {
        var element = GetNewElement(entry.Value);
        element.Entry = entry;
        element.Data = entry.Value;
        visibleElements.Insert(index, element);
        content!.Insert(index, element.Node);
        element.Node.Active = true;
        element.OnActivate();
    }

    private JScrollViewElement GetNewElement(JScrollViewElementData entry)
    {
        var wanted = scrollViewDelegate?.GetScrollViewElement(entry) ?? template!;
        pooledElements.RemoveAll(each => !each.Node.IsAlive);
        if (pooledElements.FindLast(each => each.GetType() == wanted.GetType()) is { } pooled)
        {
            pooledElements.Remove(pooled);
            return pooled;
        }
        var copy = wanted.Node.Copy();
        copy.Active = false;
        var element = copy.Find<JScrollViewElement>()!;
        elementCreated?.Invoke(element);
        return element;
    }

    private bool IsOfRightKind(JScrollViewElement element) =>
        element.Data == element.Entry!.Value
        || scrollViewDelegate is null
        || scrollViewDelegate.GetScrollViewElement(element.Entry.Value).GetType() == element.GetType();

    private void ReturnElementToPool(JScrollViewElement element)
    {
        // Else the focus would come back with another entry. The view keeps it, so that the next keys still scroll.
        if (Node.Stage?.Keyboard is { Focus: { } focus } keyboard
            && focus.FindAbove<JScrollViewElement>().Contains(element))
            keyboard.SetFocus(Node, byKeyboard: keyboard.ShownFocus is not null);
        if (poolRoot is null)
            Node.Add(poolRoot = new() { Name = "PoolRoot", Active = false });
        element.OnDeactivate();
        element.Node.Active = false;
        poolRoot.Add(element.Node);
        visibleElements.Remove(element);
        pooledElements.Add(element);
    }

    private void ReturnAllElementsToPool()
    {
        while (visibleElements.Count > 0)
            ReturnElementToPool(visibleElements[^1]);
    }

    /// <summary>Where something begins along the list, seen from the start of the view.</summary>
    private float StartOf(Node node) =>
        node.BoxIn(viewRect) is var box && BufferAxis == Axis.Vertical ? box.Top : box.Left;

    private float StartOf(JScrollViewElement element) => StartOf(element.Node);

    private float EndOf(JScrollViewElement element) =>
        element.Node.BoxIn(viewRect) is var box && BufferAxis == Axis.Vertical ? box.Bottom : box.Right;

    /// <summary>Moves the content along the list without disturbing what else moves it now.</summary>
    private void Shift(float way)
    {
        var step = BufferAxis == Axis.Vertical ? new Vector2(0, -way) : new Vector2(way, 0);
        content!.AnchoredPosition += step;
        contentStart += step;
        lastPlace = lastPlace with { Position = lastPlace.Position + step };
    }
}
