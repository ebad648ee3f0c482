using System.Numerics;
using Engine;

namespace Tqv.UI.Views;

/// <summary>Has its node fly in an arc to the middle of another, which answers with a nod.</summary>
public sealed class FollowCurve : Component
{
    private const double Duration = 1;

    /// <summary>How much higher than the straight way the arc is, and how much larger the node in the middle.</summary>
    private const float Rise = 240;
    private const float Growth = 0.75f;

    /// <summary>On a way that is steeper than this the arc leads past at the side.</summary>
    private const float Steep = 192;
    private const float Aside = 96;

    private Node? target;

    /// <summary>Raised when it has arrived.</summary>
    public event Action? AnimEnd;

    /// <param name="initialPosition">In pixels of the screen, y upwards.</param>
    public void Initialize(Node target, Vector2 initialPosition)
    {
        this.target = target;
        Node.Position = initialPosition;
        Node.Scale = Vector2.One;
    }

    public void Play()
    {
        if (target is not { } goal || Node.Parent is not { } parent)
            return;
        var start = Node.AnchoredPosition;
        var way = parent.FromWorld(goal.Center) - parent.FromWorld(Node.Position);
        var aside = MathF.Abs(way.X) >= Steep ? 0 : way.X < 0 ? -Aside : Aside;
        Node.Stage!.Loop.Tweens.Run(Node, 0, 1, Duration, share =>
        {
            var arc = 4 * share * (1 - share);
            Node.AnchoredPosition = start + way * Curves.EaseInOut(share) + new Vector2(aside, Rise) * arc;
            Node.Scale = new(1 + Growth * arc);
        }, ended: hasArrived =>
        {
            if (hasArrived)
                Arrive(goal);
        });
    }

    private void Arrive(Node goal)
    {
        const float nod = 0.1f;
        goal.Stage?.Loop.Tweens.Run(goal, 0, 1, 0.2, share => goal.Scale = new(1 + 4 * nod * share * (1 - share)));
        AnimEnd?.Invoke();
    }
}
