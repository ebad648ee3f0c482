/*
 * Draws a filled crossword grid straight on a Skia canvas, as the plain reference beside which the
 * game's own drawing is timed. The constructor does the preparation once: it maps the view's box
 * to the screen, sorts the cells into blocks and squares, and turns letters and numbers into text
 * blobs. Draw then only replays these lists, so its time holds no layout or text shaping. The
 * letters are those of the moment of construction, so the puzzle has to be filled before.
 */
using Engine;
using Norvo.UI;
using SkiaSharp;
using Tqv.Game.Core.Models;
using Tqv.UI.Views;

namespace Bench;

/// <summary>The picture of a full grid, with nothing between it and Skia.</summary>
public sealed class BareGrid : IDisposable
{
    private const float Corner = 6;

    private readonly SKPaint fill = new() { Color = SKColors.White };
    private readonly SKPaint ink = new() { Color = SKColors.Black, IsAntialias = true };
    private readonly SKPaint dark = new() { Color = Colors.Block };
    private readonly SKPaint rule = new() { Color = Colors.Rule };
    private readonly SKPaint border = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 2 };
    private readonly SKPaint shadow = new()
    {
        Color = Shadows.Card.Color, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Shadows.Card.Blur / 4),
    };
    /// <summary>
    /// Number is null for a square at which no clue starts; Dispose and Draw both allow for that.
    /// </summary>
    private readonly List<(SKRect Box, SKTextBlob Letter, SKTextBlob? Number)> squares = [];
    private readonly List<SKRect> blocks = [];
    private readonly SKRect box;

    /// <summary>With the place and the type that this one has on the screen.</summary>
    public BareGrid(Puzzle puzzle, GridView grid)
    {
        box = grid.ToScreen.MapRect(SKRect.Create(grid.Size.X, grid.Size.Y));
        // A box 600 wide with 15 columns gives squares of 40. The scale brings font sizes from the
        // view's units to the same pixels.
        var (side, scale) = (box.Width / puzzle.Width, grid.ToScreen.ScaleX);
        using var letters = Fonts.Get(700).At(grid.Look.Letter("A").FontSize * scale);
        using var numbers = Fonts.Get(500).At(grid.Look.Number(1).FontSize * scale);
        for (var row = 0; row < puzzle.Height; row++)
        for (var column = 0; column < puzzle.Width; column++)
        {
            var (left, top) = (box.Left + column * side, box.Top + row * side);
            // No cell means a block, which takes the full side. A square is one pixel smaller each
            // way, and that gap lets the rule colour beneath show as grid lines.
            if (puzzle.Grid[row, column] is not { } cell)
                blocks.Add(SKRect.Create(left, top, side, side));
            else
                squares.Add((
                    SKRect.Create(left, top, side - 1, side - 1), SKTextBlob.Create(cell.Response!, letters)!,
                    puzzle.GetClueNumber(cell) is > 0 and var number ? SKTextBlob.Create($"{number}", numbers) : null));
        }
    }

    public void Draw(SKCanvas canvas)
    {
        var area = SKRect.Inflate(box, 2, 2);
        canvas.DrawRect(area, fill);
        canvas.Save();
        // Both clips together leave a ring two pixels wide around the box, so the blurred shadow
        // is painted only there and not beneath the grid.
        canvas.ClipRect(area);
        canvas.ClipRect(box, SKClipOperation.Difference);
        canvas.DrawRoundRect(box, Corner, Corner, shadow);
        canvas.Restore();
        // Has to come before blocks and squares, which cover all of it but the lines.
        canvas.DrawRect(box, rule);
        foreach (var block in blocks)
            canvas.DrawRect(block, dark);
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
        foreach (var paint in new[] { fill, ink, dark, rule, border, shadow })
            paint.Dispose();
        foreach (var (_, letter, number) in squares)
        {
            letter.Dispose();
            number?.Dispose();
        }
    }
}
