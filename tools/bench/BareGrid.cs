using Engine;
using Norvo.UI;
using SkiaSharp;
using Tqv.Game.Core.Models;

namespace Bench;

/// <summary>The picture of a full grid, with nothing between it and Skia.</summary>
public sealed class BareGrid : IDisposable
{
    private const float Corner = 6;

    private readonly SKPaint fill = new() { Color = SKColors.White };
    private readonly SKPaint ink = new() { Color = SKColors.Black, IsAntialias = true };
    private readonly SKPaint dark = new() { Color = SKColors.Navy };
    private readonly SKPaint border = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 2 };
    private readonly SKPaint shadow = new()
    {
        Color = Shadows.Card.Color, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Shadows.Card.Blur / 4),
    };
    private readonly List<(SKRect Box, SKTextBlob Letter, SKTextBlob? Number)> squares = [];
    private readonly SKRect box;

    /// <param name="box">In pixels.</param>
    public BareGrid(Puzzle puzzle, SKRect box)
    {
        this.box = box;
        var side = box.Width / puzzle.Width;
        using var letters = Fonts.Get(700).At(side * 0.62f);
        using var numbers = Fonts.Get(400).At(side * 0.28f);
        foreach (var cell in puzzle.Cells)
            squares.Add((
                SKRect.Create(box.Left + cell.Column * side, box.Top + cell.Row * side, side - 1, side - 1),
                SKTextBlob.Create(cell.Response!, letters)!,
                puzzle.GetClueNumber(cell) is > 0 and var number ? SKTextBlob.Create($"{number}", numbers) : null));
    }

    public void Draw(SKCanvas canvas)
    {
        var area = SKRect.Inflate(box, 2, 2);
        canvas.DrawRect(area, fill);
        canvas.Save();
        canvas.ClipRect(area);
        canvas.ClipRect(box, SKClipOperation.Difference);
        canvas.DrawRoundRect(box, Corner, Corner, shadow);
        canvas.Restore();
        canvas.DrawRect(box, dark);
        foreach (var (square, letter, number) in squares)
        {
            canvas.DrawRect(square, fill);
            canvas.DrawText(letter, square.Left + square.Width * 0.3f, square.Top + square.Height * 0.8f, ink);
            if (number is not null)
                canvas.DrawText(number, square.Left + 1, square.Top + square.Height * 0.3f, ink);
        }
        canvas.DrawRoundRect(box, Corner, Corner, border);
    }

    public void Dispose()
    {
        foreach (var paint in new[] { fill, ink, dark, border, shadow })
            paint.Dispose();
        foreach (var (_, letter, number) in squares)
        {
            letter.Dispose();
            number?.Dispose();
        }
    }
}
