/*
 * Wraps a toggle in a drawn switch: the toggle holds the state, and Show brings ground, word and
 * knob in line with it. A change heard from the toggle slides the knob, while setting IsOn places
 * it at once.
 */
using Engine;
using Norvo.GameEngine.UI;
using Norvo.GameEngine.UI.Internal;
using SkiaSharp;

namespace Norvo.UI.Widgets;

/// <summary>On or off, with a knob that slides. It may carry a small word while it is off.</summary>
public class Switch : Node
{
    public const float Width = 112;
    public const float Height = 60;

    private const float KnobSize = 48;
    private const float KnobGap = 6;

    private readonly Ground ground = new();
    private readonly Node knob = new()
    {
        AnchorMin = new(0, 0.5f), AnchorMax = new(0, 0.5f), SizeDelta = new(KnobSize),
        Components = [new Ground { color = Colors.Card, Shadow = Shadows.Knob }],
    };
    private readonly Text word = new("", TextStyles.Tag) { Box = SKRect.Create(54, 0, 50, Height) };
    /// <summary>
    /// The latest slide, kept so that the next call of Show can cancel it.
    /// </summary>
    private Tween? slide;

    public Switch()
    {
        SizeDelta = new(Width, Height);
        Toggle = new();
        Toggle.onValueChanged.AddListener(_ => Show(Motion.Knob));
        Add(new Face(Toggle, ground) { Components = [ground], Children = [word, knob] });
        Attach(Toggle);
        Show(0);
    }

    public JToggle Toggle { get; }

    public bool IsOn
    {
        get => Toggle.isOn;
        set
        {
            Toggle.isOn = value;
            // Runs after the toggle has changed, so it also cancels a slide that the listener may
            // just have started.
            Show(0);
        }
    }

    /// <summary>"OFF", "AD" or nothing; seen while it is off.</summary>
    public string OffWord { get => word.Content; set => word.Content = value; }

    private void Show(double seconds)
    {
        // Centre of the knob from the left edge: 6 + 24 = 30 when off, and 112 - 30 = 82 when on.
        var target = KnobGap + KnobSize / 2;
        if (IsOn)
            target = Width - target;
        ground.color = IsOn ? Colors.Fir : Colors.Off;
        word.Active = !IsOn;
        // An old slide left running would go on moving the knob towards the other end.
        slide?.Cancel();
        slide = null;
        // Without a stage there is no loop to run a tween, so the knob jumps.
        if (seconds == 0 || Stage is null)
            knob.AnchoredPosition = new(target, 0);
        else
            slide = Stage.Loop.Tweens.Run(this, knob.AnchoredPosition.X, target, seconds,
                x => knob.AnchoredPosition = new(x, 0), Curves.EaseOut);
    }
}
