using Engine;

namespace Norvo.GameEngine.UI.Tweening;

/// <summary>How a <see cref="JTween"/> runs.</summary>
public sealed class JTweenParameters
{
    /// <summary>Seconds.</summary>
    public float Duration { get; set; } = 0.25f;

    public Func<float, float> EaseType { get; set; } = Curves.EaseOutQuad;

    /// <summary>Moves and sizes go in whole units.</summary>
    public bool UseSnapping { get; set; } = true;

    /// <summary>Seconds.</summary>
    public float Delay { get; set; }

    public bool PlayOnEnable { get; set; }
}
