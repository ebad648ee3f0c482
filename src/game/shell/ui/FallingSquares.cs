using Engine;
using SkiaSharp;

namespace Tqv.UI.Views;

/// <summary>Small squares that are thrown up from its lower edge, and sink and turn. None leaves its rectangle.
/// </summary>
/// <param name="colors">Taken in turns; name one twice for more of it.</param>
public sealed class FallingSquares(params SKColor[] colors) : Node
{
    /// <summary>So many units of its area have one square.</summary>
    private const float AreaPerSquare = 11000;

    /// <summary>This share of them flies up together at the start.</summary>
    private const float FirstThrow = 0.35f;

    private const float RiseSeconds = 0.5f;
    private const float LastStart = 5;
    private const float LongestFall = 3;
    private const float Margin = 28;
    private const float Sway = 12;

    /// <summary>They appear and vanish within this share of the height, from below.</summary>
    private const float Haze = 0.3f;

    private Square[] squares = [];
    private Tween? flight;
    private float time;

    /// <summary>Throws them, anew if they still fly.</summary>
    /// <param name="once">All together, and none later.</param>
    public void Play(bool once = false)
    {
        flight?.Cancel();
        var count = Math.Clamp((int)(Size.X * Size.Y / AreaPerSquare), 24, 110);
        squares = [.. Enumerable.Range(0, count).Select(index => Throw(index, once ? 0 : index / (count - 1f)))];
        var end = squares.Max(static square => square.Start) + RiseSeconds + LongestFall;
        flight = Stage!.Loop.Tweens.Run(this, 0, end, end, now => SetLook(ref time, now));
    }

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        foreach (var square in squares)
        {
            var age = time - square.Start;
            if (age <= 0 || age >= RiseSeconds + square.Fall)
                continue;
            var sunk = (age - RiseSeconds) / square.Fall;
            var height = square.Height * (sunk < 0 ? Curves.EaseOut(age / RiseSeconds) : 1 - sunk * sunk);
            canvas.Save();
            canvas.Translate(
                Margin + square.Place * (size.Width - 2 * Margin) + Sway * MathF.Sin(age * 2 + square.Spin),
                size.Height - Margin - height * (size.Height - 2 * Margin));
            canvas.RotateDegrees(square.Spin * (1 + age));
            canvas.FillRound(SKRect.Create(-square.Side / 2, -square.Side / 2, square.Side, square.Side),
                square.Side / 4, square.Color.WithAlpha((byte)(255 * Math.Clamp(2 * height / Haze - 1, 0, 1))));
            canvas.Restore();
        }
    }

    private static float Between(float low, float high) => low + (high - low) * Random.Shared.NextSingle();

    /// <param name="turn">From 0 for the first to 1 for the last.</param>
    private Square Throw(int index, float turn)
    {
        // Steps of the golden ratio spread any number of them evenly.
        var place = (index * 0.618f + Between(0, 0.08f)) % 1;
        var later = (turn - FirstThrow) / (1 - FirstThrow);
        return new(colors[index % colors.Length], Between(16, 20), place, Between(0.4f, 1),
            later > 0 ? later * LastStart : Between(0, 0.2f), Between(2, LongestFall), Between(-160, 160));
    }

    /// <param name="Place">Share of the width.</param>
    /// <param name="Height">Share of the height that it reaches.</param>
    /// <param name="Spin">Degrees a second.</param>
    private readonly record struct Square(
        SKColor Color, float Side, float Place, float Height, float Start, float Fall, float Spin);
}
