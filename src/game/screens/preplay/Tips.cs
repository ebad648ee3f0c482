/*
 * Picks the sentence that is shown before or after a puzzle. DidYouKnowMessages puts two star
 * sentences, built from the goals of the size, before the table entries whose time and feature
 * fit. Draw shuffles that list and takes the first sentence that the player can still use. Nothing
 * is remembered between calls, so the same sentence can come twice in a row.
 */
using Tqv.Core;
using Tqv.Game.Managers;
using static Tqv.Core.PuzzleManager;

namespace Tqv.UI.Models;

/// <summary>What Mirel says before and after a puzzle. A tip about a feature waits until the player has it.</summary>
public static class Tips
{
    /// <summary>
    /// Draw knows a star sentence only by the text " stars", so a new entry on that subject must
    /// contain it. The first entry must stay as free as it is (When.Always, no feature, no "
    /// stars"): it guarantees that Draw finds a sentence, where First would throw on none.
    /// </summary>
    private static readonly Tip[] Table =
    [
        new("Stuck on a word? Its crossing words give you the letters!", When.Always),
        new("Want to earn more stars? Replay the puzzle and try to beat your last time!", When.Always),
        new("You can play puzzles all the way back to 2013 in the Calendar menu", When.Always,
            static features => features.HasCalendar),
        new("Login to Facebook to save your progress if you get a new device or want to play across multiple devices!",
            When.Always, static features => features.CanLogInToFacebook),
        new("You can enjoy crosswords without ads, now available in the shop", When.Before,
            static features => features.HasShop),
        new("You can buy puzzle packs to play crosswords with themes you love.", When.Before,
            static features => features.HasPuzzlePacks),
        new("The largest published crossword contains 244,971 squares with 66,666 clues.", When.Before),
        new("Crosswords were banned in Paris during World War II so that secret messages couldn't be sent to the "
            + "enemy.", When.Before),
        new("You can play thousands of puzzles with interesting themes every day through the Calendar.", When.Before,
            static features => features.HasCalendar),
        new("Studies have shown that solving crosswords improves mood, and also lowers risk of dementia.", When.Before),
        new("You can visit the leaderboard every day to check your friends' results and compete with them.",
            When.Before, static features => features.HasLeaderboard),
        new("The first crossword was published on December 21, 1913, a date now observed as National Crossword "
            + "Puzzle Day.", When.Before),
        new("Daily Trivia\nSolve trivia questions to earn exciting rewards!", When.After,
            static features => features.CanShowQuests),
    ];

    /// <summary>
    /// An entry marked Always fits every request, the other two only their own. A request for
    /// Always itself gets just the entries marked so.
    /// </summary>
    public enum When { Always, Before, After }

    /// <summary>For the gallery.</summary>
    internal static string First => Table[0].Text;

    /// <summary>
    /// Measures the table alone; the star sentences, which need a size and its goals, are not
    /// compared.
    /// </summary>
    internal static string Longest => Table.MaxBy(static tip => tip.Text.Length)!.Text;

    /// <summary>All that may be said now, with the star goals as they are now.</summary>
    public static string[] DidYouKnowMessages(When when, ShowPuzzleGridType size, Features features)
    {
        var goals = PlayerStatsManager.GetStarGoals(size);
        // For an entry without a feature the whole ?. chain yields null, and null != false is
        // true, so it passes. Only a check that answers false drops an entry.
        return
        [
            StarTip(size, goals.Two, 2), StarTip(size, goals.Three, 3),
            .. from tip in Table
               where (tip.When == When.Always || tip.When == when) && tip.Feature?.Invoke(features)() != false
               select tip.Text,
        ];
    }

    /// <param name="hasAllStars">Then no tip on stars is of use, and a replay would cost coins and bring none.
    /// </param>
    public static string Draw(When when, ShowPuzzleGridType size, Features features, bool hasAllStars) =>
        DidYouKnowMessages(when, size, features).Shuffle().First(tip => !hasAllStars || !tip.Contains(" stars"));

    /// <summary>
    /// Goals are whole minutes. Regular puzzles name them as they are, other sizes in seconds: a
    /// goal of 2 becomes "under 120 seconds".
    /// </summary>
    private static string StarTip(ShowPuzzleGridType size, int minutes, int stars) => size == ShowPuzzleGridType.regular
        ? $"Solve a puzzle perfectly in under {minutes} minutes to earn {stars} stars!"
        : $"Solve a {size} puzzle perfectly in under {minutes * 60} seconds to earn {stars} stars!";

    /// <summary>
    /// Feature works in two steps: it picks a check from the features it is given, and the caller
    /// then runs that check, so the answer is as fresh as the list.
    /// </summary>
    private sealed record Tip(string Text, When When, Func<Features, Func<bool>>? Feature = null);
}
