using SkiaSharp;

namespace Engine;

/// <summary>Something attached to a node that gives it looks or behaviour. Override what is needed.</summary>
public abstract class Component
{
    private Node? node;
    private bool enabled = true;
    private bool hasStarted;
    private LoopRegistration? tick;
    private LoopRegistration? lateTick;

    /// <summary>The node it is attached to.</summary>
    public Node Node => node ?? throw new InvalidOperationException($"{GetType().Name} is attached to no node.");

    public bool IsAttached => node is not null;

    /// <summary>Its own switch; it works only while its node can be seen too: <see cref="IsWorking"/>.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value)
                return;
            enabled = value;
            node?.Invalidate();
            UpdateWorking();
        }
    }

    /// <summary>Enabled, and its node and all nodes above are active and on a stage.</summary>
    public bool IsWorking { get; private set; }

    public override string ToString() => $"{node?.Name} ({GetType().Name})";

    /// <summary>Once, when it is attached.</summary>
    protected virtual void OnCreated() { }

    /// <summary>Each time it begins to work.</summary>
    protected virtual void OnEnabled() { }

    /// <summary>Each time it stops working.</summary>
    protected virtual void OnDisabled() { }

    /// <summary>Once, with its node.</summary>
    protected virtual void OnDestroyed() { }

    /// <summary>Once, in the first tick in which it works and before anything of it is drawn.</summary>
    protected virtual void OnStart() { }

    /// <summary>The node has another size.</summary>
    protected internal virtual void OnRectangleChanged() { }

    protected internal virtual void OnParentChanged() { }

    /// <summary>A child of the node came, went, or was shown or hidden.</summary>
    protected internal virtual void OnChildrenChanged() { }

    /// <summary>A <see cref="CanvasGroup"/> on the node or above it changed.</summary>
    protected internal virtual void OnCanvasGroupChanged() { }

    /// <summary>Draws after the node itself and before its children; the origin is the node's top left corner.
    /// </summary>
    protected internal virtual void Draw(SKCanvas canvas, SKSize size) { }

    internal void AttachTo(Node owner)
    {
        if (node is not null)
            throw new InvalidOperationException($"{GetType().Name} is attached to a node already.");
        node = owner;
        OnCreated();
        UpdateWorking();
    }

    internal void UpdateWorking()
    {
        var works = enabled && node is { IsVisible: true };
        if (works == IsWorking)
            return;
        IsWorking = works;
        if (works)
        {
            var loop = node!.Stage!.Loop;
            if (!hasStarted)
                node.Stage.StartSoon(this);
            tick = this is ITicking ticking ? loop.Register(LoopPlace.Update, ticking.Tick) : null;
            lateTick = this is ILateTicking late ? loop.Register(LoopPlace.LateUpdate, late.LateTick) : null;
            OnEnabled();
        }
        else
        {
            tick?.Dispose();
            lateTick?.Dispose();
            OnDisabled();
        }
    }

    internal void Start()
    {
        if (hasStarted || !IsWorking)
            return;
        hasStarted = true;
        OnStart();
    }

    internal void Destroy()
    {
        Enabled = false;
        OnDestroyed();
    }
}

/// <summary>A component that asks for a call in every tick. While nothing changes on the screen they are few: see
/// <see cref="Loop.DueIn"/>.</summary>
public interface ITicking
{
    void Tick(double seconds);
}

/// <summary>A component that asks for a call in every tick after all else has moved.</summary>
public interface ILateTicking
{
    void LateTick(double seconds);
}
