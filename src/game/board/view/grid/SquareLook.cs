using Engine;
using Norvo.UI;
using SkiaSharp;
using Tqv.Game.Core.Models;
using static Tqv.Core.PuzzleManager;

namespace Tqv.UI.Views;

/// <summary>What all squares of one grid or list have in common: the type of letters and numbers, each laid out once.
/// </summary>
public sealed class SquareLook
{
    private const float LetterSizeForRegular = 46;
    private const float LetterSizeForMini = 90;
    private const float LetterSizeForMidi = 52;
    private const float LetterSizeForList = 46;
    private const float SmallestNumber = 18;

    private readonly Dictionary<string, TextLayout> letters = [];
    private readonly Dictionary<int, TextLayout> numbers = [];
    private readonly TextStyle letterStyle;
    private readonly TextStyle numberStyle;

    private SquareLook(float letterSize, int weight, float numberSize)
    {
        letterStyle = new() { Size = letterSize, Weight = weight };
        numberStyle = new() { Size = numberSize, Weight = 500, Color = Colors.Ink, LineHeight = 1 };
    }

    /// <summary>How far letters stand below the middle, to make room for the number.</summary>
    public float LetterDrop { get; private init; }

    /// <summary>Width of the grid's border, which lies on the outermost squares.</summary>
    public float Border { get; private init; }

    /// <summary>Side of the triangle on a revealed square.</summary>
    public float MarkSide { get; private init; }

    /// <summary>Room for the grid's line at the right and the lower edge.</summary>
    public float Line { get; private init; }

    /// <summary>Each square has an outline of its own, as in the clue list.</summary>
    public bool IsBox { get; private init; }

    private SKPoint NumberCorner { get; init; }

    /// <summary>The type keeps its size from the usual side of a square on, and shrinks in smaller ones.</summary>
    public static SquareLook ForGrid(ShowPuzzleGridType gridType, float side, float line, bool isWide)
    {
        var (usualSide, letter, weight, number, drop, mark) = gridType switch
        {
            ShowPuzzleGridType.mini => (176f, LetterSizeForMini, 400, 40f, 0.06f, 34f),
            ShowPuzzleGridType.midi => (95f, LetterSizeForMidi, 700, 22f, isWide ? 0.07f : 0.11f, 16f),
            _ => (70f, LetterSizeForRegular, 700, isWide ? 22f : 20f, isWide ? 0.07f : 0.11f, 16f),
        };
        var share = Math.Min(1, side / usualSide);
        return new(MathF.Round(letter * share), weight, Math.Max(SmallestNumber, MathF.Round(number * share)))
        {
            LetterDrop = side * (share < 0.9f ? 0.15f : drop), MarkSide = mark * share, Line = line,
            Border = gridType == ShowPuzzleGridType.mini ? 6 : 4,
            NumberCorner = new(number * 0.25f * share * share, number * 0.1f * share * share),
        };
    }

    /// <param name="width">Of a box: those of a long word are narrower than high.</param>
    public static SquareLook ForList(float width) =>
        new(Math.Min(LetterSizeForList, MathF.Round(width * 0.9f)), 400, 0) { MarkSide = 16, IsBox = true };

    /// <summary>Never under the border.</summary>
    public SKPoint NumberCornerOf(GridCell cell) => new(
        cell.Column == 0 ? Math.Max(NumberCorner.X, Border + 2) : NumberCorner.X,
        cell.Row == 0 ? Math.Max(NumberCorner.Y, Border) : NumberCorner.Y);

    public TextLayout Letter(string letter) =>
        letters.TryGetValue(letter, out var layout) ? layout : letters[letter] = new(letter, letterStyle);

    public TextLayout Number(int number) =>
        numbers.TryGetValue(number, out var layout) ? layout : numbers[number] = new($"{number}", numberStyle);
}
