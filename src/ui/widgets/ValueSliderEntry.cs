/*
 * Shows two sliders on a gallery page, one in whole steps and one free, with a switch that enables
 * or disables both. Row places a slider beside a text and hands that text to the slider's JSlider.
 */
using Engine;
using Norvo.GameEngine.UI;
using Norvo.UI.Widgets;
using SkiaSharp;

namespace Norvo.UI.Gallery;

/// <summary>Whole numbers from 0 to 10 above, any between 0 and 1 below.</summary>
public sealed class ValueSliderEntry() : GalleryEntry("slider", "widgets")
{
    public override Node Build(Exhibit exhibit)
    {
        // Slider has no setter: the nested braces set properties on the JSlider that the
        // constructor made.
        var whole = new ValueSlider { Slider = { maxValue = 10, wholeNumbers = true } };
        var any = new ValueSlider();
        exhibit.Value("enabled", true, isOn => whole.Slider.interactable = any.Slider.interactable = isOn);
        return new() { SizeDelta = new(800, 160), Children = [.. Row(whole, 0), .. Row(any, 96)] };
    }

    private static IEnumerable<Node> Row(ValueSlider slider, float top)
    {
        var number = new JText("", TextStyles.Button with { FixedDigits = true, Vertical = TextAlign.Center });
        // The slider ends at 640 and the number runs from 672 to 800, the width of the page.
        slider.Box = SKRect.Create(0, top, 640, ValueSlider.Height);
        slider.Slider.text = number;
        return [slider, new() { Box = SKRect.Create(672, top, 128, ValueSlider.Height), Components = [number] }];
    }
}
