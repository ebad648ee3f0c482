using Engine;

namespace Norvo.UI.Widgets;

/// <summary>Has a widget place its parts whenever its size changes.</summary>
public sealed class Arranger(Action arrange) : Component
{
    protected override void OnRectangleChanged() => arrange();
}
