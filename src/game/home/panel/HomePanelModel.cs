using Tqv.Core;
using Tqv.Game.Managers;
using static Tqv.Game.Managers.TutorialManager;

namespace Tqv.UI.Models;

public sealed class HomePanelModel : ModelBase
{
    /// <summary>The sections to which others can have the page scroll.</summary>
    public enum HomeSection
    {
        ChallengeCard = 0,
        TodayPuzzle = 1,
        ExploreCard = 2,
        DiscoverFriends = 4,
        LeaderBoard = 5,
        Social = 6,
    }

    /// <summary>Where in the window a section's upper edge comes to rest.</summary>
    public enum ScrollType { Top = 0, Middle = 1, Bottom = 2 }

    /// <summary>All three puzzles are solved, and no coach mark waits to point at them.</summary>
    public static bool IsTodaysSetFinished(TqvGame game) =>
        !IsCoachMarkDue(game.TutorialManager) && game.LocalDatabaseManger.PuzzleDatabase.IsTodayAllPuzzlesCompleted();

    private static bool IsCoachMarkDue(TutorialManager tutorials) =>
        tutorials.HomeTutorialEnabled && !(tutorials.HasProxySeen(MIDI_TODAY_PUZZLE_TUTORIAL)
            && (tutorials.HasProxySeen(TODAY_PUZZLE_TUTORIAL) || tutorials.HasSeen(TutorialId.TodayPuzzle)));
}
