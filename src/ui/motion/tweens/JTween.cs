using System.Numerics;
using Engine;
using Norvo.Core.JLogger;
using Norvo.GameEngine.UI.Internal;

namespace Norvo.GameEngine.UI.Tweening;

/// <summary>Leads one property of its node from its present value to another, when it is told to or each time the node
/// appears.</summary>
public abstract class JTween : Component
{
    private Tween? tweener;

    public JTweenParameters TweenParams { get; set; } = new();

    public QuickEvent OnComplete { get; set; } = new();

    /// <summary>What it changes, in as many components as that has.</summary>
    protected abstract Vector4 Value { get; set; }

    protected abstract Vector4 EndValue { get; }

    /// <summary>Tells what it needs and can't find.</summary>
    protected abstract string? Missing { get; }

    protected virtual bool CanSnap => false;

    public void PlayTween()
    {
        if (Node.Stage is not { } stage)
            return;
        if (tweener is not null)
        {
            LoggerFactory.Instance.ForType(GetType())
                .Warn("Tween in progress. Wait for the tween to finish before starting another one.");
            return;
        }
        if (Missing is { } missing)
        {
            LoggerFactory.Instance.ForType(GetType()).Error(missing);
            return;
        }

        var end = EndValue;
        Vector4? start = null;
        tweener = stage.Loop.Tweens.Run(
            Node, 0, 1, TweenParams.Duration, Step, TweenParams.EaseType, TweenParams.Delay, End);

        void Step(float share)
        {
            // After the delay, for until then others may change it.
            start ??= Value;
            var value = Vector4.Lerp(start.Value, end, share);
            Value = CanSnap && TweenParams.UseSnapping ? Vector4.Round(value) : value;
        }
    }

    /// <summary>Leaves everything where it is and counts as no end.</summary>
    public void KillTween() => tweener?.Cancel();

    protected override void OnEnabled()
    {
        if (TweenParams.PlayOnEnable)
            PlayTween();
    }

    protected static string? MissingUnless(object? part, string name) =>
        part is null ? $"Could not find an attached {name} component" : null;

    private void End(bool arrived)
    {
        tweener = null;
        if (arrived)
            OnComplete.Invoke();
    }
}
