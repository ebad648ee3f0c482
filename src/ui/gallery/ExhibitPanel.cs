/*
 * Turns the steps and values of an Exhibit into controls that act on it directly. Show replaces
 * the rows for each newly opened entry, while the title, scroll area and replay button stay.
 * Controls get their start value before a listener is attached, so building the panel doesn't call
 * Set again; Exhibit.Value has already done so. From then on changes flow one way, from the
 * control to the exhibit.
 */
using System.Globalization;
using Engine;
using Norvo.UI.Widgets;
using SkiaSharp;

namespace Norvo.UI.Gallery;

/// <summary>What can be done to the open entry: its steps as buttons, its values as sliders and switches.</summary>
internal sealed class ExhibitPanel : Card
{
    private const float Inside = Measures.Space3;
    private const float Gap = Measures.Space2;
    private const float RowHeight = ActionButton.Height;

    private readonly Text title = new("", TextStyles.Heading with { Vertical = TextAlign.Center, Ellipsis = true })
    {
        // Hangs from the top edge and is RowHeight tall; the 120 at the right leave room for the
        // replay button.
        AnchorMin = new(0, 1), AnchorMax = new(1, 1), OffsetMin = new(Inside + 8, -Inside - RowHeight),
        OffsetMax = new(-120, -Inside),
    };
    private readonly Column column = new() { Padding = new(0, (int)Inside, 0, 0), Gap = Gap };

    /// <param name="reopen">Opens the entry anew, as it was at first.</param>
    public ExhibitPanel(Action reopen) => Children =
    [
        title, new ScrollArea { Margins = new(Inside, Inside + RowHeight + Gap, 0, Inside), Content = column },
        new RoundButton("icons/replay", reopen)
        {
            IsOnCard = true, Anchor = new(1), SizeDelta = new(RoundButton.Small), AnchoredPosition = new(-Inside),
        },
    ];

    public void Show(Exhibit exhibit)
    {
        title.Content = exhibit.Entry.Name;
        // Steps come first, two to a row, then one row for each value in the order they were
        // added. Rows of the previous exhibit are dropped, and their callbacks with them.
        column.Rows =
        [
            .. exhibit.Steps.Chunk(2).Select(Pair),
            .. exhibit.Values.Select(value => value.IsSwitch ? SwitchFor(value) : SliderFor(value)),
        ];
    }

    /// <summary>
    /// Index 0 fills the left half and ends Gap / 2 before the middle; index 1 begins Gap / 2 after
    /// it and reaches the right edge. With an odd number of steps the last one keeps to the left
    /// half. More than two steps would run out of the row.
    /// </summary>
    private static Node Pair(ExhibitStep[] steps) => new()
    {
        SizeDelta = new(0, RowHeight),
        Children =
        [
            .. steps.Select((step, index) => new ActionButton(step.Name, step.Run)
            {
                Kind = ActionButton.Look.Secondary,
                AnchorMin = new(index * 0.5f, 0), AnchorMax = new(index * 0.5f + 0.5f, 1),
                OffsetMin = new(index * Gap / 2, 0), OffsetMax = new((index - 1) * Gap / 2, 0),
            }),
        ],
    };

    private static Node SwitchFor(ExhibitValue value)
    {
        var control = new Switch { IsOn = value.Start > 0, Anchor = new(1, 0.5f) };
        // Translates back to the 1 and 0 that a switch value uses for on and off.
        control.Toggle.onValueChanged.AddListener(isOn => value.Set(isOn ? 1 : 0));
        return Row(value.Name, control);
    }

    private static Node SliderFor(ExhibitValue value)
    {
        var number = new Text(Shown(value.Start), TextStyles.Body with
        {
            Horizontal = TextAlign.End, Vertical = TextAlign.Center, FixedDigits = true,
        }) { AnchorMin = new(0.85f, 0), AnchorMax = new(1) };
        // The initializer runs in written order, so range and rounding are set before the value
        // that depends on them.
        var control = new ValueSlider
        {
            AnchorMin = new(0.36f, 0.5f), AnchorMax = new(0.85f, 0.5f), SizeDelta = new(0, ValueSlider.Height),
            Slider = { minValue = value.From, maxValue = value.To, wholeNumbers = value.IsWhole, value = value.Start },
        };
        control.Slider.onValueChanged.AddListener(_ =>
        {
            // Label and exhibit both read the control's value, but only the label is rounded.
            number.Content = Shown(control.Value);
            value.Set(control.Value);
        });
        return Row(value.Name, control, number);
    }

    private static Node Row(string name, params Node[] controls) => new()
    {
        SizeDelta = new(0, RowHeight),
        Children =
        [
            new Caption(name, TextStyles.Body with { Vertical = TextAlign.Center })
            {
                // The name takes the left 36 percent; a slider goes on from there to 85 percent,
                // and its number fills the rest.
                AnchorMax = new(0.36f, 1), OffsetMin = new(8, 0), OffsetMax = default,
            },
            .. controls,
        ],
    };

    /// <summary>
    /// At most two decimals, and a point in any locale: 0.333 becomes "0.33" and 1 stays "1".
    /// </summary>
    private static string Shown(float value) => value.ToString("0.##", CultureInfo.InvariantCulture);
}
