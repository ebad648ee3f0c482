using System.Numerics;
using Engine;
using Norvo.UI;
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.Models;

namespace Tqv.UI.Views;

// What runs over several squares.
public sealed partial class GridView
{
    /// <summary>Seconds in which the wave of a solved grid reaches its farthest square and is gone.</summary>
    public const double WaveSeconds = 1;

    private readonly List<Tween> wave = [];

    /// <summary>Folds squares up one after another, then opens them with their solutions.</summary>
    public static IEnumerable<Wait?> AnimateReveal(IReadOnlyList<GridCellView> word, bool rowEntry)
    {
        const double pause = 0.05;
        foreach (var square in word)
        {
            square.AnimateReveal(rowEntry);
            if (square != word[^1])
                yield return Wait.Seconds(pause);
        }
        foreach (var square in word)
        {
            square.AnimateRevealAfter(rowEntry, $"{square.Cell!.Solution}");
            if (square != word[^1])
                yield return Wait.Seconds(pause);
        }
    }

    public void AnimateCell(GridCell cell, double duration, bool toSelectedBg, double waitDuration) =>
        this[cell]?.AnimateBg(duration, toSelectedBg, waitDuration);

    public IEnumerable<Wait?> AnimateWordFound(GridEntry selectedEntry)
    {
        SoundManager.Instance?.Play("word-formed");
        var word = GetSelectedRectList(selectedEntry.Cells);
        foreach (var square in word)
        {
            yield return Wait.Seconds(0.1);
            square.AnimateWordFoundBg(0.2);
        }
        yield return Wait.Seconds(0.3);
        word.ForEach(static square => square.HidePatch());
    }

    /// <summary>The colours of the selection sweep along a word.</summary>
    public IEnumerable<Wait?> AnimateNextSelection(IReadOnlyList<GridCell> cells)
    {
        const double unitsPerSecond = 1200;
        yield return Wait.Seconds(1);
        var isAcross = cells is [var first, var second, ..] && first.Row == second.Row;
        var word = GetSelectedRectList(cells);
        foreach (var square in word)
        {
            square.AnimateNextSelection(square == word[0], isAcross, BoxSize / unitsPerSecond);
            yield return Wait.Seconds(BoxSize / unitsPerSecond);
        }
        yield return null;
        word.ForEach(static square => square.HidePatch());
    }

    /// <summary>The selection fades, and the day's colour runs from one square over all white ones.</summary>
    public void AnimateSolved(GridCell origin, Palette palette)
    {
        wave.AddRange(GetSelectedRectList(highlighted).Select(static square => square.FadeSelection(Motion.Backdrop)));
        var white = Built.Where(static square => square.Cell is not null).ToArray();
        var farthest = white.Select(Distance).Append(1).Max();
        wave.AddRange(white.Select(square =>
            square.Wave(palette, Distance(square) / farthest * (WaveSeconds - GridCellView.WaveSeconds))));

        float Distance(GridCellView square) =>
            new Vector2(square.Cell!.Row - origin.Row, square.Cell.Column - origin.Column).Length();
    }

    /// <summary>Takes the day's colour away again.</summary>
    public void ClearSolved(PuzzleController puzzleController)
    {
        wave.ForEach(static tween => tween.Cancel());
        wave.Clear();
        highlighted = [.. puzzleController.Puzzle.Cells];
        HighlightCells(puzzleController);
    }
}
