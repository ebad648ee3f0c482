using Norvo.UI.Widgets;

namespace Tqv.UI.Views;

/// <summary>The switch of a setting.</summary>
public sealed class ToggleSlider : Switch
{
    public ToggleSlider() => Toggle.onValueChanged.AddListener(isOn => OnValueChanged?.Invoke(isOn));

    /// <summary>Raised for each change, whoever made it.</summary>
    public event Action<bool>? OnValueChanged;

    public void SetToggle(bool on, bool animate)
    {
        if (animate)
            Toggle.isOn = on;
        else
            IsOn = on;
    }
}
