/*
 * Offers the choices for showing an entry and reports them as plain values. The tabs are built
 * from the static arrays, so a selected index leads straight back to its value in Shape,
 * DisplayScale and Ground. A change of tabs or switches raises the one Changed event, which
 * carries no data; the listener reads the properties anew. The parts have widths but no places
 * until Arrange is called with the width at hand.
 */
using System.Numerics;
using Engine;
using Norvo.UI.Widgets;
using SkiaSharp;

namespace Norvo.UI.Gallery;

/// <summary>How the gallery shows an entry: in which window, how sharp, on what ground, how fast.</summary>
internal sealed class ViewBar : Node
{
    private const float Gap = Measures.Space3;

    /// <summary>Smallest, usual, and two wide ones.</summary>
    private static readonly Vector2[] Shapes = [new(405, 720), new(540, 960), new(1280, 800), new(1600, 900)];

    private static readonly float[] Scales = [1, 1.5f, 2];

    private static readonly (string Name, SKColor Color)[] Grounds =
        [("Paper", Colors.Paper), ("Card", Colors.Card), ("Night", Colors.Night)];

    private readonly SegmentedTabs shapes = TabsOf(212, Shapes.Select(each => $"{each.X} x {each.Y}"));
    /// <summary>
    /// The invariant culture keeps the point in "1.5x" where the system would write a comma.
    /// </summary>
    private readonly SegmentedTabs scales = TabsOf(108, Scales.Select(each => FormattableString.Invariant($"{each}x")));
    private readonly SegmentedTabs grounds = TabsOf(148, Grounds.Select(each => each.Name));
    private readonly Switch slow = new();
    private readonly Switch outlines = new();
    private readonly Switch changes = new();
    private readonly Node[] parts;

    public ViewBar()
    {
        // Starts at 540 x 960, the second of Shapes.
        shapes.Selected = 1;
        parts =
        [
            shapes, scales, grounds,
            Labelled("Slow motion", slow), Labelled("Outlines", outlines), Labelled("Just drawn", changes),
        ];
        Children = parts;
        foreach (var tabs in new[] { shapes, scales, grounds })
            tabs.Changed += _ => Changed?.Invoke();
        foreach (var each in new[] { slow, outlines, changes })
            each.Toggle.onValueChanged.AddListener(_ => Changed?.Invoke());
    }

    public event Action? Changed;

    /// <summary>The size of the window, in the units of a desktop.</summary>
    public Vector2 Shape => Shapes[shapes.Selected];

    public float DisplayScale => Scales[scales.Selected];

    public SKColor Ground => Grounds[grounds.Selected].Color;

    public bool IsSlow => slow.IsOn;

    public bool HasOutlines => outlines.IsOn;

    public bool LightsChanges => changes.IsOn;

    /// <summary>Places all parts in as many rows as this width needs, and answers the height.</summary>
    public float Arrange(float width)
    {
        var (left, top) = (0f, 0f);
        foreach (var part in parts)
        {
            // Wraps before a part that would cross the right edge. The shapes take 4 * 212 = 848
            // and the scales 3 * 108 = 324, so at a width of 1000 the scales begin the second row.
            // A part wider than the whole row stays at the left, as left > 0 prevents an empty
            // row.
            if (left > 0 && left + part.SizeDelta.X > width)
                (left, top) = (0, top + SegmentedTabs.Height + Gap);
            part.Box = SKRect.Create(left, top, part.SizeDelta.X, SegmentedTabs.Height);
            left += part.SizeDelta.X + Gap;
        }
        return top + SegmentedTabs.Height;
    }

    private static SegmentedTabs TabsOf(float width, IEnumerable<string> captions)
    {
        var tabs = new SegmentedTabs([.. captions]);
        // The width is for one tab and is multiplied by their number. The height stays 0 here
        // because Arrange sets it.
        tabs.SizeDelta = new(width * tabs.Tabs.Length, 0);
        return tabs;
    }

    private static Node Labelled(string name, Switch control)
    {
        const float left = Switch.Width + 16;
        var label = new Text(name, TextStyles.Body with { Vertical = TextAlign.Center })
        {
            Margins = new(left, 0, 0, 0),
        };
        control.Anchor = new(0, 0.5f);
        // The text is measured, so a longer name widens the part and Arrange wraps accordingly.
        return new() { SizeDelta = new(left + label.Layout.PreferredSize.Width, 0), Children = [control, label] };
    }
}
