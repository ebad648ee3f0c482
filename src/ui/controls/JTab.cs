using System.Numerics;
using Engine;

namespace Norvo.GameEngine.UI;

/// <summary>One of several in a bar, of which one is selected; which has nothing to do with the focus.</summary>
public class JTab : JSelectable
{
    public class TabEvent : Signal<bool>;

    private JTabGroup? ownGroup;
    private bool isChosen;

    /// <summary>Active while it is selected.</summary>
    public Node? SelectedState { get; set; }

    /// <summary>Active while it is not.</summary>
    public Node? DefaultState { get; set; }

    /// <summary>A tap on the selected tab leaves none selected.</summary>
    public bool tapToDeselect { get; set; }

    public TabEvent onValueChanged { get; set; } = new();

    /// <summary>The order of joining is that in the bar.</summary>
    public JTabGroup? group
    {
        get => ownGroup;
        set
        {
            var old = ownGroup;
            old?.UnregisterTab(this);
            ownGroup = value;
            value?.RegisterTab(this);
            if (value != old && isChosen)
                value?.NotifyTabOn(this);
        }
    }

    public bool IsSelected
    {
        get => isChosen;
        set
        {
            SetState(value);
            if (value == isChosen)
                return;
            isChosen = value;
            if (value)
                ownGroup?.NotifyTabOn(this);
            onValueChanged.Invoke(isChosen);
        }
    }

    public override void OnSubmit() => InternalToggle();

    protected override JSelectable? FindNeighbour(Vector2 direction) =>
        (ownGroup is null ? null : FindSelectable(direction, ownGroup.Tabs)) ?? base.FindNeighbour(direction);

    protected override void OnEnabled()
    {
        OnPointerUpEvent.AddListener(InternalToggle);
        base.OnEnabled();
    }

    protected override void OnStart() => SetState(isChosen);

    protected override void OnDisabled()
    {
        OnPointerUpEvent.RemoveListener(InternalToggle);
        base.OnDisabled();
    }

    protected override void OnDestroyed() => group = null;

    private void InternalToggle()
    {
        if (IsInteractable() && (tapToDeselect || !isChosen))
            IsSelected = !isChosen;
    }

    private void SetState(bool selected)
    {
        SelectedState?.Active = selected;
        DefaultState?.Active = !selected;
        InternalEvaluateAndTransitionToSelectionState(false);
    }
}
