using Norvo.UI.Widgets;

namespace Tqv.UI.Views;

/// <summary>How far a puzzle or a pack is.</summary>
public sealed class ProgressRing : ProgressCircle
{
    /// <param name="fraction">From 0 to 1.</param>
    public void SetProgress(float fraction) => Value = fraction;
}
