using Norvo.Core.JLogger;
using Norvo.Core.Tasks;
using Norvo.Mvt.Services.Track;
using Tqv.Utility;

namespace Tqv.Game.Managers;

/// <summary>What the player did in a session is counted, kept from run to run, and reported when the next one begins.
/// </summary>
public sealed partial class JTrackManager
{
    private const string SessionId = "SessionId";
    private const string OpenedPuzzles = "Session_TotalOpenedPuzzles";
    private const string StartedPuzzles = "Session_TotalStartedPuzzles";
    private const string CompletedPuzzles = "Session_TotalCompletedPuzzles";
    private const string CalendarTime = "Session_TimeSpendCalendar";
    private const string Chats = "Session_TotalChatsInitiated";
    private const string InvitesSent = "Session_TotalInvitesSent";
    private const string InvitesAccepted = "Session_TotalInvitesAccepted";
    private const string Transactions = "Session_TransactionsMade";
    private const string AdsSeen = "Session_w2eSeen";
    private const string BonusesSeen = "Session_dbcSeen";

    /// <summary>The names that the report gives to these counts.</summary>
    private static readonly (string Name, string Key)[] Counts =
    [
        ("calendar_time_spent", CalendarTime),
        ("num_puzzles_opened", OpenedPuzzles),
        ("num_puzzles_started", StartedPuzzles),
        ("num_puzzles_finished", CompletedPuzzles),
        ("chats_initiated", Chats),
        ("invites_sent", InvitesSent),
        ("invites_accepted", InvitesAccepted),
        ("transactions_made", Transactions),
        ("w2e_seen", AdsSeen),
        ("dbc_reward_popup_view", BonusesSeen),
    ];

    private readonly SessionTime gridTime = new("Session_TimeSpendGameboardGrid");
    private readonly SessionTime listTime = new("Session_TimeSpendGameboardList");
    private readonly SessionTime totalTime = new("Session_TimeSpendTotal");
    private readonly SessionTime homeTime = new("Session_TimeSpendHomeScreen");
    private string sessionId = KeyValueStore.GetString(SessionId);

    public void AccumulateTotalTimeForSession(int timeSpentSeconds) => totalTime.Add(timeSpentSeconds);

    public void AccumulateHomeScreenTimeForSession(int timeSpentSeconds) => homeTime.Add(timeSpentSeconds);

    public void AccumulateCalendarTimeForSession(int timeSpentSeconds) => Add(CalendarTime, timeSpentSeconds);

    public void AccumulateGameBoardTimeForSession(int timeSpentSeconds, bool isListView) =>
        (isListView ? listTime : gridTime).Add(timeSpentSeconds);

    public void AccumulatePuzzlesOpenedForSession() => Add(OpenedPuzzles);

    public void AccumulatePuzzlesStartedForSession() => Add(StartedPuzzles);

    public void AccumulatePuzzlesCompletedForSession() => Add(CompletedPuzzles);

    public void AccumulateChatInitiatedForSession() => Add(Chats);

    public void AccumulateInviteSentForSession() => Add(InvitesSent);

    public void AccumulateInviteAcceptedForSession() => Add(InvitesAccepted);

    public void AccumulateTransactionsForSession() => Add(Transactions);

    public void AccumulateW2eSeenForSession() => Add(AdsSeen);

    public void AccumulateDBCPopupSeenForSession() => Add(BonusesSeen);

    /// <summary>The player is here: the times of the last run are taken over, and the session has this id.</summary>
    public void StartInteractive(string id, GameLoadingManager loading)
    {
        foreach (var time in new[] { gridTime, listTime, totalTime, homeTime })
            time.Begin();
        RenewSession(id, loading);
    }

    public void RenewSession(string id, GameLoadingManager loading)
    {
        if (id == sessionId)
            return;
        var ended = sessionId;
        sessionId = id;
        KeyValueStore.SetString(SessionId, id);
        if (ended.Length > 0)
            ReportEnd(ended, loading)
                .LogIfAnyErrors(Log<JTrackManager>.Instance, "The end of a session is not reported");
        // later: the start of a session, which tells also of ProfileManager, TrophyManager, GiftingManager,
        // FriendManager, WeeklyTournamentManager, DailyBonusManager and TimedRewardsManager
    }

    private static void Add(string key, int amount = 1) =>
        KeyValueStore.SetInt(key, KeyValueStore.GetInt(key) + amount);

    private async Task ReportEnd(string session, GameLoadingManager loading)
    {
        await loading.WaitFor([.. GameLoadingManager.HomeSteps, GameLoadingStep.TimedRewardBlobDataLoaded]);

        Report("game_board_time_spent_total", gridTime.Previous + listTime.Previous);
        Report("total_time_spent", totalTime.Previous);
        Report("home_screen_time_spent", homeTime.Previous);
        foreach (var (name, key) in Counts)
        {
            Report(name, KeyValueStore.GetInt(key));
            KeyValueStore.Remove(key);
        }
        // later: the end of a session tells of the same managers as its start

        void Report(string name, int value) => track.LogCount(
            "end_session", value, new Taxonomy(name, null, null, null, appVersion), session);
    }

    /// <summary>Seconds that are counted from the start of the program, and kept only once the player is here: until
    /// then those of the last run lie in their place.</summary>
    private sealed class SessionTime(string key)
    {
        private bool isKept;

        public int Seconds { get; private set; }

        /// <summary>Those of the run before.</summary>
        public int Previous { get; private set; }

        public void Add(int seconds)
        {
            Seconds += seconds;
            if (isKept)
                KeyValueStore.SetInt(key, Seconds);
        }

        public void Begin()
        {
            if (isKept)
                return;
            Previous = KeyValueStore.GetInt(key);
            KeyValueStore.SetInt(key, Seconds);
            isKept = true;
        }
    }
}
