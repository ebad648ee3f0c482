/*
 * Builds a message pill that takes its size from its own text. The constructor splits the message
 * into coloured runs, lays them out against a width limit, and uses the measured size for the
 * text's offsets and for the SizeDelta of the whole pill. That happens once, so another message
 * needs another Toast.
 */
using System.Numerics;
using Engine;

namespace Norvo.UI.Widgets;

/// <summary>A short message in an ink pill as wide as its text; a longer one takes a second line. ON and OFF at its end
/// have their own colours.</summary>
public sealed class Toast : Node
{
    public const float Height = 72;

    private const float MostTextWidth = 840;
    private const float SignSize = 48;
    private const float SignGap = 14;
    private const float SideWithSign = 20;
    private const float Side = 32;

    private static readonly TextStyle Style =
        TextStyles.Caption with { Color = Colors.Card, Vertical = TextAlign.Center, Wrap = true };

    public Toast(string message, string? icon = null) : this(message, icon is null ? null : new Picture(icon)) { }

    /// <param name="sign">Stands in front of the message.</param>
    public Toast(string message, Node? sign)
    {
        // The text starts at 20 + 48 + 14 = 82 behind a sign, or at 32 without one.
        var left = sign is null ? Side : SideWithSign + SignSize + SignGap;
        var text = new Text { Style = Style, Runs = RunsOf(message) };
        var layout = new TextLayout(text.Runs, Style, MostTextWidth);
        // One unit more than was measured, so that a line that just fits is not wrapped again.
        var width = layout.Size.Width + 1;
        (text.AnchorMax, text.OffsetMin, text.OffsetMax) = (Vector2.UnitY, new(left, 0), new(left + width, 0));
        Add(text);
        if (sign is not null)
        {
            sign.AnchorMin = sign.AnchorMax = new(0, 0.5f);
            sign.AnchoredPosition = new(SideWithSign + SignSize / 2, 0);
            sign.SizeDelta = new(SignSize);
            Add(sign);
        }
        // Height already allows for one line, so the first line's height is taken off and what
        // remains is that of the further lines.
        SizeDelta = new(left + width + Side, Height + layout.Size.Height - layout.Lines[0].Height);
        Attach(new Ground { color = Colors.Ink, Shadow = Shadows.Raised });
    }

    private static TextRun[] RunsOf(string message)
    {
        // The space before the word keeps "CARTON" from matching. It stays with the first run, so
        // the gap before the coloured word is kept.
        foreach (var (word, color) in new[] { ("ON", Colors.On), ("OFF", Colors.OffWord) })
            if (message.EndsWith(" " + word, StringComparison.Ordinal))
                return [message[..^word.Length], new(word) { Color = color, Weight = 700 }];
        return [message];
    }
}
