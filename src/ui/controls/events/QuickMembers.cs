/*
 * Lists the members that stored listeners can reach and turns each into a delegate that takes an
 * untyped target and value. QuickPersistentCall looks a member up by target type, name and
 * argument type, then runs the delegate it gets. No reflection on names takes place, so a new
 * member becomes reachable only by a new row in the table.
 */
using Engine;
using Norvo.GameEngine.UI.Tweening;
using SkiaSharp;

namespace Norvo.GameEngine.UI.Internal;

/// <summary>All that stored listeners may call. Nothing else is ever found, whatever its name.</summary>
internal static class QuickMembers
{
    /// <summary>
    /// A null Argument marks a method that takes none.
    /// </summary>
    private sealed record Member(Type Owner, string Name, Type? Argument, Action<object, object?> Call);

    private static readonly Member[] Allowed =
    [
        Property<Node, bool>(nameof(Node.Active), (node, value) => node.Active = value),
        Property<Component, bool>(nameof(Component.Enabled), (component, value) => component.Enabled = value),
        Property<JGraphic, SKColorF>(nameof(JGraphic.color), (graphic, value) => graphic.color = value),
        Property<JText, string?>(nameof(JText.text), (label, value) => label.text = value),
        Property<JImage, float>(nameof(JImage.fillAmount), (image, value) => image.fillAmount = value),
        Property<JSelectable, bool>(nameof(JSelectable.interactable), (control, value) => control.interactable = value),
        Property<JToggle, bool>(nameof(JToggle.isOn), (toggle, value) => toggle.isOn = value),
        Property<JTab, bool>(nameof(JTab.IsSelected), (tab, value) => tab.IsSelected = value),
        Property<JSlider, float>(nameof(JSlider.value), (slider, value) => slider.value = value),
        Method<JSelectable>(nameof(JSelectable.Select), control => control.Select()),
        Method<JToggleGroup>(nameof(JToggleGroup.SetAllTogglesOff), group => group.SetAllTogglesOff()),
        Method<JTween>(nameof(JTween.PlayTween), tween => tween.PlayTween()),
    ];

    /// <summary>
    /// The owner may be a base class of the target's type, but the argument type must be equal.
    /// "Enabled" with bool is thus found for classes derived from Component, while "value" with int
    /// finds nothing on a JSlider. Null means no match.
    /// </summary>
    public static Action<object, object?>? Find(Type owner, string name, Type? argument) =>
        Array.Find(Allowed, member =>
            member.Name == name && member.Argument == argument && member.Owner.IsAssignableFrom(owner))?.Call;

    /// <summary>
    /// The casts hold because Find has compared both types before. A null value passes for a
    /// reference type such as string, but fails to unbox for bool or float.
    /// </summary>
    private static Member Property<TOwner, T>(string name, Action<TOwner, T> set) =>
        new(typeof(TOwner), name, typeof(T), (target, value) => set((TOwner)target, (T)value!));

    private static Member Method<TOwner>(string name, Action<TOwner> call) =>
        new(typeof(TOwner), name, null, (target, _) => call((TOwner)target));
}
