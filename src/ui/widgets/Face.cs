using Engine;
using Norvo.GameEngine.UI;
using Norvo.GameEngine.UI.Internal;
using SkiaSharp;

namespace Norvo.UI.Widgets;

/// <summary>All that is seen of a control. Its states tint one ground; while it is disabled the whole pales.</summary>
public sealed class Face : Node
{
    private const float DisabledOpacity = 0.5f;

    /// <summary>No shadow of a control is longer.</summary>
    private const float ShadowReach = 32;

    private static readonly JColorBlock Tints =
        JColorBlock.defaultColorBlock with { disabledColor = new SKColor(200, 200, 200) };

    public Face(JSelectable control, Ground ground)
    {
        Margins = default;
        Reach = ShadowReach;
        control.Transitions = [new() { targetGraphic = ground, colors = Tints }];
        control.OnSelectionStateChanged += state =>
        {
            var isDisabled = state == JSelectable.SelectionState.Disabled;
            Opacity = isDisabled ? DisabledOpacity : 1;
            ground.Enabled = !(isDisabled && ground.IsClear);
        };
    }
}
