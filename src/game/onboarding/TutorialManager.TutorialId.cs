/*
 * Names the tutorials whose seen marks are kept on the device. HasSeen and SetHasSeen append the
 * member's name to HasSeenPrefix, so TodayPuzzle is stored under "TutorialHasSeen_TodayPuzzle",
 * and a renamed member would lose its mark.
 */
namespace Tqv.Game.Managers;

public partial class TutorialManager
{
    /// <summary>Names and numbers are stored, so both stay as they are.</summary>
    public enum TutorialId
    {
        None,
        PlayStarterPuzzle, StarterPuzzleStart, FirstWord, FirstWordFirstLetter, FirstWordSecondLetter, LetterBlast,
        SecondWord, SecondWordFirstLetter, SecondWordSecondLetter, RevealWord, SeeWrong, Navigation, ClueBar,
        WrongWordSeeWrongOn, WrongWordSeeWrongOff, SeeWrongTurnOff, StarterPuzzleQuit, StarterPuzzleTutorialComplete,
        ShowAllHints, WrongWordPresentSeeWrongOn, WrongWordPresentSeeWrongOff, SwitchSeeWrong, StarterPuzzleComplete,
        /// <summary>
        /// StarterPuzzleComplete is 23, so this goes on without a gap. A member inserted above
        /// would push that one to 24 as well, and the two would be equal.
        /// </summary>
        TodayPuzzle = 24,
        TodayPuzzleStarterPuzzleIncomplete, TodayPuzzleStarterPuzzleCompelete, StarterPuzzleCarousalCard,
        EarlyQuestProgressOverlay, ProfileTutorial, DiscoverFriends,
        CalendarPuzzleTutorial = 31,
        CalendarDailyPuzzleComplete, CalendarDailyPuzzleInProgress, CalendarDailyPuzzleInComplete,
        ArchivePuzzleCalendarTutorial, PuzzlePackTutorial, BuyMorePuzzlePacks,
        LeaderBoardTutorial = 38,
        LeaderBoardUserCardAction, LeaderBoardUserCardOption, LeaderBoardPlayerCardMenu,
        PuzzleCompleteCalendarTutorialNotSeen, PuzzleCompleteCalendarTutorialSeen,
        Shop = 44,
        Watch2Earn, SeeWrongPayUsage, RevealWordPayUsage, LetterBlastPayUsage, MidiTodayPuzzle,
        MidiCalendarPuzzleTutorial, MirelChallengeInfoTutorial,
        /// <summary>
        /// MirelChallengeInfoTutorial is 51, so 52 belongs to no member. The last one is 54.
        /// </summary>
        Social = 53,
        AddFriendDiscoverFriends,
    }
}
