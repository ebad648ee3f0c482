/*
 * Keeps the toggles that registered here and lets one of them switch the others off through
 * NotifyToggleOn, which accepts members only.
 */
using Engine;

namespace Norvo.GameEngine.UI;

/// <summary>Toggles of which at most one is on.</summary>
public class JToggleGroup : Component
{
    private readonly List<JToggle> toggles = [];

    /// <summary>False keeps one on, once one has been turned on.</summary>
    public bool allowSwitchOff { get; set; }

    public void RegisterToggle(JToggle toggle)
    {
        if (!toggles.Contains(toggle))
            toggles.Add(toggle);
    }

    public void UnregisterToggle(JToggle toggle) => toggles.Remove(toggle);

    /// <summary>Turns all others off.</summary>
    public void NotifyToggleOn(JToggle toggle)
    {
        if (!toggles.Contains(toggle))
            throw new ArgumentException($"Toggle {toggle} is not part of ToggleGroup {this}");
        // Loops over a copy, because a setter that registers or unregisters a toggle would
        // otherwise break the enumeration.
        foreach (var other in toggles.ToArray())
            if (other != toggle)
                other.isOn = false;
    }

    public bool AnyTogglesOn() => ActiveToggles().Any();

    /// <summary>
    /// Evaluated anew at each enumeration, so it reflects the toggles as they are then.
    /// </summary>
    public IEnumerable<JToggle> ActiveToggles() => toggles.Where(toggle => toggle.isOn);

    public void SetAllTogglesOff()
    {
        var allowedBefore = allowSwitchOff;
        // Lifts the rule that keeps one on while the loop runs; the caller's setting comes back
        // afterwards.
        allowSwitchOff = true;
        foreach (var toggle in toggles.ToArray())
            toggle.isOn = false;
        allowSwitchOff = allowedBefore;
    }
}
