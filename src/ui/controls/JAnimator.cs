using Engine;

namespace Norvo.GameEngine.UI;

/// <summary>Small animations written in code, by the names with which a control starts them in its states.</summary>
public sealed class JAnimator : Component
{
    /// <summary>Each is told whether to show its end at once.</summary>
    public Dictionary<string, Action<bool>> Animations { get; init; } = [];

    public void Play(string name, bool instant)
    {
        if (IsWorking && Animations.TryGetValue(name, out var play))
            play(instant);
    }
}
