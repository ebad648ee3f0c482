namespace Engine;

/// <summary>Rebuilds what was marked, once a frame: widths measured, then placed, then heights measured, then placed.
/// </summary>
public sealed class Layout
{
    private readonly List<Node> marked = [];

    /// <summary>A rebuild is running now.</summary>
    public bool IsRebuilding { get; private set; }

    internal bool HasWork => marked.Count > 0;

    /// <summary>Has the layout that this node takes part in rebuilt before the next frame.</summary>
    public void Mark(Node node)
    {
        var root = RootOf(node);
        if (Answers<ILayoutController>(root) && !marked.Contains(root))
            marked.Add(root);
        node.Invalidate();
    }

    /// <summary>Rebuilds this node and all below it at once.</summary>
    public void Rebuild(Node root)
    {
        var wasRebuilding = IsRebuilding;
        IsRebuilding = true;
        try
        {
            Measure(root, static element => element.MeasureWidth());
            Place(root, static controller => controller.SetLayoutHorizontal());
            Measure(root, static element => element.MeasureHeight());
            Place(root, static controller => controller.SetLayoutVertical());
        }
        finally
        {
            IsRebuilding = wasRebuilding;
        }
    }

    /// <summary>The size that the layout elements of a node ask for; 0 where none says anything.</summary>
    public static LayoutSize SizeOf(Node node, Axis axis)
    {
        var minimum = Largest(node, axis, static size => size.Minimum);
        return new(
            minimum,
            Math.Max(minimum, Largest(node, axis, static size => size.Preferred)),
            Largest(node, axis, static size => size.Flexible));
    }

    internal void RebuildMarked()
    {
        var roots = marked.ToArray();
        marked.Clear();
        foreach (var root in roots)
            if (root.IsVisible)
                Rebuild(root);
    }

    /// <summary>The topmost node whose layout depends on this one.</summary>
    private static Node RootOf(Node node)
    {
        while (node.Parent is { } parent && Answers<LayoutGroup>(parent))
            node = parent;
        return node;
    }

    private static bool Answers<T>(Node node) where T : class =>
        node.Components.Any(each => each is T && each.IsWorking);

    private static void Measure(Node node, Action<ILayoutElement> measure)
    {
        if (!node.IsVisible)
            return;
        foreach (var child in node.Children.ToArray())
            Measure(child, measure);
        foreach (var component in node.Components.ToArray())
            if (component is ILayoutElement element && component.IsWorking)
                measure(element);
    }

    private static void Place(Node node, Action<ILayoutController> place)
    {
        if (!node.IsVisible)
            return;
        // What sizes the node itself comes before what places its children.
        foreach (var component in node.Components.Where(each => each is not LayoutGroup).ToArray())
            if (component is ILayoutController controller && component.IsWorking)
                place(controller);
        foreach (var component in node.Components.OfType<LayoutGroup>().ToArray())
            if (component.IsWorking)
                place(component);
        foreach (var child in node.Children.ToArray())
            Place(child, place);
    }

    private static float Largest(Node node, Axis axis, Func<LayoutSize, float> part)
    {
        var (priority, largest) = (int.MinValue, 0f);
        foreach (var component in node.Components)
        {
            if (component is not ILayoutElement element || !component.IsWorking || element.LayoutPriority < priority)
                continue;
            var size = part(axis == Axis.Horizontal ? element.Width : element.Height);
            if (size < 0)
                continue;
            largest = element.LayoutPriority > priority ? size : Math.Max(largest, size);
            priority = element.LayoutPriority;
        }
        return largest;
    }
}
