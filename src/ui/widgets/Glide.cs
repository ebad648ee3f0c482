using Engine;

namespace Norvo.UI.Widgets;

/// <summary>A share from 0 to 1 that moves to each new value, once its node can be seen.</summary>
internal sealed class Glide(Node node)
{
    private float target;
    private Tween? tween;

    public float Shown { get; private set; }

    public float Target
    {
        get => target;
        set
        {
            target = Math.Clamp(value, 0, 1);
            tween?.Cancel();
            tween = null;
            if (node.IsVisible)
                tween = node.Stage!.Loop.Tweens.Run(node, Shown, target, Motion.Bar, Show, Curves.EaseOut);
            else
                Show(target);
        }
    }

    private void Show(float share)
    {
        Shown = share;
        node.Invalidate();
    }
}
