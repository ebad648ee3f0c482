using SkiaSharp;

namespace Engine;

/// <summary>A text in its box, ready to be drawn. It never changes. Shaping is remembered, so another one with a new
/// colour, size or box costs little.</summary>
public sealed class TextLayout
{
    /// <summary>The foot of a line is empty and may reach out of the box by this share of its height.</summary>
    private const float EmptyShare = 0.09f;

    private readonly MeasuredText text;
    private readonly TextStyle style;
    private readonly TextLine[] lines;
    private float scale;
    private List<Part>? drawing;

    /// <summary>Without a width or a height the box is as large as the text.</summary>
    public TextLayout(
        IReadOnlyList<TextRun> runs, TextStyle style,
        float width = float.PositiveInfinity, float height = float.PositiveInfinity)
    {
        this.style = style;
        text = new(runs, style);
        var broken = BreakToFit(width, height);
        if (style.Ellipsis)
            Cut(broken, width, height);
        Overflows = !Fits(broken, width, height);
        var size = SizeOf(broken);
        Size = new(size.Width * scale, size.Height * scale);
        lines = Place(
            broken, float.IsFinite(width) ? width : Size.Width, float.IsFinite(height) ? height : Size.Height);
    }

    public TextLayout(
        string text, TextStyle style,
        float width = float.PositiveInfinity, float height = float.PositiveInfinity)
        : this([text], style, width, height)
    {
    }

    /// <summary>The room that its lines take.</summary>
    public SKSize Size { get; }

    /// <summary>The room that it would take in its full size and without line breaks but its own.</summary>
    public SKSize PreferredSize => SizeOf(text.Break(float.PositiveInfinity, out _));

    public IReadOnlyList<TextLine> Lines => lines;

    /// <summary>The size that is left after shrinking.</summary>
    public float FontSize => style.Size * scale;

    /// <summary>Some of it hides behind "…".</summary>
    public bool IsCut => lines.Any(line => line.IsCut);

    /// <summary>It reaches out of its box.</summary>
    public bool Overflows { get; }

    /// <summary>Draws it with the top left corner of its box here.</summary>
    /// <param name="color">Takes the place of the style's.</param>
    /// <param name="tint">Multiplies the colours that parts have of their own.</param>
    public void Draw(SKCanvas canvas, SKPoint corner, SKColor? color = null, SKColor? tint = null)
    {
        foreach (var part in drawing ??= MakeDrawing())
        {
            var own = part.Color is { } partColor ? Multiply(partColor, tint ?? SKColors.White) : color ?? style.Color;
            part.Draw(canvas, corner, own);
        }
    }

    /// <summary>The link under a point of the box.</summary>
    public string? LinkAt(SKPoint point)
    {
        foreach (var line in lines)
        {
            if (point.Y < line.Top || point.Y >= line.Top + line.Height)
                continue;
            foreach (var piece in text.PiecesWithin(line.Start, line.End))
                if (piece.Run.Link is { } link && BoxOf(line, piece).Contains(point))
                    return link;
        }
        return null;
    }

    /// <summary>The line, without width, at which the character of this index begins.</summary>
    public SKRect CaretAt(int index)
    {
        var line = lines.Last(line => line.Start <= index);
        var x = line.Left + text.Distance(line.Start, Math.Min(index, line.End)) * scale;
        return SKRect.Create(x, line.Top, 0, line.Height);
    }

    /// <summary>Finds the largest size, in whole steps so that few sizes of letters are in use.</summary>
    private List<TextLine> BreakToFit(float width, float height)
    {
        if (TryAt(1, out var lines) || style.SmallestSize is not { } smallest || smallest >= style.Size)
            return lines;
        var (low, high) = (1, (int)MathF.Ceiling(style.Size - smallest));
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (TryAt((style.Size - middle) / style.Size, out _))
                high = middle;
            else
                low = middle + 1;
        }
        TryAt(Math.Max(smallest, style.Size - low) / style.Size, out lines);
        return lines;

        bool TryAt(float share, out List<TextLine> lines)
        {
            scale = share;
            lines = text.Break(style.Wrap ? width / scale : float.PositiveInfinity, out var splitsWord);
            return !splitsWord && Fits(lines, width, height);
        }
    }

    private void Cut(List<TextLine> lines, float width, float height)
    {
        var hidesLines = false;
        while (lines.Count > 1 && !Fits(lines, float.PositiveInfinity, height))
        {
            lines.RemoveAt(lines.Count - 1);
            hidesLines = true;
        }
        for (var index = 0; index < lines.Count; index++)
            if (hidesLines && index == lines.Count - 1 || lines[index].Width > width / scale + MeasuredText.Tolerance)
                lines[index] = text.Cut(lines[index], width / scale);
    }

    private bool Fits(List<TextLine> lines, float width, float height)
    {
        var size = SizeOf(lines);
        return size.Width <= width / scale + MeasuredText.Tolerance
            && size.Height - lines[^1].Height * EmptyShare <= height / scale + MeasuredText.Tolerance;
    }

    private TextLine[] Place(List<TextLine> lines, float width, float height)
    {
        var placed = new TextLine[lines.Count];
        var top = Share(style.Vertical) * (height - Size.Height);
        for (var index = 0; index < placed.Length; index++)
        {
            var line = lines[index];
            placed[index] = line with
            {
                Left = Share(style.Horizontal) * (width - line.Width * scale),
                Top = top,
                Width = line.Width * scale,
                Height = line.Height * scale,
                Baseline = top + line.Baseline * scale,
            };
            top += line.Height * scale;
        }
        return placed;
    }

    private List<Part> MakeDrawing()
    {
        var parts = new List<Part>();
        using var builder = new SKTextBlobBuilder();
        SKColor? color = null;
        foreach (var line in lines)
        foreach (var piece in text.PiecesWithin(line.Start, line.End))
        {
            var run = piece.Run;
            var box = BoxOf(line, piece);
            var size = piece.Size * scale;
            var baseline = line.Baseline - run.Rise * scale;
            if (run.Color != color)
                Finish();
            color = run.Color;
            if (run.Picture is { } picture)
            {
                var place = SKRect.Create(box.Left, baseline - size, box.Width, size);
                parts.Add(new(color ?? SKColors.White, place, picture));
            }
            piece.Shape?.AddTo(builder, line.Start - piece.Start, line.End - piece.Start, size, box.Left, baseline);
            if (line.IsCut && piece.End >= line.End)
                text.Ellipsis.AddTo(builder, 0, 1, size, box.Right, baseline);
            if (run.Underline)
            {
                var right = Math.Min(box.Right, line.Left + line.Width);
                parts.Add(new(color, new(box.Left, baseline + size * 0.1f, right, baseline + size * 0.16f)));
            }
        }
        Finish();
        return parts;

        void Finish()
        {
            if (builder.Build() is { } letters)
                parts.Add(new(color, default, Letters: letters));
        }
    }

    private SKRect BoxOf(TextLine line, TextPiece piece)
    {
        var start = Math.Max(line.Start, piece.Start);
        var left = line.Left + text.WidthOf(line.Start, start) * scale;
        var width = text.WidthOf(start, Math.Min(line.End, piece.End)) * scale;
        return SKRect.Create(left, line.Top, width, line.Height);
    }

    private static SKSize SizeOf(List<TextLine> lines)
    {
        var size = SKSize.Empty;
        foreach (var line in lines)
            size = new(Math.Max(size.Width, line.Width), size.Height + line.Height);
        return size;
    }

    private static float Share(TextAlign align) => (int)align / 2f;

    private static SKColor Multiply(SKColor color, SKColor tint) => new(
        (byte)(color.Red * tint.Red / 255), (byte)(color.Green * tint.Green / 255),
        (byte)(color.Blue * tint.Blue / 255), (byte)(color.Alpha * tint.Alpha / 255));

    /// <summary>Neighbouring letters of one colour, a picture, or else the line below letters.</summary>
    private sealed record Part(SKColor? Color, SKRect Box, PictureSource? Picture = null, SKTextBlob? Letters = null)
    {
        public void Draw(SKCanvas canvas, SKPoint corner, SKColor color)
        {
            var box = Box;
            box.Offset(corner);
            if (Letters is not null)
                canvas.DrawText(Letters, corner.X, corner.Y, Paints.Fill(color));
            else if (Picture is not null)
                Picture.Draw(canvas, box, color);
            else
                canvas.FillRound(box, 0, color);
        }
    }
}
