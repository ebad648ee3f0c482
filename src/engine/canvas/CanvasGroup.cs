namespace Engine;

/// <summary>Fades all below its node together and can keep it from answering.</summary>
public sealed class CanvasGroup : Component
{
    private bool interactable = true;
    private bool ignoresParents;

    public float Alpha { get => Node.Opacity; set => Node.Opacity = value; }

    /// <summary>False makes the controls below it answer nothing.</summary>
    public bool Interactable { get => interactable; set => Set(ref interactable, value); }

    /// <summary>Groups above this one don't count below it.</summary>
    public bool IgnoresParents { get => ignoresParents; set => Set(ref ignoresParents, value); }

    protected override void OnEnabled() => Tell(Node);

    protected override void OnDisabled() => Tell(Node);

    private static void Tell(Node node)
    {
        foreach (var component in node.Components.ToArray())
            component.OnCanvasGroupChanged();
        foreach (var child in node.Children.ToArray())
            Tell(child);
    }

    private void Set(ref bool field, bool value)
    {
        if (field == value)
            return;
        field = value;
        if (IsAttached)
            Tell(Node);
    }
}
