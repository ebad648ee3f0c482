using SkiaSharp;

namespace Engine;

/// <summary>
/// A piece of what can be seen: a rectangle in a tree, which draws itself, then its components, then its children.
/// Kinds of nodes override <see cref="Draw"/>; behaviour comes from components.
/// </summary>
public partial class Node : IMortal
{
    private readonly List<Node> children = [];
    private readonly List<Component> components = [];
    private float opacity = 1;
    private float? clipCorner;
    private int order;
    private bool active = true;
    private bool keepsDrawing;
    private bool isOrderMixed;
    private Func<Node>? builder;

    public string Name { get; set; } = "";

    /// <summary>False once it was destroyed. Whatever answers late asks this first.</summary>
    public bool IsAlive { get; private set; } = true;

    public Node? Parent { get; private set; }

    /// <summary>In the order of drawing: by <see cref="Order"/>, then as they were added.</summary>
    public IReadOnlyList<Node> Children
    {
        get => ChildrenInOrder();
        init
        {
            foreach (var child in value)
                Add(child);
        }
    }

    public IReadOnlyList<Component> Components
    {
        get => components;
        init
        {
            foreach (var component in value)
                Attach(component);
        }
    }

    /// <summary>The stage it stands on, or null while it belongs to no tree that is shown.</summary>
    public Stage? Stage { get; private set; }

    /// <summary>Its own switch; an inactive node hides all below it.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value)
                return;
            active = value;
            MarkMoved();
            UpdateVisible();
            Parent?.TellChildrenChanged();
        }
    }

    /// <summary>On a stage, with itself and all nodes above active.</summary>
    public bool IsVisible { get; private set; }

    /// <summary>Of itself and all below it together.</summary>
    public float Opacity { get => opacity; set => SetPlace(ref opacity, value); }

    /// <summary>Cuts off what its children draw outside of it, with round corners of this radius; null cuts
    /// nothing.</summary>
    public float? ClipCorner { get => clipCorner; set => SetLook(ref clipCorner, value); }

    /// <summary>Among its siblings: a higher one is drawn later, and so lies on top.</summary>
    public int Order
    {
        get => order;
        set
        {
            SetLook(ref order, value);
            if (Parent is not null)
                Parent.isOrderMixed = true;
        }
    }

    /// <summary>How far from its rectangle it and all below it draw at most. With that known it costs nothing while it
    /// is out of sight, as most rows of a long page are.</summary>
    public float? Reach { get; set; }

    /// <summary>For a costly subtree that seldom changes: what it draws is recorded once and played again.</summary>
    public bool KeepsDrawing { get => keepsDrawing; set => SetLook(ref keepsDrawing, value); }

    /// <summary>Stops the pointer even where nothing of it answers, as the ground of a pop-up does.</summary>
    public bool BlocksPointer { get; set; }

    /// <summary>Lets pointer and keys pass by it and all below it, as a screen does that is on its way out.</summary>
    public bool IsDeaf { get; set; }

    /// <summary>A hidden node to make copies of: each is built by the same function.</summary>
    public static Node Template(Func<Node> build)
    {
        var template = build();
        template.builder = build;
        template.Active = false;
        return template;
    }

    public Node Copy() =>
        builder?.Invoke() ?? throw new InvalidOperationException($"The node {Name} is no template.");

    /// <summary>Adds a child on top of the others, taking it away from where it was.</summary>
    public void Add(Node child) => Insert(children.Count, child);

    public void Insert(int index, Node child)
    {
        if (!child.IsAlive || !IsAlive)
            throw new InvalidOperationException("A destroyed node can't be placed.");
        for (var above = this; above is not null; above = above.Parent)
            if (above == child)
                throw new InvalidOperationException("A node can't stand below itself.");

        if (child.Parent is { } old)
        {
            if (old == this && children.IndexOf(child) < index)
                index--;
            old.Drop(child);
        }
        children.Insert(index, child);
        isOrderMixed = true;
        child.Parent = this;
        child.ForgetSize();
        child.SetStage(Stage);
        child.Invalidate();
        child.UpdateVisible();
        foreach (var component in child.components.ToArray())
            component.OnParentChanged();
        TellChildrenChanged();
    }

    /// <summary>Takes it out of the tree; it can be added again.</summary>
    public void Remove()
    {
        if (Parent is not { } old)
            return;
        old.Drop(this);
        Parent = null;
        ForgetSize();
        UpdateVisible();
        SetStage(null);
    }

    /// <summary>Ends it and all below it for good.</summary>
    public void Destroy()
    {
        if (!IsAlive)
            return;
        Remove();
        while (children.Count > 0)
            children[^1].Destroy();
        DestroyComponents();
        drawing?.Dispose();
        IsAlive = false;
    }

    public T Attach<T>(T component) where T : Component
    {
        components.Add(component);
        component.AttachTo(this);
        Invalidate();
        return component;
    }

    /// <summary>The first component of this kind on this node.</summary>
    public T? Find<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found)
                return found;
        return null;
    }

    /// <summary>The components of this kind on this node and the nodes above, nearest first.</summary>
    public IEnumerable<T> FindAbove<T>() where T : class
    {
        for (var node = this; node is not null; node = node.Parent)
            foreach (var component in node.components)
                if (component is T found)
                    yield return found;
    }

    /// <summary>The nodes of this kind that can be seen, from this one downwards.</summary>
    public IEnumerable<T> FindVisible<T>() where T : Node
    {
        var open = new Stack<Node>([this]);
        while (open.TryPop(out var node))
        {
            if (!node.IsVisible)
                continue;
            if (node is T found)
                yield return found;
            for (var index = node.Children.Count - 1; index >= 0; index--)
                open.Push(node.Children[index]);
        }
    }

    internal void DestroyComponents()
    {
        foreach (var component in components.ToArray())
            component.Destroy();
        components.Clear();
    }

    /// <summary>The topmost node under a point, given as its parent draws it, that stops the pointer.</summary>
    internal Node? Hit(SKPoint point)
    {
        if (!active || IsDeaf || opacity <= 0 || !ToParent.TryInvert(out var inverse))
            return null;
        point = inverse.MapPoint(point);
        var isInside = ContainsLocal(point);
        if (!isInside && clipCorner is not null)
            return null;
        if (HitLifted(point) is { } lifted)
            return lifted;
        var ordered = ChildrenInOrder();
        for (var index = ordered.Count - 1; index >= 0; index--)
            if (!ordered[index].IsLifted && ordered[index].Hit(point) is { } hit)
                return hit;
        return isInside && (BlocksPointer || Answers<IPointerHandler>()) && StopsPointerAt(point) ? this : null;
    }

    /// <summary>Its canvas draws and finds it over all else, so its parent doesn't.</summary>
    internal bool IsLifted { get; set; }

    private protected virtual Node? HitLifted(SKPoint point) => null;

    /// <summary>What of this node answers such events: the node itself, then its working components.</summary>
    public IEnumerable<T> Answering<T>() where T : class
    {
        if (this is T self)
            yield return self;
        foreach (var component in components.ToArray())
            if (component is T found && component.IsWorking)
                yield return found;
    }

    internal bool Answers<T>() where T : class
    {
        if (this is T)
            return true;
        foreach (var component in components)
            if (component is T && component.IsWorking)
                return true;
        return false;
    }

    private bool StopsPointerAt(SKPoint point)
    {
        foreach (var component in components)
            if (component is IPointerFilter filter && component.IsWorking && !filter.StopsPointerAt(point))
                return false;
        return true;
    }

    internal void SetStage(Stage? stage)
    {
        if (Stage == stage)
            return;
        Stage = stage;
        stage?.SizeMayHaveChanged(this);
        foreach (var child in children)
            child.SetStage(stage);
    }

    internal void UpdateVisible()
    {
        var visible = active && (Parent is null ? Stage?.Root == this : Parent.IsVisible);
        if (visible == IsVisible)
            return;
        IsVisible = visible;
        foreach (var component in components.ToArray())
            component.UpdateWorking();
        foreach (var child in children.ToArray())
            child.UpdateVisible();
    }

    private void Drop(Node child)
    {
        if (child.IsVisible || child.isMoved)
            child.Vanish();
        children.Remove(child);
        TellChildrenChanged();
    }

    private void TellChildrenChanged()
    {
        foreach (var component in components.ToArray())
            component.OnChildrenChanged();
        MarkChangeBelow();
    }

    private List<Node> ChildrenInOrder()
    {
        if (isOrderMixed)
        {
            isOrderMixed = false;
            // By insertion, because it keeps the order of equals, which List.Sort does not promise.
            for (var index = 1; index < children.Count; index++)
                for (var at = index; at > 0 && children[at - 1].order > children[at].order; at--)
                    (children[at - 1], children[at]) = (children[at], children[at - 1]);
        }
        return children;
    }

    /// <summary>Stores a value that changes how it stands in its parent and not what it draws.</summary>
    private void SetPlace<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        MarkMoved();
    }

    /// <summary>Stores a value that changes its looks, and asks for a frame if it is a new one.</summary>
    protected void SetLook<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Invalidate();
    }
}
