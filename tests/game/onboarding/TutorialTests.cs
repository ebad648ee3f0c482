/*
 * Checks who counts as a new player and how experiments set the tutorials. Both tests start real
 * games on a temporary folder and read the managers of the running game, which exist only while it
 * runs.
 */
using Engine.Tests;
using Norvo.Core.Util;
using Tqv.Core;
using Tqv.Game.Managers;
using static Tqv.Game.Managers.TutorialManager;

namespace Tqv.Tests.Onboarding;

public sealed class TutorialTests : IDisposable
{
    private readonly TestFolder place = new();

    private static TutorialManager Tutorials => GameMvt.Instance.TutorialManager;

    private static FtueManager Ftue => GameMvt.Instance.FtueManager;

    public void Dispose()
    {
        // The override is static and would otherwise shift the time of later tests.
        TimeUtil.OverrideDateTimeUtc = null;
        place.Dispose();
    }

    [Theory]
    [InlineData(4, true)]
    [InlineData(5, false)]
    public void OnlyAPlayerInHisFirstMinutesIsMarkedAsNew(int minutes, bool isMarked)
    {
        TimeUtil.OverrideDateTimeUtc = new(2026, 1, 5, 12, 0, 0, DateTimeKind.Utc);
        // The account is created at noon while tutorial requests fail, so the mark has to be
        // decided in the second session, 4 or 5 minutes later.
        RunningGame.PlaySignedIn(place, _ => { }, faults: "*tutorial*=500");
        TimeUtil.OverrideDateTimeUtc += TimeSpan.FromMinutes(minutes);
        RunningGame.PlaySignedIn(place, game =>
        {
            game.Await(GameMvt.Instance.GameLoadingManager.GetTask(GameLoadingStep.TutorialBlobLoaded));
            Assert.Equal(isMarked, Tutorials.IsEngineUser());
        });
    }

    [Fact]
    public void ExperimentsSteerAlsoTheFirstRunAndNonsenseChangesNothing()
    {
        // "TRUE" and the number 4 take effect, while "many", "7" and "Type9" leave 30 cells,
        // "no_ftue" and Type1.
        place.SetExperiments("""
            {
              "TQV_Tutorial_Parameters": {"variables": {
                "FtueEnabled": "TRUE", "CellFillCount": "many", "friend_ftue_min_session": 4,
                "StarterPuzzleFtueVariant": "7", "hint_usage_popup_type": "Type9"}},
              "TQV_Ftue": {"variables": {"MinisFTUEEnabled": true, "InitialLandingScreen": "Homepage"}}
            }
            """);
        RunningGame.Play(place, game =>
        {
            game.Until(() => game.Sees("Play as guest"));
            Assert.False(Ftue.MinisFTUEEnabled || Tutorials.TutorialEnabled);
            game.Press("Play as guest");
            game.Until(() => Tutorials.TutorialEnabled);

            Assert.Equal((30, 4, false, "no_ftue", HintUsagePromptVariant.Type1), (
                Tutorials.StarterPuzzleTutorialCellFillCount, Tutorials.DiscoverFriendsTutorialSessionCount,
                Tutorials.HomeTutorialEnabled, Tutorials.GetFTUETypeTrackerParameter(),
                Tutorials.hintUsagePromptVariant));
            Assert.True(Ftue.ShouldLandOnGameBoardOnLaunch);
            // The check answers true once: the tuple is evaluated from left to right, and the
            // second call already gets false.
            Assert.Equal((true, false), (Ftue.CheckFirstWordRevealed(), Ftue.CheckFirstWordRevealed()));
        });
    }
}
