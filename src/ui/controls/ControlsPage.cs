/*
 * Shows three rows of three controls with a slider and a line of text below. The constructor
 * builds the whole tree; Button, Toggle, Tab and Slider each make their control, add a listener
 * that writes to told, and return a node, the first three by way of Control. The listeners share
 * that one text, so each message replaces the one before.
 */
using Engine;
using Norvo.GameEngine.UI;
using Norvo.GameEngine.UI.Internal;
using SkiaSharp;

namespace Norvo.UI.Gallery;

/// <summary>Every kind of control without the looks of a widget, to try pointer and keyboard on. The line at the foot
/// tells what happened last.</summary>
public sealed class ControlsPage : Node
{
    private const float Height = 96;

    /// <summary>
    /// A field initializer runs before the constructor body, so the text is there for the node that
    /// shows it and for the listeners.
    /// </summary>
    private readonly JText told = new("Press something", TextStyles.Body);

    public ControlsPage()
    {
        Margins = default;
        var toggles = new JToggleGroup();
        var tabs = new JTabGroup();
        Components = [toggles, tabs];
        Children =
        [
            Button("Press me", 0),
            Button("Disabled", 1, interactable: false),
            Button("So am I", 2, interactable: false),
            .. new[] { "One", "Two", "Three" }.Select((name, index) => Toggle(name, index, toggles)),
            .. new[] { "Regular", "Mini", "Midi" }.Select((name, index) => Tab(name, index, tabs)),
            Slider(),
            new Node { Box = SKRect.Create(64, 700, 900, 60), Components = [told] },
        ];
    }

    private Node Button(string caption, int column, bool interactable = true)
    {
        var button = new JButton { interactable = interactable };
        // Listens for the pointer going up. Disabled buttons get the listener too, so the line
        // would tell if one of them raised the event.
        button.OnPointerUpEvent.AddListener(() => told.text = $"{caption}: clicked");
        return Control(button, caption, column, 64);
    }

    private Node Toggle(string caption, int column, JToggleGroup group)
    {
        var tick = new JImage { color = Colors.Sun };
        // The toggle only refers to the tick as its graphic; the node added below gives it its
        // place.
        var toggle = new JToggle { graphic = tick, group = group };
        toggle.onValueChanged.AddListener(isOn => told.text = $"{caption}: {(isOn ? "on" : "off")}");
        var node = Control(toggle, caption, column, 208);
        node.Add(new Node { Box = SKRect.Create(24, 32, 32, 32), Components = [tick] });
        return node;
    }

    private Node Tab(string caption, int column, JTabGroup group)
    {
        var line = new Node
        {
            Box = SKRect.Create(24, Height - 16, 240, 8), Components = [new JImage { color = Colors.Sun }],
        };
        var tab = new JTab { SelectedState = line, group = group, IsSelected = column == 0 };
        // Added after IsSelected is set, so the setter of the first tab can't replace the opening
        // text. Later messages read like "Mini: selected" or "Regular: left".
        tab.onValueChanged.AddListener(isSelected => told.text = $"{caption}: {(isSelected ? "selected" : "left")}");
        var node = Control(tab, caption, column, 352);
        node.Add(line);
        return node;
    }

    private Node Slider()
    {
        var label = new JText(null, TextStyles.Button);
        var fill = new Node { Components = [new JImage { color = Colors.Fir }] };
        var knob = new JImage { color = Colors.Ink };
        var handle = new Node { SizeDelta = new(24, 0), Components = [knob] };
        var slider = new JSlider
        {
            maxValue = 10, wholeNumbers = true, text = label, fillRect = fill, handleRect = handle,
            Transitions = [new() { targetGraphic = knob }], FocusCorners = default,
        };
        // Comes after the starting values here, too. A value of 7 reads "Slider: 7".
        slider.onValueChanged.AddListener(value => told.text = $"Slider: {value}");
        return new Node
        {
            Box = SKRect.Create(64, 520, 800, 48), Components = [new JImage { color = Colors.Mist }, slider],
            Children = [fill, handle, new Node { Box = SKRect.Create(840, 0, 100, 48), Components = [label] }],
        };
    }

    private static Node Control(JSelectable control, string caption, int column, float top)
    {
        var ground = new JImage { color = Colors.Fir };
        // The transition works on the very image that is put into the node below; another one
        // would leave the visible ground unchanged.
        control.Transitions = [new() { targetGraphic = ground }];
        control.FocusCorners = default;
        // The with expression makes a copy, so TextStyles.Button keeps its own colour and
        // alignment for others, such as the slider's label.
        var style = TextStyles.Button with
        {
            Color = Colors.Card, Horizontal = TextAlign.Center, Vertical = TextAlign.Center,
        };
        // For column 2 the left edge is 64 + 2 * 320 = 704 and the right one 704 + 288 = 992.
        return new Node
        {
            Box = SKRect.Create(64 + column * 320, top, 288, Height), Components = [ground, control],
            Children = [new Node { Margins = default, Components = [new JText(caption, style)] }],
        };
    }
}
