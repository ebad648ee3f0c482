/*
 * Builds a row of tabs on a shared ground, of which a tab group keeps one selected. Each tab is a
 * node with two captions, one for the selected and one for the default state. When a tab becomes
 * selected, its listener raises Changed with the index it was built with, which is also its place
 * in Tabs.
 */
using Engine;
using Norvo.GameEngine.UI;
using SkiaSharp;

namespace Norvo.UI.Widgets;

/// <summary>Two to four words side by side, of which one is selected.</summary>
public sealed class SegmentedTabs : Node
{
    public const float Height = 84;

    private const float Inside = 6;

    /// <summary>
    /// Passes each caption on with a null icon, so that the other constructor does all the work.
    /// </summary>
    public SegmentedTabs(params string[] captions)
        : this([.. captions.Select(caption => (caption, default(string)))])
    {
    }

    /// <param name="pages">Words, and names of pictures in front of them.</param>
    public SegmentedTabs(params (string Caption, string? Icon)[] pages)
    {
        var group = new JTabGroup();
        Attach(new Ground { color = Colors.Card, Shadow = Shadows.Card });
        Attach(group);
        // AddTab also adds the tab's node as a child, so children and array share the order of the
        // pages.
        Tabs = [.. pages.Select((page, index) => AddTab(page, index, pages.Length, group))];
        // This happens before a caller can subscribe, so Changed doesn't report the first
        // selection. Without pages nothing is selected.
        if (Tabs.Length > 0)
            Tabs[0].IsSelected = true;
    }

    /// <summary>Raised with the number of the newly selected tab.</summary>
    public event Action<int>? Changed;

    public JTab[] Tabs { get; }

    /// <summary>
    /// Reads as -1 when no tab is selected; setting an index outside the array throws.
    /// </summary>
    public int Selected { get => Array.FindIndex(Tabs, tab => tab.IsSelected); set => Tabs[value].IsSelected = true; }

    private JTab AddTab((string Caption, string? Icon) page, int index, int count, JTabGroup group)
    {
        var ground = new Ground { IsClear = true };
        var selected = new Node
        {
            Margins = default, Components = [new Ground { color = Colors.Fir }],
            Children = [CaptionOf(TextStyles.Button with { Color = Colors.Card })],
        };
        var other = CaptionOf(TextStyles.Button with { Color = Colors.Soft, Weight = 500 });
        var tab = new JTab
        {
            SelectedState = selected, DefaultState = other, group = group,
            Transitions = [new() { targetGraphic = ground }],
        };
        tab.onValueChanged.AddListener(isSelected =>
        {
            // A tab that loses the selection reports false, which is dropped here.
            if (isSelected)
                Changed?.Invoke(index);
        });
        var part = new Node { Components = [ground, tab], Children = [selected, other] };
        part.BecomePart(index, count, new(Inside, Inside, Inside, Inside));
        Add(part);
        return tab;

        IconCaption CaptionOf(TextStyle style) => new() { Words = page.Caption, Icon = page.Icon, Style = style };
    }
}
