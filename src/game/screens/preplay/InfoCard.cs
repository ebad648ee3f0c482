/*
 * Lays out a heading and below it one row for each InfoLine, with the texts starting at a common
 * left edge however many pictures a row has. The constructor computes the boxes from the constants
 * and the number of lines.
 */
using Engine;
using Norvo.UI;
using SkiaSharp;

namespace Tqv.UI.Views;

/// <summary>A heading over a few short lines, each behind a picture.</summary>
public sealed class InfoCard : Node
{
    private const float HeadingHeight = 56;
    private const float LineHeight = 60;
    private const float IconSize = 44;
    private const float IconRoom = 48;
    private const float TextGap = 16;

    /// <param name="tint">Of the icons; other art keeps its colours.</param>
    public InfoCard(string heading, SKColor tint, params InfoLine[] lines)
    {
        SizeDelta = new(0, HeadingHeight + lines.Length * LineHeight);
        Add(Row(new(heading, TextStyles.Button), 0, 0, HeadingHeight));
        // The row with the most pictures sets the edge for the others: counts of 3, 2 and 1 give 3
        // * 48 + 16 = 160. Max throws on an empty array, so a card needs at least one line.
        var textLeft = lines.Max(static line => line.Count) * IconRoom + TextGap;
        foreach (var (index, line) in lines.Index())
        {
            var top = HeadingHeight + index * LineHeight;
            for (var number = 0; number < line.Count; number++)
                Add(new Picture(line.Picture, line.Picture.StartsWith("icons/", StringComparison.Ordinal) ? tint : null)
                {
                    Box = SKRect.Create(number * IconRoom, top + (LineHeight - IconSize) / 2, IconSize, IconSize),
                });
            Add(Row(new(line.Text, TextStyles.Body with { Size = 30 }), textLeft, top, LineHeight));
        }
    }

    private static Text Row(Text text, float left, float top, float height)
    {
        // Whatever left is, the box ends at InnerWidth.
        text.Style = text.Style with { Vertical = TextAlign.Center, Ellipsis = true };
        text.Box = SKRect.Create(left, top, PuzzlePrePlayView.InnerWidth - left, height);
        return text;
    }
}

/// <param name="Count">How often the picture stands there.</param>
public sealed record InfoLine(string Picture, string Text, int Count = 1);
