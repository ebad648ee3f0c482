using Engine;

namespace Norvo.UI.Widgets;

/// <summary>A short message in an ink pill as wide as its text. ON and OFF at its end have a colour of their own.</summary>
public sealed class Toast : Node
{
    public const float Height = 72;

    private const float IconSize = 48;
    private const float Side = 24;

    public Toast(string message, string? icon = null)
    {
        var text = new Text
        {
            Style = TextStyles.Body with { Color = Colors.Card, Weight = 500, Vertical = TextAlign.Center },
            Runs = RunsOf(message),
        };
        var left = Side;
        if (icon is not null)
        {
            Add(new Picture(icon) { Box = new(12, 12, 12 + IconSize, 12 + IconSize) });
            left += IconSize;
        }
        var width = text.Layout.PreferredSize.Width + 1;
        text.Box = new(left, 0, left + width, Height);
        Add(text);
        SizeDelta = new(left + width + Side + 8, Height);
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
