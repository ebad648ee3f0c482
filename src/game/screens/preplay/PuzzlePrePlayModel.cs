using Tqv.Game.Managers;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;

namespace Tqv.UI.Models;

/// <summary>A puzzle that is about to be played.</summary>
public sealed class PuzzlePrePlayModel(PuzzleHeading heading) : ModelBase
{
    public enum PopupAction { close = 0, play = 1, review = 2, replay = 3 }

    public PuzzleHeading Heading => heading;

    public ShowPuzzleGridType Size => heading.Date.Size;

    public bool IsToday { get; init; }

    public bool Completed { get; init; }

    /// <summary>On the puzzle's clock.</summary>
    public int Seconds { get; init; }

    /// <summary>The time to beat, if there is one.</summary>
    public int? BestSeconds { get; init; }

    /// <summary>Coins: a price is below 0.</summary>
    public int PlayAmount { get; init; }

    /// <inheritdoc cref="PlayAmount"/>
    public int ReplayAmount { get; init; }

    public int StarsEarned => Completed ? PlayerStatsManager.GetStarCount(Seconds, Size) : 0;

    public string TimeText => Completed
        ? $"Your time: {TimeUtils.FormatElapsedSeconds(Seconds)}"
        : $"My Best{(Size == ShowPuzzleGridType.regular ? $" {heading.Title}" : "")}: "
            + (BestSeconds is { } best ? TimeUtils.FormatElapsedSeconds(best) : "--");

    /// <summary>The most stars that the clock still allows; null when there is nothing more to win.</summary>
    public string? StarGoal
    {
        get
        {
            var goals = PlayerStatsManager.GetStarGoals(Size);
            // A replay begins at 0, and wins only what is better than before.
            var stars = !Completed ? PlayerStatsManager.GetStarCount(Seconds, Size) : StarsEarned < 3 ? 3 : 0;
            return stars < 2 ? null : $"{stars} stars in under {(stars == 3 ? goals.Three : goals.Two)} minutes";
        }
    }
}
