/*
 * Compares the engine with bare Skia on one picture, a field of 15 by 15 outlined squares with a
 * letter in each. Field builds it as a tree of nodes for a stage, while BareField issues the same
 * shapes as direct canvas calls. Both draw in turn on one surface, so whoever changes a size,
 * colour or position in one has to change it in the other, or the comparison loses its meaning.
 */
using Engine;
using SkiaSharp;

namespace Bench;

/// <summary>What the engine takes to draw.</summary>
public static class EngineMeasurements
{
    private const int Side = 15;
    private const float Square = 70;
    private const string Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZ";

    public static readonly Measurement Drawing = new("drawing", Run);

    private static IEnumerable<Figure> Run()
    {
        using var surface = SKSurface.Create(new SKImageInfo(1080, 1920));
        var stage = new Stage(new(), new(1080, 1920));
        stage.Default.Page.Add(Field());
        // Drawn once before the timing, so that the work of a first picture stays out of it.
        stage.Draw(surface.Canvas);
        using var bare = new BareField();
        var (ours, plain) = Measure.MillisecondsOfBoth(
            () => stage.Draw(surface.Canvas), () => bare.Draw(surface.Canvas), 200);
        yield return new("a field of 225 squares with letters, beside bare Skia", ours, "ms", plain);
    }

    private static Node Field()
    {
        // 15 squares of 70 make 1050, which leaves a margin of 15 on both sides of the 1080 wide
        // surface.
        var field = new Node { Box = SKRect.Create(15, 240, Side * Square, Side * Square) };
        var style = new TextStyle
        {
            Size = 46, Weight = 700, Horizontal = TextAlign.Center, Vertical = TextAlign.Center,
        };
        // The index runs row by row. Index 17 is column 2 of row 1, at 140 and 70 within the
        // field; the division is one of integers and drops the rest before the multiplication.
        for (var index = 0; index < Side * Side; index++)
            field.Add(new Surface
            {
                Box = SKRect.Create(index % Side * Square, index / Side * Square, Square, Square),
                Color = SKColors.White, Outline = 2, OutlineColor = SKColors.Silver,
                Children = [new Text(Letters[index % Letters.Length].ToString(), style) { Margins = default }],
            });
        return field;
    }

    /// <summary>The same picture with nothing between it and Skia.</summary>
    private sealed class BareField : IDisposable
    {
        private readonly SKPaint fill = new() { Color = SKColors.White, IsAntialias = true };
        private readonly SKPaint line = new()
        {
            Color = SKColors.Silver, IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 2,
        };
        private readonly SKPaint ink = new() { Color = SKColors.Black, IsAntialias = true };
        private readonly SKFont font = Fonts.Get(700).At(46);
        private readonly SKTextBlob[] letters;

        /// <summary>
        /// One blob for each letter of the alphabet, made ahead and shared by the squares: index 26
        /// shows the A again.
        /// </summary>
        public BareField() => letters = [.. Letters.Select(letter => SKTextBlob.Create(letter.ToString(), font)!)];

        public void Draw(SKCanvas canvas)
        {
            canvas.Clear(SKColors.White);
            for (var index = 0; index < Side * Side; index++)
            {
                var (x, y) = (15 + index % Side * Square, 240 + index / Side * Square);
                canvas.DrawRect(x, y, Square, Square, fill);
                // A stroke lies centred on its path, so a line of width 2 moved in by 1 covers
                // just the outer two pixels inside the square.
                canvas.DrawRect(x + 1, y + 1, Square - 2, Square - 2, line);
                var letter = letters[index % letters.Length];
                canvas.DrawText(letter, x + 20, y + 52, ink);
            }
        }

        public void Dispose()
        {
            fill.Dispose();
            line.Dispose();
            ink.Dispose();
            foreach (var letter in letters)
                letter.Dispose();
        }
    }
}
