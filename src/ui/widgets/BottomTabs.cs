/*
 * Builds a row of tabs from pairs of caption and icon. Each part holds two faces in the same
 * place, one for the selected state and one for the other, and a badge above them. The tabs share
 * one JTabGroup, and a tab that becomes selected raises Changed with its index. That index is the
 * place in the constructor's pages, and it serves Selected, SetCount and Tabs alike.
 */
using Engine;
using Norvo.GameEngine.UI;
using SkiaSharp;

namespace Norvo.UI.Widgets;

/// <summary>The main pages at the foot of the window, each with icon, word and a count of what is new.</summary>
public sealed class BottomTabs : Node
{
    public const float Height = 156;

    private const float PillWidth = 112;
    private const float PillHeight = 64;
    private const float IconSize = 48;
    private const float Side = 20;
    private const float Edge = 8;

    private readonly CountBadge[] badges;

    public BottomTabs(params (string Caption, string Icon)[] pages)
    {
        var group = new JTabGroup();
        Attach(new Ground
        {
            color = Colors.Card, Corners = Corners.Top(Measures.LargeCardCorner), Shadow = Shadows.Raised,
        });
        Attach(group);
        // Must be filled before Tabs, because AddTab puts badges[index] among the children of its
        // part.
        badges =
        [
            .. pages.Select(_ => new CountBadge
            {
                AnchorMin = new(0.5f, 1), AnchorMax = new(0.5f, 1), AnchoredPosition = new(32, -32),
            }),
        ];
        Tabs = [.. pages.Select((page, index) => AddTab(page.Caption, page.Icon, index, pages.Length, group))];
    }

    /// <summary>Raised with the number of the newly selected page.</summary>
    public event Action<int>? Changed;

    public JTab[] Tabs { get; }

    /// <summary>
    /// Answers -1 while no tab is selected; setting a number outside Tabs throws.
    /// </summary>
    public int Selected { get => Array.FindIndex(Tabs, tab => tab.IsSelected); set => Tabs[value].IsSelected = true; }

    public void SetCount(int page, int count) => badges[page].Count = count;

    private JTab AddTab(string caption, string icon, int index, int count, JTabGroup group)
    {
        var pill = new Ground { color = Colors.FirTint };
        var selected = Face(caption, icon, Colors.Fir, 700);
        // Goes in at 0, before icon and caption, so that it lies beneath them. The pill begins 25
        // down and the icon 33; the 8 between them is half of 64 - 48, which centres the icon in
        // the pill.
        selected.Insert(0, Top(PillWidth, PillHeight, 25, new Node { Components = [pill] }));
        var other = Face(caption, icon, Colors.Soft, 500);
        var tab = new JTab
        {
            SelectedState = selected, DefaultState = other, group = group,
            Transitions = [new() { targetGraphic = pill }],
            FocusCorners = Measures.RowCorner,
        };
        // The value comes with false, too, when a tab loses the selection. Only true is passed on,
        // so Changed names the new page and not the one that was left.
        tab.onValueChanged.AddListener(isSelected =>
        {
            if (isSelected)
                Changed?.Invoke(index);
        });
        var part = new Node { Components = [tab], Children = [selected, other, badges[index]] };
        part.BecomePart(index, count, new(Side, Edge, Side, Edge));
        Add(part);
        return tab;
    }

    private static Node Face(string caption, string icon, SKColor color, int weight) => new()
    {
        Margins = default,
        Children =
        [
            Top(IconSize, IconSize, 33, new Picture(icon, color)),
            new Caption(caption, TextStyles.Caption with
            {
                Color = color, Weight = weight, Size = 26, Horizontal = TextAlign.Center, Vertical = TextAlign.Center,
            })
            {
                AnchorMin = new(0, 0), AnchorMax = new(1, 0), Pivot = new(0.5f, 0), SizeDelta = new(0, 48),
                AnchoredPosition = new(0, 11),
            },
        ],
    };

    private static Node Top(float width, float height, float down, Node node)
    {
        node.Anchor = new(0.5f, 1);
        node.SizeDelta = new(width, height);
        // Here down counts from the top of the bar, but the part begins Edge below it, so Edge is
        // taken off: 33 down becomes 25 below the part's top, written -25 because anchored
        // positions grow upwards.
        node.AnchoredPosition = new(0, Edge - down);
        return node;
    }
}
