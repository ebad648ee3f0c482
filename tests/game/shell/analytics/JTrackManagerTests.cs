/*
 * Checks what JTrackManager sends to the track service, by way of a Recorder that turns calls into
 * lines of text. A test calls Start once for each run of the game it plays through. The managers
 * of one test share the recorder, the settings database and the static preferences, so what an
 * earlier one stored is there for the next. The expected lines follow the formats in the
 * Recorder's overrides.
 */
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.Track;
using Tqv.Core;
using Tqv.Game.Managers;
using Tqv.Tests.Crossword.Storage;
using Tqv.Utility;

namespace Tqv.Tests.Shell;

public sealed class JTrackManagerTests : IDisposable
{
    private static readonly Taxonomy Shop = new("shop", null, null, null, null);

    private readonly Recorder reports = new();
    private readonly LocalDatabaseManger database = Databases.Create();
    /// <summary>
    /// The balance is taken as what is left after a spend. With 10 coins bought and 4 spent, 6
    /// bought ones remain, so 14 of the 20 are free.
    /// </summary>
    private readonly Features features = new() { CoinBalance = () => 20 };
    private readonly GameLoadingManager loading = new();

    /// <summary>
    /// KeyValueStore is static; without an empty store here, milestones and session totals would
    /// carry over from test to test.
    /// </summary>
    public JTrackManagerTests() => KeyValueStore.Preferences = new InMemoryPreferences();

    public void Dispose() => database.Dispose();

    [Fact]
    public void What_the_player_does_is_reported_with_the_version_of_the_game()
    {
        var track = Start();

        // The version arrives as the attribute, which the recorder prints in brackets.
        track.TrackUITap("homescreen", "todays_puzzle_new", "mini");
        track.TrackPerformance("Frenzy_blob_null", "frenzy_blob", null, 1);

        Assert.Equal(
            ["1 ui: tap homescreen todays_puzzle_new mini - (1.0)",
                "1 performance: crash exception frenzy_blob 1.0 - (1.0)"],
            reports.Lines);
    }

    [Fact]
    public void A_milestone_is_reported_once_in_an_installation()
    {
        Start().TrackMilestoneOnce("pn_enabled", "1");
        // A second manager finds the milestone already noted in the shared storage and stays
        // silent.
        Start().TrackMilestoneOnce("pn_enabled", "1");

        Assert.Equal(["pn_enabled 1"], reports.Lines);
    }

    /// <summary>
    /// Amounts count by their size, whatever their sign. Of 8 spent with 5 bought, 5 are bought and
    /// 3 free, which makes the flow mixed. A purchase line follows only where bought coins took
    /// part.
    /// </summary>
    [Theory]
    [InlineData(0, 8, "-8 coin free_spend, bought 0, free -8, of 20")]
    [InlineData(5, 8, "-8 coin mixed_spend, bought -5, free -3, of 20", "hint: -5 of 0, -3 of 20")]
    [InlineData(-10, -4, "-4 coin paid_spend, bought -4, free 0, of 20", "hint: -4 of 6, 0 of 14")]
    public void Coins_that_were_bought_are_spent_first(int bought, int spent, params string[] expected)
    {
        var track = Start();
        track.TrackEconomyEarned("coin", isPaidCredit: true, bought, Shop);
        // Earning is reported too, so its lines are cleared before the spend is looked at.
        reports.Lines.Clear();

        track.TrackEconomySpent("hint", "coin", spent, Shop);
        Assert.Equal(expected, reports.Lines);

        reports.Lines.Clear();
        track.TrackEconomySpent("hint", "coin", 100, Shop);
        // A second spend shows what the first left: of 10 bought and 4 spent, 6 remain and are
        // used up in a mixed spend; of 5 bought and 8 spent, none remain.
        var left = Math.Max(0, Math.Abs(bought) - Math.Abs(spent));
        Assert.StartsWith($"-100 coin {(left > 0 ? "mixed" : "free")}_spend, bought {-left},", reports.Lines[0]);
    }

    [Fact]
    public void The_end_of_a_session_is_reported_once_the_next_has_loaded()
    {
        var first = Start();
        first.StartInteractive("one", loading);
        first.AccumulateTotalTimeForSession(90);
        first.AccumulateGameBoardTimeForSession(40, isListView: true);
        first.AccumulateGameBoardTimeForSession(20, isListView: false);
        first.AccumulatePuzzlesOpenedForSession();
        first.AccumulatePuzzlesOpenedForSession();

        var second = Start();
        // These 5 seconds belong to the new session and must not show up in the 90 reported for
        // the old one.
        second.AccumulateTotalTimeForSession(5);
        second.StartInteractive("two", loading);
        // A repeated start of the same session adds no second set of lines, as the count of 13
        // shows.
        second.StartInteractive("two", loading);
        Assert.Empty(reports.Lines);
        // The report waits for this step and goes out even though the step ends with false.
        loading.SetTaskCompleted(GameLoadingStep.BackendUserLoaded, false);

        Assert.Equal(13, reports.Lines.Count);
        // 40 and 20 seconds add up to 60, with and without the list view. The name in brackets is
        // that of the session that ended.
        Assert.Contains("60 end_session: game_board_time_spent_total - - - 1.0 (one)", reports.Lines);
        Assert.Contains("90 end_session: total_time_spent - - - 1.0 (one)", reports.Lines);
        Assert.Contains("2 end_session: num_puzzles_opened - - - 1.0 (one)", reports.Lines);
        // Reporting also resets the stored totals, or the next session would count on from them.
        Assert.Equal(0, KeyValueStore.GetInt("Session_TotalOpenedPuzzles"));
    }

    private JTrackManager Start() => new(reports, "1.0", database.SettingDatabase, features);

    /// <summary>
    /// The base service gets null, so a manager method under test may reach only the overrides
    /// below.
    /// </summary>
    private sealed class Recorder() : SilentTrackService(null!)
    {
        public List<string> Lines { get; } = [];

        public override Task<Result> LogCount(
            string counter, long? value, Taxonomy? about, string? attribute, bool? sampleByUser, double? sampleRate,
            DateTime? overrideFromTime, string? overrideAppId) => Note(
            $"{value} {counter}: {about!.Kingdom} {about.Phylum ?? "-"} {about.Class ?? "-"} {about.Family ?? "-"} "
            + $"{about.Genus ?? "-"} ({attribute})");

        public override Task<Result> LogMilestone(string milestone, string? value, DateTime? clientDeviceTs) =>
            Note($"{milestone} {value}");

        public override Task<Result> LogEconomy(
            int amount1, string currency1, Taxonomy? taxonomy, string? currency2, string? currency3,
            string? currency4, string? currencyFlow, int? amount2, int? amount3, int? amount4, int? totalAmount,
            DateTime? clientDeviceTs) => Note(
            $"{amount1} {currency1} {currencyFlow}, bought {amount2}, free {amount3}, of {totalAmount}");

        public override Task<Result> LogGoodsPurchase(
            string goodsName, GoodsType goodsType, GoodsSubtype goodsSubtype, Taxonomy? taxonomy, double? amount1,
            double? totalAmount, string? currency1, string? currency2, string? currency3, string? currency4,
            string? currencyFlow, double? value1, double? value2, double? value3, double? value4, double? paidAmount,
            double? paidBalance, double? freeAmount, double? freeBalance, double? sampleRate, string? itemCode,
            string? imageUrl, DateTime? clientDeviceTs) => Note(
            $"{goodsName}: {paidAmount} of {paidBalance}, {freeAmount} of {freeBalance}");

        /// <summary>
        /// Lines are added before the finished task is returned, so tests can read them without
        /// awaiting.
        /// </summary>
        private Task<Result> Note(string line)
        {
            Lines.Add(line);
            return Task.FromResult(Result.Success());
        }
    }
}
