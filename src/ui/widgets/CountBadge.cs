/*
 * Keeps a count and derives all that is seen from it: the setter and the constructor both end in
 * Show, which sets visibility, text and width together.
 */
using Engine;

namespace Norvo.UI.Widgets;

/// <summary>A red number for what is new. It can't be seen at 0.</summary>
public sealed class CountBadge : Surface
{
    private const float Height = 32;
    private const int Most = 99;

    private readonly Text number = new("", TextStyles.Tag with { Size = 21 }) { Margins = default };
    private int count;

    public CountBadge()
    {
        Color = Colors.Brick;
        Corners = Corners.Pill;
        Add(number);
        Show();
    }

    public int Count
    {
        get => count;
        set
        {
            count = value;
            Show();
        }
    }

    private void Show()
    {
        Active = count > 0;
        number.Content = count > Most ? $"{Most}+" : $"{count}";
        // One digit leaves a circle of 32 by 32; text wider than 12 stretches it into a pill.
        SizeDelta = new(Math.Max(Height, 20 + number.Layout.PreferredSize.Width), Height);
    }
}
