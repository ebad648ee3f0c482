/*
 * Places two texts on a round ground by anchors alone: the share from 0.45 to 0.85 of the height,
 * the word right beneath it from 0.2 to 0.45.
 */
using Engine;

namespace Norvo.UI.Widgets;

/// <summary>A brick circle with two lines, such as "50%" and "OFF".</summary>
public sealed class DiscountTag : Surface
{
    public DiscountTag(string share, string word)
    {
        Color = Colors.Brick;
        Corners = Corners.Pill;
        SizeDelta = new(104);
        Children =
        [
            new Text(share, TextStyles.Tag with { Size = 34 }) { AnchorMin = new(0, 0.45f), AnchorMax = new(1, 0.85f) },
            new Text(word, TextStyles.Tag) { AnchorMin = new(0, 0.2f), AnchorMax = new(1, 0.45f) },
        ];
    }
}
