using Tqv.Core;
using Tqv.RNX.Dto;
using Tqv.Utility;

namespace Tqv.Game.Managers;

/// <summary>The player's level. It follows from all his stars, which the server adds up.</summary>
public sealed class PlayerProgression
{
    public const string LevelKey = "progression_level";

    private const int StarsOfLateLevels = 40;

    /// <summary>Begins a game with the level of the last one.</summary>
    public PlayerProgression()
    {
        // later: FeatureController.GetProfileStatsBlob gets Stars as "progressionstars"; GetStarsInProfile reads them
        BeginWithStoredLevel();
    }

    /// <summary>The total; -1 until the server has told it.</summary>
    public static int Stars { get; set; } = -1;

    /// <summary>The total before it last changed.</summary>
    public static int PrevStars { get; set; } = -1;

    public static int Level { get; set; }

    /// <summary>Below <see cref="Level"/> as long as the player has not been shown his new level.</summary>
    public static int PrevLevel { get; set; }

    public static bool IsLeveledUp { get; set; }

    private static IReadOnlyList<int> Ends => Constants.ProgressionLevels;

    /// <summary>For another player.</summary>
    public static void Reset()
    {
        KeyValueStore.Remove(LevelKey);
        BeginWithStoredLevel();
    }

    public static int GetLevelFromStars(int stars) => stars < Ends[^1]
        ? Ends.Count(end => end <= stars)
        : Ends.Count + (stars - Ends[^1]) / StarsOfLateLevels;

    /// <summary>Those of the total that were earned in this level.</summary>
    public static int GetStarsInLevel(int level, int stars) =>
        level < 1 ? 0 : level < Ends.Count ? stars - Ends[level - 1] : (stars - Ends[^1]) % StarsOfLateLevels;

    /// <summary>How many it takes to get through this level.</summary>
    public static int GetStarCountInLevel(int level) =>
        level < 1 ? 0 : level < Ends.Count ? Ends[level] - Ends[level - 1] : StarsOfLateLevels;

    public static void OnUserDataFetchedEvent(UserDataResponse record) => TakeStars(record.progression_stars ?? 0);

    /// <summary>Where the player stands. His first level is no new one, nor is the one that a new device learns.
    /// </summary>
    public static LevelProgress GetProgress()
    {
        var level = Math.Max(1, Level);
        return new(level, Share(level, Stars), PrevLevel > 0 && PrevLevel < level ? Share(level - 1, PrevStars) : null);

        static float Share(int level, int stars) =>
            GetLevelFromStars(stars) < level ? 0 : (float)GetStarsInLevel(level, stars) / GetStarCountInLevel(level);
    }

    /// <summary>Takes the total of each record of the player that comes.</summary>
    public static void TakeStars(int stars)
    {
        if (stars == Stars)
            return;
        (PrevStars, PrevLevel) = (Stars, Level);
        (Stars, Level) = (stars, GetLevelFromStars(stars));
        IsLeveledUp |= Level != PrevLevel;
        KeyValueStore.SetInt(LevelKey, Level);
    }

    private static void BeginWithStoredLevel() =>
        (Stars, PrevStars, Level, PrevLevel, IsLeveledUp) = (-1, -1, KeyValueStore.GetInt(LevelKey), 0, false);
}
