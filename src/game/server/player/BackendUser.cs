/*
 * Keeps the server's record of one player, counts his sessions per day and decides whether the
 * popups about terms are due. The constructor counts the session; Update then copies in each
 * record, and the first one also runs ReadTerms. That takes the terms from the record for the
 * holdout variant, otherwise from the experiment's variables, after which SetTosData merges the
 * accepted versions from the profile. The experiments must be available before the first Update,
 * since the terms are not read again.
 */
using System.Globalization;
using Norvo.Core.JLogger;
using Norvo.Core.JsonUtil;
using Norvo.Core.Util;
using Tqv.Core;
using Tqv.RNX.Dto;
using Tqv.Utility;

namespace Tqv.Game.Managers;

/// <summary>The player as the game server sees him, and which of its terms he has yet to accept.</summary>
public sealed class BackendUser
{
    public const string START_DATE = "startDate";
    public const string END_DATE = "endDate";
    public const string RE_ACCEPTANCE_DATE = "reacceptanceStartDate";
    public const string MIGRATION_POP_UP = "migrationPopup";
    public const string RE_ACCEPTANCE_POP_UP = "reacceptancePopup";

    public const string MigrationSeenKey = "TOSMigrationPopup";

    private const string DailySessionsKey = "sessionCount";

    /// <summary>The versions of the terms that he has accepted; null as long as nobody knows.</summary>
    public List<string>? acceptedTOSVerions;

    public string? currentTOSId;

    /// <summary>An experiment says which terms hold, not the player's record.</summary>
    public bool tosQomEnabled;

    private readonly TqvGame game;
    private bool isLoaded;

    /// <summary>Counts one more session of this day.</summary>
    public BackendUser(TqvGame game, string id)
    {
        this.game = game;
        Id = id;
        // Replaces the stored dictionary with today's entry alone, so older days drop out: after 5
        // sessions yesterday, the first today stores 1 and the next 2.
        KeyValueStore.SetString(
            DailySessionsKey, Json.Serialize(new Dictionary<string, object?> { [Today] = SessionsToday + 1 })!);
    }

    public string Id { get; }

    /// <summary>The earliest date until his record has come.</summary>
    public DateTime InstallDateUTC { get; private set; }

    public int LastTapjoyCoinGrantTimestamp { get; private set; }

    public int Streak { get; private set; }

    public int LastStreakGift { get; private set; }

    public bool StreakReset { get; set; }

    /// <summary>The coins that came with the end of the streak.</summary>
    public int StreakResetGift { get; set; }

    public DateTime? NewTosStartDate { get; private set; }

    public DateTime? NewTosEndDate { get; private set; }

    public bool MigrationPopup { get; private set; }

    public bool ReAcceptancePopup { get; private set; }

    public DateTime? ReAcceptanceStartDate { get; private set; }

    /// <summary>
    /// The local date, so counting starts anew at local midnight. The invariant culture keeps the
    /// key the same whatever SetCultureInfo has chosen.
    /// </summary>
    private static string Today => TimeUtil.CurrentDateTime().ToLocalTime().Date
        .ToString(TimeUtils.DATETIME_FORMAT_2, CultureInfo.InvariantCulture);

    private static int SessionsToday =>
        Json.Deserialize(KeyValueStore.GetString(DailySessionsKey)) is Dictionary<string, object?> days
        && days.GetValueOrDefault(Today) is long count ? (int)count : 0;

    /// <summary>Has dates and numbers shown as an experiment says. What is stored or sent never follows it.</summary>
    public static void SetCultureInfo(QomManager experiments)
    {
        if (experiments.GetOptimization("DVK_Culture_Info") is not { IsSuccessful: true } experiment)
            return;
        try
        {
            CultureInfo.DefaultThreadCurrentCulture = Culture("DefaultCulture");
            CultureInfo.DefaultThreadCurrentUICulture = Culture("DefaultUICulture");
        }
        catch (CultureNotFoundException e)
        {
            Log<BackendUser>.Warn("There is no culture {0}; the present one stays.", e.InvalidCultureName);
        }

        // Null leaves the system's culture as the default. CreateSpecificCulture turns a neutral
        // name such as "en" into one with a region, such as "en-US".
        CultureInfo? Culture(string key) => experiment.Variables?.GetValueOrDefault(key)?.ToLowerInvariant() switch
        {
            null or "" or "null" => null,
            "invariant" => CultureInfo.InvariantCulture,
            var name => CultureInfo.CreateSpecificCulture(CultureUtil.GetCultureInfo(name).Name),
        };
    }

    /// <summary>The first record also settles the terms, and ends the step of the start that waits for it.</summary>
    public void Update(UserDataResponse userData)
    {
        LastTapjoyCoinGrantTimestamp = userData.last_tapjoy_grant_time ?? 0;
        // A date without a zone is taken as UTC, and one with an offset is converted: 02:00+02:00
        // becomes 00:00 UTC.
        InstallDateUTC = DateTime.TryParse(
            userData.install_date, CultureInfo.InvariantCulture,
            DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var date) ? date : DateTime.MinValue;
        // Later records stop here; reading the terms again would replace the list to which
        // AcceptTOSPopup may have added.
        if (isLoaded)
            return;
        ReadTerms(userData);
        isLoaded = true;
        game.GameLoadingManager.SetTaskCompleted(GameLoadingStep.BackendUserLoaded, true);
    }

    public void UpdateStreak(int streak, int lastStreakGift) => (Streak, LastStreakGift) = (streak, lastStreakGift);

    /// <summary>
    /// After midnight nothing is stored for the new day yet, but the running session still counts
    /// as one.
    /// </summary>
    public int GetDailySessionCount() => Math.Max(1, SessionsToday);

    /// <summary>
    /// A null list compares as null, not false, so nothing shows before the accepted versions are
    /// known. In the holdout ReAcceptancePopup stays false, which also rules the popup out.
    /// </summary>
    public bool ShouldShowTOSPopup() => acceptedTOSVerions?.Contains(currentTOSId!) == false
        && ReAcceptancePopup && TimeUtils.UTCNow >= ReAcceptanceStartDate;

    /// <summary>
    /// Both ends of the period count as inside. A missing date makes its comparison false.
    /// </summary>
    public bool ShouldShowMigrationPopup() =>
        !HasSeenMigrationPopup() && TimeUtils.UTCNow is var now && NewTosStartDate <= now && now <= NewTosEndDate;

    public bool HasSeenMigrationPopup() => KeyValueStore.GetInt(MigrationSeenKey) == 1;

    /// <summary>
    /// Changes only the list in memory, and adds no version twice; SetTosData saves the profile
    /// itself afterwards.
    /// </summary>
    public void AcceptTOSPopup()
    {
        if (currentTOSId is not null && !(acceptedTOSVerions ??= []).Contains(currentTOSId))
            acceptedTOSVerions.Add(currentTOSId);
    }

    private void ReadTerms(UserDataResponse userData)
    {
        if (game.QomManager.GetOptimization("TQV_TOS_VERSION") is not { IsSuccessful: true } experiment)
            return;
        List<string> accepted = [.. (userData.accepted_eula ?? []).Keys];
        if (experiment.Variant == "holdout")
        {
            acceptedTOSVerions = accepted;
            currentTOSId = StringUtil.ToStringInvariant(userData.current_eula_id);
            return;
        }
        tosQomEnabled = true;
        NewTosStartDate = TimeUtils.TimeFromString(Variable(START_DATE));
        NewTosEndDate = TimeUtils.TimeFromString(Variable(END_DATE));
        ReAcceptanceStartDate = TimeUtils.TimeFromString(Variable(RE_ACCEPTANCE_DATE));
        MigrationPopup = IsOn(MIGRATION_POP_UP);
        ReAcceptancePopup = IsOn(RE_ACCEPTANCE_POP_UP);
        currentTOSId = Variable("TOS_ID");
        // Runs unawaited, so the loading step can end before the accepted versions are known. It
        // needs currentTOSId, which must be set first.
        game.Forget(SetTosData(accepted));

        string? Variable(string key) => experiment.Variables?.GetValueOrDefault(key);

        // A missing variable or a text such as "1" counts as off; only "true", in any casing, is
        // on.
        bool IsOn(string key) => bool.TryParse(Variable(key), out var isOn) && isOn;
    }

    /// <summary>Only who has accepted several versions is asked about another.</summary>
    private async Task SetTosData(List<string> acceptedOnServer)
    {
        acceptedTOSVerions = [.. (await game.UserDataSyncManager.RetrievePlayerProfile()).Union(acceptedOnServer)];
        // With at most one accepted version, the current one is accepted without asking: "3" with
        // current "5" becomes "3" and "5", and is saved. With two or more the list stays, leaving
        // ShouldShowTOSPopup to ask.
        if (acceptedTOSVerions.Count > 1 || acceptedTOSVerions.Contains(currentTOSId!))
            return;
        AcceptTOSPopup();
        await game.UserDataSyncManager.SaveProfile();
    }
}
