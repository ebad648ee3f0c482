using System.Numerics;
using Engine;

namespace Norvo.UI.Widgets;

/// <summary>A short message in an ink pill as wide as its text. ON and OFF at its end have their own colours.</summary>
public sealed class Toast : Node
{
    public const float Height = 72;

    private const float IconSize = 48;
    private const float IconGap = 14;
    private const float SideWithIcon = 20;
    private const float Side = 32;

    public Toast(string message, string? icon = null)
    {
        var left = icon is null ? Side : SideWithIcon + IconSize + IconGap;
        var text = new Text
        {
            Style = TextStyles.Caption with { Color = Colors.Card, Vertical = TextAlign.Center },
            Runs = RunsOf(message),
        };
        var width = text.Layout.PreferredSize.Width + 1;
        (text.AnchorMax, text.OffsetMin, text.OffsetMax) = (Vector2.UnitY, new(left, 0), new(left + width, 0));
        Add(text);
        if (icon is not null)
            Add(new Picture(icon)
            {
                Anchor = new(0, 0.5f),
                AnchoredPosition = new(SideWithIcon, 0), SizeDelta = new(IconSize),
            });
        SizeDelta = new(left + width + Side, Height);
        Attach(new Ground { color = Colors.Ink, Shadow = Shadows.Raised });
    }

    private static TextRun[] RunsOf(string message)
    {
        foreach (var (word, color) in new[] { ("ON", Colors.On), ("OFF", Colors.OffWord) })
            if (message.EndsWith(" " + word, StringComparison.Ordinal))
                return [message[..^word.Length], new(word) { Color = color, Weight = 700 }];
        return [message];
    }
}
