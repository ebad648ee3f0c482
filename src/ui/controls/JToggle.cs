/*
 * Holds an on or off value that a click, Enter or Space flips, and shows it through two nodes and
 * a fading graphic. Changes pass through Set, which lets the group have its say before the effect
 * is played and listeners are told. The toggle is registered with its group only while it works:
 * OnEnabled joins and OnDisabled leaves.
 */
using Engine;

namespace Norvo.GameEngine.UI;

/// <summary>A control that is on or off; in a <see cref="JToggleGroup"/> only one is on.</summary>
public class JToggle : JSelectable
{
    public enum ToggleTransition { None, Fade }

    public class ToggleEvent : Signal<bool>;

    private const float FadeSeconds = 0.1f;

    private JToggleGroup? ownGroup;
    private bool isTurnedOn;

    /// <summary>How <see cref="graphic"/> appears and goes.</summary>
    public ToggleTransition toggleTransition { get; set; } = ToggleTransition.Fade;

    /// <summary>The tick, seen while it is on.</summary>
    public JGraphic? graphic { get; set; }

    /// <summary>Active while it is off.</summary>
    public Node? stateOff { get; set; }

    /// <summary>Active while it is on.</summary>
    public Node? stateOn { get; set; }

    public ToggleEvent onValueChanged { get; set; } = new();

    public JToggleGroup? group
    {
        get => ownGroup;
        set
        {
            var old = ownGroup;
            old?.UnregisterToggle(this);
            ownGroup = value;
            // Does nothing while the toggle isn't working; OnEnabled then joins later.
            JoinGroup();
            if (value is not null && value != old && isOn && IsWorking)
                value.NotifyToggleOn(this);
            PlayEffect(true);
        }
    }

    public bool isOn { get => isTurnedOn; set => Set(value, true); }

    public void Set(bool value, bool sendCallback)
    {
        if (value == isTurnedOn)
            return;
        // Stored before the group is asked, so that the group's answer already reckons with the
        // new value.
        isTurnedOn = value;
        if (ownGroup is not null && IsWorking)
        {
            // The last one that is on stays on.
            isTurnedOn |= !ownGroup.allowSwitchOff && !ownGroup.AnyTogglesOn();
            if (isTurnedOn)
                ownGroup.NotifyToggleOn(this);
        }
        PlayEffect(toggleTransition == ToggleTransition.None);
        // Passes the settled value, which is true again if the group refused to let its last
        // toggle go off.
        if (sendCallback)
            onValueChanged.Invoke(isTurnedOn);
    }

    public override void OnSubmit() => InternalToggle();

    protected override void OnEnabled()
    {
        OnPointerUpEvent.AddListener(InternalToggle);
        JoinGroup();
        base.OnEnabled();
        // Instant, so that the toggle appears in its state without a fade.
        PlayEffect(true);
    }

    protected override void OnDisabled()
    {
        OnPointerUpEvent.RemoveListener(InternalToggle);
        ownGroup?.UnregisterToggle(this);
        base.OnDisabled();
    }

    private void JoinGroup()
    {
        if (IsWorking)
            ownGroup?.RegisterToggle(this);
    }

    private void InternalToggle()
    {
        if (IsWorking && IsInteractable())
            isOn = !isOn;
    }

    private void PlayEffect(bool instant)
    {
        stateOff?.Active = !isTurnedOn;
        stateOn?.Active = isTurnedOn;
        // The graphic stays in place and only its alpha changes, whereas the two nodes above
        // switch at once.
        graphic?.CrossFadeAlpha(isTurnedOn ? 1 : 0, instant ? 0 : FadeSeconds);
    }
}
