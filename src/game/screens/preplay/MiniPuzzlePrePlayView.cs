/*
 * Gives minis no award lines, by returning an empty array.
 */
using Tqv.UI.Models;

namespace Tqv.UI.Views;

public sealed class MiniPuzzlePrePlayView : PuzzlePrePlayView
{
    protected override InfoLine[] GetAwards(PuzzlePrePlayModel model) => [];
}
