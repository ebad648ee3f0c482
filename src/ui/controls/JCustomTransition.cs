using Engine;

namespace Norvo.GameEngine.UI;

/// <summary>Shows the states of the control on the same node in a way of its own.</summary>
public abstract class JCustomTransition : Component
{
    private JSelectable? selectable;

    public JSelectable? Selectable { get => selectable ??= Node.Find<JSelectable>(); set => selectable = value; }

    protected abstract void DoStateTransition(JSelectable.SelectionState state);

    protected override void OnEnabled() => Selectable?.OnSelectionStateChanged += DoStateTransition;

    protected override void OnDisabled() => Selectable?.OnSelectionStateChanged -= DoStateTransition;
}
