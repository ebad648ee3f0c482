/*
 * Turns the star goals into three award lines: goals of 5 and 10 would read "< 5 mins", "5-10
 * mins" and "> 10 mins".
 */
using Tqv.Game.Managers;
using Tqv.UI.Models;

namespace Tqv.UI.Views;

public sealed class MidiPuzzlePrePlayView : PuzzlePrePlayView
{
    protected override InfoLine[] GetAwards(PuzzlePrePlayModel model)
    {
        var (three, two) = PlayerStatsManager.GetStarGoals(model.Size);
        return
        [
            new("items/star", $"< {three} mins", 3),
            new("items/star", $"{three}-{two} mins", 2),
            new("items/star", $"> {two} mins"),
        ];
    }
}
