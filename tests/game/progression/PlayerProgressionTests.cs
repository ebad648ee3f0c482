/*
 * Checks how a star total becomes a level and a share of it, and when a level counts as newly
 * reached; that progress is static, hence the Reset.
 */
using Tqv.Game.Managers;
using static Tqv.Game.Managers.PlayerProgression;

namespace Tqv.Tests.Progression;

public class PlayerProgressionTests
{
    [Theory]
    [InlineData(-1, 0, 0, 0)]
    [InlineData(2, 1, 2, 3)]
    [InlineData(3, 2, 0, 8)]
    [InlineData(10, 2, 7, 8)]
    [InlineData(1467, 60, 0, 40)]
    [InlineData(3066, 99, 39, 40)]
    [InlineData(3067, 100, 0, 40)]
    [InlineData(3120, 101, 13, 40)]
    public void A_total_has_its_level_and_its_place_in_it(int stars, int level, int earned, int span) => Assert.Equal(
        (level, earned, span), (GetLevelFromStars(stars), GetStarsInLevel(level, stars), GetStarCountInLevel(level)));

    /// <summary>
    /// Level 2 runs from 3 to 10 stars, so a total of 10 is 7/8, or 0.875. Reaching 11 reports that
    /// share as the one before; a repeated 11 keeps it, and 13 clears it.
    /// </summary>
    [Theory]
    [InlineData(new int[0], 1, 0f, null)]
    [InlineData(new[] { 0 }, 1, 0f, null)]
    [InlineData(new[] { 41 }, 6, 0.5f, null)]
    [InlineData(new[] { 0, 3 }, 2, 0f, 0f)]
    [InlineData(new[] { 10, 11, 11 }, 3, 0f, 0.875f)]
    [InlineData(new[] { 10, 11, 13 }, 3, 0.25f, null)]
    [InlineData(new[] { 1, 13 }, 3, 0.25f, 0f)]
    [InlineData(new[] { 3106, 3117 }, 101, 0.25f, 0.975f)]
    public void Only_a_level_that_was_reached_here_is_new(int[] totals, int level, float share, float? before)
    {
        Reset();
        foreach (var total in totals)
            OnUserDataFetchedEvent(new() { progression_stars = total });

        Assert.Equal(new LevelProgress(level, share, before), GetProgress());
    }
}
