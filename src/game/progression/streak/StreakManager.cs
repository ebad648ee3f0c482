using System.Globalization;
using Tqv.Core;
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.IO;
using Tqv.Game.Core.Models;
using Tqv.GameStates;
using static Tqv.Core.PuzzleManager;
using static Tqv.Game.Managers.MidiHelper;

namespace Tqv.Game.Managers;

/// <summary>Counts the days in a row on which the player solves a puzzle of that day; seven of them bring a gift.
/// </summary>
public sealed partial class StreakManager
{
    private readonly TqvGame game;
    private StreakBlobModel? model;

    public StreakManager(TqvGame game)
    {
        this.game = game;
        game.GameEventManager.RegisterEventHandler(
            GameEventManager.RnxSessionAcquiredEvent, (_, _) => game.Forget(RetrieveStreakBlob()));
        var sync = game.PuzzleManager.PuzzleSyncManager;
        sync.Solved += solved => game.Forget(Record(solved));
        sync.FollowUps[FollowUp.Streak] =
            solved => solved.Controller.IsTodaysPuzzle ? UpdateBackEndStreak() : Task.CompletedTask;
    }

    /// <summary>Whatever shows the week or the count may be out of date.</summary>
    public event Action? Changed;

    /// <summary>Null as long as there is no model.</summary>
    public StreakWeek? Week => GetStreakBlob() is { Days: var days }
        ? new(days, Math.Min(days.Count - 1, StreakBlobModel.MILESTONE_DAYS), game.Today)
        {
            IsLocked = GetCurrentGatingType() == GatingType.StreakGating && !days[^1].Regular,
            Coins = !Midi.StreakCoins ? null : new(
                CalculateCurrentReward(), TotalCoinReward(),
                Midi.ThemedStreakMultiplier, Midi.MiniStreakMultiplier, Midi.MidiStreakMultiplier),
        }
        : null;

    /// <summary>The days in a row. This device's model knows them before the player's record has come.</summary>
    public int Count => model is { HasPlayed: true } ? model.Streak : ServerCount;

    private int ServerCount => game.BackendUser?.Streak ?? 0;

    private bool IsBoardOpen => game.GameStateManager.Contains<GameStateBoard>();

    private MidiHelper Midi => game.MidiHelper;

    private PuzzleDatabase Puzzles => game.LocalDatabaseManger.PuzzleDatabase;

    /// <summary>Null until it is loaded. Its last entry is today's.</summary>
    public StreakBlobModel? GetStreakBlob()
    {
        model?.UpdatePuzzleStreakWithDefaultForDay(game.Today);
        return model;
    }

    /// <summary>That of the milestone, which keeps it to its end; none while there is no model.</summary>
    public GatingType GetCurrentGatingType() => model?.GatingTypeForMilestone ?? GatingType.NoGating;

    public bool IsFTUEShowed() => model?.IsFTUEShowed == true;

    public void UpdateFTUEShowed(bool value) => Change(streak => streak.IsFTUEShowed = value);

    /// <summary>The daily check: what has come of the days that have passed. It may run any number of times.</summary>
    public async Task CheckStreak()
    {
        await game.Await(GameLoadingStep.StreakBlobLoaded);
        await game.Await(GameLoadingStep.UserDataSyncCompleted);
        // Another device may have played while this window stood open.
        var isCurrent = readOn == game.Today || await Read();
        // The puzzle on the board may be yesterday's, and still save the streak.
        if (IsBoardOpen)
            return;
        if (!isCurrent)
        {
            // Only shown: saved, it would win over what another device has played.
            if (GetStreakBlob() is { } copy)
                TurnTo(copy, game.Today);
            Changed?.Invoke();
            return;
        }
        var before = model?.Streak;
        Change(streak =>
        {
            TurnTo(streak, game.Today);
            // Solved, but the game ended before it was counted, or there was no model then.
            foreach (var type in Enum.GetValues<ShowPuzzleGridType>())
                if (!streak.IsSolvedForToday(type) && Puzzles.IsPuzzleCompleted(new DailyDate(game.Today, type).Stored))
                    CountSolve(streak, type, game.Today);
        });
        // A higher count on the server stays, unless the streak has ended.
        if (model is { HasPlayed: true, Streak: var count } && count != ServerCount
            && (count > ServerCount || count == 0 || count != before))
            game.Forget(UpdateBackEndStreak());
    }

    /// <summary>Counts a solved puzzle for its own day, if that is today or yesterday.</summary>
    public void SaveStreakInfoData(ShowPuzzleGridType type, DateTime day)
    {
        if ((game.Today - day).Days is 0 or 1)
            Change(streak =>
            {
                TurnTo(streak, day);
                CountSolve(streak, type, day);
                TurnTo(streak, game.Today);
            });
    }

    /// <summary>Gives the count to the player's record, here and on the server.</summary>
    public async Task UpdateBackEndStreak()
    {
        if (model is null || game.BackendUser is not { } player)
            return;
        player.UpdateStreak(model.Streak, model.Streak == 0 ? 0 : player.LastStreakGift);
        // If this fails the next check sends it again, for the next record brings the old count back.
        await game.UserDataSyncManager.AwaitChange(game.RnxApiPackage.RnxUserData.SetStreak(model.Streak));
    }

    private async Task Record(SolverPuzzleController solved)
    {
        if (!solved.IsTodaysPuzzle || solved.Puzzle.Description.Published is not { } stored)
            return;
        await game.Await(GameLoadingStep.StreakBlobLoaded);
        SaveStreakInfoData(solved.GridType, DailyDate.FromStored(stored).Real);
    }

    /// <summary>Ends what is over when this day begins.</summary>
    private void TurnTo(StreakBlobModel streak, DateTime day)
    {
        var daysAway = (day - streak.LastPlayedDate).Days;
        if (daysAway <= 0)
            return;
        if (streak.IsMilestoneReached() && !streak.IsRewardGiven)
        {
            // An earned gift waits for the player, however long he stays away.
            MakeRewardDue(streak);
            return;
        }
        if (streak.HasPlayed && daysAway > 1 && streak.Streak > 0)
        {
            Track(streak, "streak_reset", "");
            streak.Streak = 0;
        }
        if (streak.PlaceOf(day) > 0 && (daysAway > 1 || streak.IsRewardGiven || LacksRegular(streak, day.AddDays(-1))))
            streak.ResetStreakBlob(Midi.MidiGatingType, day);
    }

    /// <summary>Whether a milestone that counts only regular puzzles has none on one of its days.</summary>
    private bool LacksRegular(StreakBlobModel streak, DateTime day) =>
        streak.GatingTypeForMilestone == GatingType.StreakGating
        && !streak.Days[streak.PlaceOf(day)].Regular && !Puzzles.IsPuzzleCompleted(day);

    private void CountSolve(StreakBlobModel streak, ShowPuzzleGridType type, DateTime day)
    {
        if (day > streak.LastPlayedDate)
        {
            var goesOn = !streak.HasPlayed || (day - streak.LastPlayedDate).Days == 1;
            // A server that is one ahead has this very day from another device.
            var before = ServerCount == streak.Streak + 1 ? streak.Streak : Math.Max(streak.Streak, ServerCount);
            streak.Streak = goesOn ? before + 1 : 1;
            streak.LastPlayedDate = day;
            streak.IsStreakUpdatedToday = day == streak.StreakDataUpdatedDate;
            if (goesOn)
                Track(streak, "streak_increment", $"{type}");
        }
        streak.UpdatePuzzleStreakForType(type, day);
        if (streak.IsMilestoneReached() && !streak.IsRewardGiven && Puzzles.IsTodayAllPuzzlesCompleted())
            MakeRewardDue(streak);
    }

    private void Track(StreakBlobModel streak, string what, string size) => game.JTrackManager.TrackGameAction(
        "streak", what, size, $"{streak.GatingTypeForMilestone}",
        streak.LastPlayedDate.ToString("d", CultureInfo.InvariantCulture), streak.Streak);
}
