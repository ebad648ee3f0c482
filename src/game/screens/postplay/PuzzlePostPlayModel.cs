/*
 * Joins the solved puzzle, its time in seconds and the player's level, and derives the stars and
 * the text to share from them.
 */
using System.Globalization;
using Tqv.Game.Managers;

namespace Tqv.UI.Models;

/// <summary>A solve, and where it leaves the player.</summary>
public sealed class PuzzlePostPlayModel(PuzzleHeading heading, int seconds, LevelProgress level) : ModelBase
{
    public const string ShareMessage = "I solved {0} Crossword in {1} sec. Play Now! ";

    public PuzzleHeading Heading => heading;

    public int Seconds => seconds;

    public LevelProgress Level => level;

    public int StarsEarned => PlayerStatsManager.GetStarCount(seconds, heading.Date.Size);

    /// <param name="today">The real date of the newest puzzles.</param>
    public string GetMessageTobeShared(DateTime today, string? storeUrl)
    {
        var date = heading.Date.Real;
        var which = date == today ? "today's" : "the " + date.ToString("MMMM dd, yyyy", CultureInfo.InvariantCulture);
        return (string.Format(CultureInfo.InvariantCulture, ShareMessage, $"{which} {heading.Title}", seconds)
            + storeUrl).TrimEnd();
    }
}
