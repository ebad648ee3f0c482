/*
 * Turns the decoded "data" of leaderboard answers into entries, metadata and score responses. Ask
 * runs these readers inside its try block, so a required member that is missing ends as an error
 * result and not as an exception for the caller. Optional members become null. The readers keep no
 * state; times and durations both come as whole seconds.
 */
using Norvo.Core.JLogger;
using Norvo.Core.JsonUtil;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using static Norvo.Mvt.Services.LeaderboardV2.GetLeaderboardDataResult;
using static Norvo.Mvt.Services.LeaderboardV2.GetLeaderboardDataResult.LeaderboardMetadata;
using Members = System.Collections.Generic.Dictionary<string, object?>;

namespace Norvo.Mvt.Services.LeaderboardV2;

// What the answers say. Texts may always be missing.
public sealed partial class LeaderboardV2ServiceJson
{
    private static SetScoreResponse ReadScore(Members data, LeaderboardId leaderboard, Pid player)
    {
        // The board must be in the answer, but the player may be absent from it, which gives an
        // empty response.
        if (data.GetDictionaryOrThrow($"{leaderboard}").GetDictionary($"{player}", null) is not { } score)
            return new();
        // Metadata is optional; when it says nothing of this board, the response gets null in
        // place of the period.
        var period = data.GetDictionaryOrDefault("metadata").GetDictionary($"{leaderboard}", null);
        return new(
            score.GetNullableLong("rank", null), score.GetNullableLong("competition_rank", null),
            score.GetString("bucket", null),
            period is null ? null : new(null, ReadTime(period, "end_time"), ReadDuration(period, "time_left")));
    }

    private static List<GetScoresFromListResult.Entry> ReadScores(
        Members data, LeaderboardId leaderboard, long? periodOffset) =>
    [
        .. data.GetDictionaryOrThrow($"{leaderboard}").Select(each =>
        {
            // A value of another kind makes the cast throw, so one bad entry fails the whole list.
            var score = (Members)each.Value!;
            return new GetScoresFromListResult.Entry(
                new(each.Key), leaderboard, score.GetLongOrThrow("score"), score.GetString("extra", null),
                score.GetString("tier", null), periodOffset);
        }),
    ];

    /// <summary>
    /// Flattens boards and their lists: two boards with three periods each give six entries. An
    /// element that is not an object throws, and none is skipped.
    /// </summary>
    private static List<GetPlayerDataResult.Entry> ReadPlayer(Members data, Pid player) =>
    [
        .. from board in data.GetDictionaryOrThrow($"{player}")
           from Members score in (List<object?>)board.Value!
           select new GetPlayerDataResult.Entry(
               player, new(board.Key), score.GetLongOrThrow("score"), score.GetLongOrThrow("period_offset"),
               score.GetNullableLong("rank", null), score.GetString("tier", null), score.GetString("bucket", null),
               score.GetString("extra", null)),
    ];

    /// <summary>
    /// Rows are not searched for tier or period offset; the caller's values are put on each entry
    /// alike.
    /// </summary>
    private static List<Entry> ReadPage(
        List<Members> page, LeaderboardId leaderboard, string? tier, long? periodOffset) =>
    [
        .. page.Select(each => new Entry(
            leaderboard, new(each.GetStringOrThrow("id")), each.GetLongOrThrow("rank"), each.GetLongOrThrow("score"),
            each.GetString("extra", null), tier, periodOffset)),
    ];

    /// <summary>
    /// Null when the answer has no metadata for the board. OfType drops windows that are not
    /// objects and ReadWindow those without both times, so InWindows may be shorter than the list
    /// that was sent.
    /// </summary>
    private static LeaderboardMetadata? ReadMetadata(Members data, LeaderboardId leaderboard) =>
        data.GetDictionaryOrDefault("metadata").GetDictionary($"{leaderboard}", null) is not { } board ? null : new()
        {
            IsActive = board.GetBool("is_active", false),
            StartTime = ReadTime(board, "start_time"),
            EndTime = ReadTime(board, "end_time"),
            TimeLeft = ReadDuration(board, "time_left"),
            PeriodNumber = board.GetNullableLong("period_number", null),
            InWindows = [.. board.GetListOrDefault<object?>("in_windows").OfType<Members>().SelectMany(ReadWindow)],
            Tier = board.GetString("tier", null),
            Bucket = board.GetString("bucket", null),
            Card = board.GetNullableInt("card", null),
        };

    /// <summary>
    /// Returns a list of one or none, which SelectMany joins; thus a bad window is logged and left
    /// out while the rest of the metadata survives.
    /// </summary>
    private static IEnumerable<ActiveWindow> ReadWindow(Members window)
    {
        if (ReadTime(window, "start") is { } start && ReadTime(window, "end") is { } end)
            return [new(start, end)];
        Log<LeaderboardV2ServiceJson>.Warn(
            "Could not parse start/end times for leaderboard active window.  Skipping.  {0}", Json.Serialize(window));
        return [];
    }

    private static DateTime? ReadTime(Members data, string key) =>
        data.GetNullableLong(key, null) is { } seconds ? TimeUtil.TimestampToDateTime(seconds) : null;

    /// <summary>
    /// 90 gives a minute and a half; an absent member gives null and not zero.
    /// </summary>
    private static TimeSpan? ReadDuration(Members data, string key) =>
        data.GetNullableLong(key, null) is { } seconds ? TimeSpan.FromSeconds(seconds) : null;
}
