using Engine;
using SkiaSharp;
using Tqv.Game.Core.Models;

namespace Bench;

/// <summary>A full grid with nothing between it and Skia.</summary>
public sealed class BareGrid : IDisposable
{
    private readonly SKPaint fill = new() { Color = SKColors.White };
    private readonly SKPaint ink = new() { Color = SKColors.Black, IsAntialias = true };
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
                SKTextBlob.Create($"{cell.Solution}", letters)!,
                puzzle.GetClueNumber(cell) is > 0 and var number ? SKTextBlob.Create($"{number}", numbers) : null));
    }

    public void Draw(SKCanvas canvas)
    {
        canvas.DrawRect(box, fill);
        canvas.DrawRoundRect(box, 8, 8, ink);
        foreach (var (square, letter, number) in squares)
        {
            canvas.DrawRect(square, fill);
            canvas.DrawText(letter, square.Left + square.Width * 0.3f, square.Top + square.Height * 0.8f, ink);
            if (number is not null)
                canvas.DrawText(number, square.Left + 1, square.Top + square.Height * 0.3f, ink);
        }
    }

    public void Dispose()
    {
        fill.Dispose();
        ink.Dispose();
        foreach (var (_, letter, number) in squares)
        {
            letter.Dispose();
            number?.Dispose();
        }
    }
}
