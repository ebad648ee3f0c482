/*
 * Sets a node's width, height or both from the ratio in UpdateRect, which runs when the component
 * is enabled, when the rectangle changes and when a property gets a new value. The layout passes
 * leave the rectangle alone: they only hand a minimum height to a layout element that asks for it.
 */
using System.Numerics;
using Engine;
using Norvo.GameEngine.UI.Extensions;

namespace Norvo.GameEngine.UI.Layout;

/// <summary>Keeps its node at a ratio of width to height.</summary>
public class JAspectRatioFitter : Component, ILayoutController
{
    public enum AspectMode { None, WidthControlsHeight, HeightControlsWidth, FitInParent, EnvelopeParent }

    private AspectMode mode;
    private float ratio = 1;

    public AspectMode aspectMode { get => mode; set => Set(ref mode, value); }

    /// <summary>Width divided by height.</summary>
    public float aspectRatio { get => ratio; set => Set(ref ratio, value); }

    public void SetLayoutHorizontal() => UpdateLayoutElement();

    public void SetLayoutVertical() => UpdateLayoutElement();

    protected virtual void UpdateLayoutElement()
    {
        if (aspectMode != AspectMode.WidthControlsHeight
            || Node.Find<JLayoutElement>() is not { useAspectRatioFitterSize: true } element)
            return;
        // A width of 200 at a ratio of 2 asks for a height of 100. JContentSizeFitter counts the
        // negative minimum width as 0.
        element.minHeight = Node.Size.X / aspectRatio;
        element.minWidth = -1;
    }

    protected override void OnEnabled() => UpdateRect();

    protected override void OnDisabled() => Node.Stage?.Layout.Mark(Node);

    protected override void OnRectangleChanged() => UpdateRect();

    private void UpdateRect()
    {
        if (!IsWorking)
            return;
        switch (aspectMode)
        {
            case AspectMode.WidthControlsHeight:
                Node.SetHeight(Node.Size.X / aspectRatio);
                break;
            case AspectMode.HeightControlsWidth:
                Node.SetWidth(Node.Size.Y * aspectRatio);
                break;
            case AspectMode.FitInParent or AspectMode.EnvelopeParent:
                FitParent();
                break;
        }
    }

    private void FitParent()
    {
        Node.SetAnchors(Anchors.TrueStretch);
        Node.AnchoredPosition = Vector2.Zero;
        var parent = GetParentSize();
        // With stretched anchors SizeDelta is what the node has beyond its parent. In a parent of
        // 400 by 200 at ratio 1, FitInParent gives (-200, 0), so 200 by 200, and EnvelopeParent
        // gives (0, 200), so 400 by 400.
        var isWider = parent.Y * aspectRatio < parent.X;
        Node.SizeDelta = isWider != (aspectMode == AspectMode.FitInParent)
            ? new(0, parent.X / aspectRatio - parent.Y)
            : new(parent.Y * aspectRatio - parent.X, 0);
    }

    private Vector2 GetParentSize() => Node.Parent?.Size ?? Vector2.Zero;

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        UpdateRect();
    }
}
