/*
 * Puts a slider together from a track, a fill and a knob, and leaves the value to a JSlider that
 * is handed the fill and the knob. Value reads and writes that JSlider, so there is no second copy
 * to keep in step.
 */
using Engine;
using Norvo.GameEngine.UI;

namespace Norvo.UI.Widgets;

/// <summary>A value between two others, set with a knob on a track.</summary>
public sealed class ValueSlider : Node
{
    public const float Height = 48;

    private const float TrackHeight = 12;
    private const float KnobSize = 44;

    public ValueSlider()
    {
        var fill = new Node { Components = [new Ground { color = Colors.Fir }] };
        var knobGround = new Ground
        {
            color = Colors.Card, Outline = 4, OutlineColor = Colors.Fir, Shadow = Shadows.Knob,
        };
        // The height is 44 - 12 = 32, which makes 44 together with the track's 12.
        var knob = new Node { SizeDelta = new(KnobSize, KnobSize - TrackHeight), Components = [knobGround] };
        // The track is 44 narrower than the slider, which leaves 22 at either end for half the
        // knob.
        var track = new Node
        {
            AnchorMin = new(0, 0.5f), AnchorMax = new(1, 0.5f), SizeDelta = new(-KnobSize, TrackHeight),
            Children = [fill, knob], Components = [new Ground { color = Colors.Mist }],
        };
        Slider = Attach(new JSlider { fillRect = fill, handleRect = knob });
        Add(new Face(Slider, knobGround) { Children = [track] });
    }

    public JSlider Slider { get; }

    public float Value { get => Slider.value; set => Slider.value = value; }
}
