namespace Engine;

/// <summary>Tells how large its node wants to be. Negative sizes say nothing.</summary>
public interface ILayoutElement
{
    /// <summary>Of several elements on a node those of the highest priority decide.</summary>
    int LayoutPriority => 0;

    /// <summary>Called before the widths are asked for, children first.</summary>
    void MeasureWidth() { }

    /// <summary>Called before the heights are asked for, when all widths stand; children first.</summary>
    void MeasureHeight() { }

    LayoutSize Width { get; }

    LayoutSize Height { get; }
}

/// <summary>A size that can be met in part: never below the minimum, better the preferred one, and a share of what is
/// left over by the flexible part.</summary>
public readonly record struct LayoutSize(float Minimum, float Preferred, float Flexible)
{
    public static readonly LayoutSize Unset = new(-1, -1, -1);
}

/// <summary>Places its node or the children of its node, parents first.</summary>
public interface ILayoutController
{
    void SetLayoutHorizontal();

    void SetLayoutVertical();
}

/// <summary>Takes its node out of the layout of its parent.</summary>
public interface ILayoutIgnorer
{
    bool IgnoresLayout { get; }
}
