/*
 * Builds a gallery entry with three rows of three controls and a slider under them. Build makes
 * new groups and nodes on each call; Toggle and Tab add their own mark to the node that Control
 * returns, and Control gives buttons, toggles and tabs the same ground, caption and grid. Slider
 * lays out its node by itself.
 */
using Engine;
using Norvo.GameEngine.UI;
using Norvo.GameEngine.UI.Internal;
using SkiaSharp;

namespace Norvo.UI.Gallery;

/// <summary>Every kind of control without the looks of a widget, to try pointer and keyboard on.</summary>
public sealed class ControlsEntry() : GalleryEntry("controls", "controls")
{
    private const float Height = 96;

    public override Node Build(Exhibit exhibit)
    {
        // Goes to the root as a component and to each toggle as its group, so the three share one;
        // the tabs do the same with theirs.
        var toggles = new JToggleGroup();
        var tabs = new JTabGroup();
        return new Node
        {
            Margins = default,
            Components = [toggles, tabs],
            Children =
            [
                Control(new JButton(), "Press me", 0, 64),
                Control(new JButton { interactable = false }, "Disabled", 1, 64),
                Control(new JButton { interactable = false }, "So am I", 2, 64),
                .. new[] { "One", "Two", "Three" }.Select((name, column) => Toggle(name, column, toggles)),
                .. new[] { "Regular", "Mini", "Midi" }.Select((name, column) => Tab(name, column, tabs)),
                Slider(),
            ],
        };
    }

    private static Node Toggle(string caption, int column, JToggleGroup group)
    {
        var tick = new JImage { color = Colors.Sun };
        var node = Control(new JToggle { graphic = tick, group = group }, caption, column, 208);
        // 32 above, 32 for the tick and 32 below make the 96 of Height. It is added after the
        // caption, which Control has already put in.
        node.Add(new Node { Box = SKRect.Create(24, 32, 32, 32), Components = [tick] });
        return node;
    }

    private static Node Tab(string caption, int column, JTabGroup group)
    {
        // Starts at 96 - 16 = 80 and is 8 high, so 8 stay free at the edge; 24 + 240 + 24 fills
        // the width of 288.
        var line = new Node
        {
            Box = SKRect.Create(24, Height - 16, 240, 8), Components = [new JImage { color = Colors.Sun }],
        };
        var tab = new JTab { SelectedState = line, group = group, IsSelected = column == 0 };
        var node = Control(tab, caption, column, 352);
        node.Add(line);
        return node;
    }

    private static Node Slider()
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
        // The slider only refers to fill and handle, so they have to be children here as well. The
        // label begins at 840, which is 40 past the end of the 800 wide track.
        return new Node
        {
            Box = SKRect.Create(64, 520, 800, 48), Components = [new JImage { color = Colors.Mist }, slider],
            Children = [fill, handle, new Node { Box = SKRect.Create(840, 0, 100, 48), Components = [label] }],
        };
    }

    private static Node Control(JSelectable control, string caption, int column, float top)
    {
        var ground = new JImage { color = Colors.Fir };
        control.Transitions = [new() { targetGraphic = ground }];
        control.FocusCorners = default;
        var style = TextStyles.Button with
        {
            Color = Colors.Card, Horizontal = TextAlign.Center, Vertical = TextAlign.Center,
        };
        // Columns begin at 64, 384 and 704; each is 288 wide, which leaves a gap of 32.
        return new Node
        {
            Box = SKRect.Create(64 + column * 320, top, 288, Height), Components = [ground, control],
            Children = [new Node { Margins = default, Components = [new JText(caption, style)] }],
        };
    }
}
