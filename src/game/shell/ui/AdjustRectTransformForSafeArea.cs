using Engine;

namespace Tqv.UI.Views;

/// <summary>Keeps its node from the edges of the window that the display may hide.</summary>
public sealed class AdjustRectTransformForSafeArea : Component
{
    /// <summary>What hides the lower edge is thin, so the node may reach a little below it.</summary>
    private const float LowerShare = 0.8f;

    protected override void OnStart()
    {
        var (top, bottom) = Node.Stage!.HiddenEdges;
        var scale = Node.Stage.Default.ScaleFactor;
        Node.OffsetMax = Node.OffsetMax with { Y = -top / scale };
        Node.OffsetMin = Node.OffsetMin with { Y = bottom / scale * LowerShare };
    }
}
