/*
 * Slides a node until MyEdge meets ContainerEdge. JTween checks Missing first, then reads EndValue
 * once, before the delay, so a container that moves later isn't followed.
 */
using System.Numerics;
using Engine;
using Norvo.GameEngine.UI.Extensions;

namespace Norvo.GameEngine.UI.Tweening;

/// <summary>Moves its node along one axis until an edge of it lies on an edge of a container.</summary>
public sealed class JTweenRectTransformMove : JTween
{
    public enum ContainerType { Custom, ParentContainer, ParentCanvas, RootCanvas }

    /// <summary>For <see cref="ContainerType.Custom"/>.</summary>
    public Node? Container { get; set; }

    public ContainerType ContainerSelection { get; set; }

    public Axis Axis { get; set; }

    public RectEdge MyEdge { get; set; }

    public RectEdge ContainerEdge { get; set; }

    protected override Vector4 Value
    {
        get => new(Node.Position, 0, 0);
        // The other coordinate is read afresh, so something else may move the node along it
        // meanwhile.
        set => Node.Position = Axis == Axis.Horizontal ? new(value.X, Node.Position.Y) : new(Node.Position.X, value.Y);
    }

    /// <summary>
    /// MyEdge decides which way the offset points, so it has to suit Axis: a left or right edge
    /// changes only X. A right edge at 300 and a container edge at 500 add 200.
    /// </summary>
    protected override Vector4 EndValue =>
        Value + new Vector4(Node.AlignEdges(GetContainerTransform()!, MyEdge, ContainerEdge), 0);

    protected override string? Missing =>
        GetContainerTransform() is null
            ? "Unable to get container RectTransform. Did you forget to assign one in the Inspector?"
            : null;

    protected override bool CanSnap => true;

    /// <summary>
    /// ParentCanvas starts at the parent, so a node that is a canvas itself doesn't find itself.
    /// </summary>
    public Node? GetContainerTransform() => ContainerSelection switch
    {
        ContainerType.ParentContainer => Node.Parent,
        ContainerType.ParentCanvas => Node.Parent?.GetParentCanvas(),
        ContainerType.RootCanvas => Node.GetRootCanvas(),
        _ => Container,
    };
}
