/*
 * Implements the leaderboard calls as JSON requests. Each public method leads to Ask with checks,
 * a path, perhaps a body, and two functions that build its result from the answer or from an
 * error. Changes of a score go through ScoreRequest first, which settles whose score is meant. Ask
 * tests the checks, sends the request and then reads "data"; a failed check, an unsuccessful
 * response or unreadable data comes back as an error result. Calls share only the service client
 * and the settings.
 */
using Norvo.Core.ErrorHandling;
using Norvo.Core.Net;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using static Norvo.Core.Net.WebMethod;
using Members = System.Collections.Generic.Dictionary<string, object?>;
using WebMethod = Norvo.Core.Net.WebMethod;

namespace Norvo.Mvt.Services.LeaderboardV2;

public sealed partial class LeaderboardV2ServiceJson(ServiceClientBase serviceClient, ServicesSettings settings)
    : LeaderboardServiceBase
{
    /// <summary>
    /// The await converts the response to the declared result type; its task could not be returned
    /// directly, since Task is not covariant.
    /// </summary>
    public override async Task<Result<LeaderboardError>> SetScore(
        LeaderboardId leaderboard, long value, string? tier, string? extra, Pid? targetPid) =>
        await SetScoreCommon(leaderboard, targetPid, value, tier, extra, null, null);

    public override Task<SetScoreResponse> SetScoreAppAuth(
        LeaderboardId leaderboard, Pid targetPid, long score, string? tier, string? extra, long? periodOffset,
        SetScoreOutputOptions? options) =>
        SetScoreCommon(leaderboard, targetPid, score, tier, extra, periodOffset, options);

    /// <summary>
    /// The value goes out as "incr" by Post, where setting a score sends "score" by Put.
    /// </summary>
    public override async Task<Result<LeaderboardError>> IncrementScore(
        LeaderboardId leaderboard, long value, string? defaultTier, string? extra, Pid? targetPid) =>
        await ScoreRequest(
            leaderboard, Post, Body(("incr", value), ("extra", extra), ("default_tier", defaultTier)), targetPid, null);

    /// <summary>
    /// The answer goes through ReadScore as for other changes, so it must name the board, though
    /// the player may be absent.
    /// </summary>
    public override async Task<Result<LeaderboardError>> DeleteScore(
        LeaderboardId leaderboard, Pid? targetPid, long? periodOffset) =>
        await ScoreRequest(leaderboard, Delete, [], targetPid, periodOffset);

    /// <summary>
    /// The ids are sent as texts. An empty array is still sent as an empty list, because Body drops
    /// only null and empty text.
    /// </summary>
    public override Task<GetScoresFromListResult> GetScoresFromList(
        Pid[] playerIds, LeaderboardId leaderboard, bool extra, bool includeTier, int? periodOffset) => Ask(
        Check(leaderboard), Post, $"leaderboard/{PathOf(leaderboard)}/ids/get",
        Body(
            ("ids", playerIds.Select(each => $"{each}").ToList()), ("extra", IfSet(extra)),
            ("include_tier", IfSet(includeTier)),
            ("period_offset", periodOffset is { } offset ? ConvertInvariant.ToString(offset) : null)),
        data => new GetScoresFromListResult(ReadScores(data, leaderboard, periodOffset)), error => new(error));

    public override Task<GetPlayerDataResult> GetPlayerData(
        Pid playerId, bool extra, bool allPeriods, bool withRank, bool details) => Ask(
        Check(), Get,
        $"id/{playerId}" + Query(
            ("extra", IfSet(extra)), ("all_periods", IfSet(allPeriods)), ("with_rank", IfSet(withRank)),
            ("details", IfSet(details))),
        null, data => new GetPlayerDataResult(ReadPlayer(data, playerId)), error => new(error));

    /// <summary>
    /// The entries get the tier that was asked for, even if the metadata names another.
    /// </summary>
    public override Task<GetLeaderboardDataResult> GetLeaderboardData(
        LeaderboardId leaderboard, long? rank, int before, int after, string? tier, bool cardinality, bool extra,
        int? periodOffset, bool details) => Ask(
        Check(leaderboard), Get,
        $"leaderboard/{PathOf(leaderboard)}"
        + PageQuery(rank, before, after, tier, cardinality, extra, periodOffset, details),
        null,
        data => new GetLeaderboardDataResult(
            ReadPage(data.GetListOrThrow<Members>($"{leaderboard}"), leaderboard, tier, periodOffset),
            ReadMetadata(data, leaderboard)),
        error => new(error));

    /// <summary>
    /// No tier can be asked for here, so the query gets null and the entries take theirs from the
    /// metadata.
    /// </summary>
    public override Task<GetLeaderboardDataResult> GetLeaderboardDataForPlayerId(
        LeaderboardId leaderboard, Pid playerId, long? rank, int before, int after, bool cardinality, bool extra,
        int? periodOffset, bool details) => Ask(
        Check(leaderboard), Get,
        $"leaderboard/{PathOf(leaderboard)}/id/{playerId}"
        + PageQuery(rank, before, after, null, cardinality, extra, periodOffset, details),
        null,
        data =>
        {
            // Read before the page, which needs its tier; without metadata that tier is null.
            var metadata = ReadMetadata(data, leaderboard);
            // The rows lie under the board and then the player, one level deeper than in
            // GetLeaderboardData.
            var page = data.GetDictionaryOrThrow($"{leaderboard}").GetListOrThrow<Members>($"{playerId}");
            return new GetLeaderboardDataResult(
                ReadPage(page, leaderboard, metadata?.Tier, periodOffset), metadata);
        },
        error => new(error));

    public override Task<Result<LeaderboardError>> UpdateLeaderboardSettingsAppAuth(
        Dictionary<string, object?> settingsParams) => Ask(
        Check(), Put, "settings", settingsParams,
        data =>
        {
            // Called only for its exception: an answer without a text under the app id becomes an
            // error in Ask.
            data.GetStringOrThrow(settings.NorvoAppId!);
            return Result<LeaderboardError>.Success();
        },
        Result<LeaderboardError>.Error);

    /// <summary>
    /// Escaped for the path only; the readers look up the plain name in the answer.
    /// </summary>
    private static string PathOf(LeaderboardId leaderboard) => Uri.EscapeDataString($"{leaderboard}");

    /// <summary>A flag is only sent when it is set.</summary>
    private static object? IfSet(bool flag) => flag ? true : null;

    /// <summary>Leaves out what is null or empty.</summary>
    private static Members Body(params ReadOnlySpan<(string Key, object? Value)> members)
    {
        var body = new Members();
        // Zero is kept: ("score", 0), ("extra", ""), ("tier", null) leaves only the score.
        foreach (var (key, value) in members)
            if (value is not (null or ""))
                body[key] = value;
        return body;
    }

    /// <inheritdoc cref="Body"/>
    private static string Query(params ReadOnlySpan<(string Key, object? Value)> arguments)
    {
        var words = Body(arguments).Select(each =>
            $"{Uri.EscapeDataString(each.Key)}={Uri.EscapeDataString(ConvertInvariant.ToString(each.Value))}");
        // Nothing left means no question mark either: rank 5 and a null tier give "?rank=5", nulls
        // alone give "".
        return string.Join('&', words) is { Length: > 0 } query ? $"?{query}" : "";
    }

    /// <summary>
    /// A negative count is left out, while 0 is sent: before -1 and after 0, with nothing else set,
    /// give "?after=0".
    /// </summary>
    private static string PageQuery(
        long? rank, int before, int after, string? tier, bool cardinality, bool extra, int? periodOffset,
        bool details) => Query(
        ("rank", rank), ("before", before >= 0 ? before : null), ("after", after >= 0 ? after : null), ("tier", tier),
        ("card", IfSet(cardinality)), ("extra", IfSet(extra)), ("period_offset", periodOffset),
        ("details", IfSet(details)));

    /// <summary>
    /// The patterns are false for null options too, so without options none of the three flags is
    /// sent.
    /// </summary>
    private Task<SetScoreResponse> SetScoreCommon(
        LeaderboardId leaderboard, Pid? targetPid, long score, string? tier, string? extra, long? periodOffset,
        SetScoreOutputOptions? options) => ScoreRequest(
        leaderboard, Put,
        Body(
            ("score", score), ("extra", extra), ("tier", tier), ("rank", IfSet(options is { Rank: true })),
            ("competition_rank", IfSet(options is { CompetitionRank: true })),
            ("details", IfSet(options is { Details: true }))),
        targetPid, periodOffset);

    /// <summary>A request about one score. Only the app itself changes those of others.</summary>
    private Task<SetScoreResponse> ScoreRequest(
        LeaderboardId leaderboard, WebMethod method, Members body, Pid? targetPid, long? periodOffset)
    {
        Pid? own = serviceClient.Session is { HasPlayerId: true } session ? session.PlayerId : null;
        // The named target goes first, then the signed-in player. The default only lets the code
        // run on to the check below, which rejects it.
        var player = targetPid ?? own ?? default;
        var checks = Check(leaderboard);
        // Naming oneself needs no internal authorization, naming another does. With neither a
        // target nor a player, own is null and differs from the default, so the check fails.
        checks.True(
            player == own || (targetPid is not null && serviceClient.HasInternalAuth),
            "The score is not the player's own.");
        // An offset of 2 adds "/period_offset/2" to the path; null adds nothing.
        var period = periodOffset is null ? "" : $"/period_offset/{periodOffset}";
        return Ask(
            checks, method, $"leaderboard/{PathOf(leaderboard)}/id/{player}{period}", body,
            data => ReadScore(data, leaderboard, player), error => new(error));
    }

    /// <summary>
    /// The rule for all requests, used alone where no single board is named; the overload adds the
    /// test of the name.
    /// </summary>
    private MultiPreconditions Check()
    {
        MultiPreconditions checks = default;
        checks.HasUserOrInternalAuth(serviceClient);
        return checks;
    }

    private MultiPreconditions Check(LeaderboardId leaderboard)
    {
        var checks = Check();
        // Tests the raw Value, because ToString would turn null into the text "not set".
        checks.CheckForFailure(ServicesPreconditions.IsPathSegment(leaderboard.Value, "leaderboard"));
        return checks;
    }

    /// <summary>
    /// The path must begin without a slash and bring its own query. The two functions let callers
    /// with different result types share one course.
    /// </summary>
    private async Task<T> Ask<T>(
        MultiPreconditions checks, WebMethod method, string path, Members? body, Func<Members, T> read,
        Func<ErrorInfo<LeaderboardError>, T> fail)
    {
        // Returns before anything is sent.
        if (!checks.IsSuccessful)
            return fail(new(LeaderboardError.InternalError, checks.ErrorMessage));
        var result = await ServiceUtils.CallbackDisposeRequestOnSuccess(
            serviceClient.RequestJson($"leaderboards/v2/app/{settings.NorvoAppId}/{path}", method, body));
        if (!result.IsSuccessful)
            return fail(Explain(result));
        // Covers the reading: whatever a reader throws, for a missing member or a wrong type,
        // becomes Unknown with the exception attached.
        try
        {
            return read(result.ResponseValue!.GetDictionaryOrThrow("data"));
        }
        catch (Exception e)
        {
            return fail(new(LeaderboardError.Unknown, "Unexpected JSON response.", exception: e));
        }
    }

    /// <summary>
    /// Goes from the least known to the most: no response, a response without an error code, then a
    /// code that can be looked up.
    /// </summary>
    private static ErrorInfo<LeaderboardError> Explain(ServiceClientResult<Members> result)
    {
        if (result.Response is not { } response)
            return new(LeaderboardError.InternalError, "Service returned empty response", result.ErrorInfo);
        if (response.GetHeader("ERROR-CODE") is not { } code)
            return new(LeaderboardError.InternalError, "Service reported an error.", result.ErrorInfo);
        // The header has the enum's number with its sign turned, so "-3" is looked up as 3. Text
        // that is no number gives the default value.
        var error = StringUtil.TryParseInvariant(code, out int number) ? (LeaderboardError)(-number) : default;
        // The cast accepts any number, so IsDefined is needed to turn those that the enum lacks
        // into Unknown.
        return new(
            Enum.IsDefined(error) ? error : LeaderboardError.Unknown,
            $"{response.GetHeader(PbrErrorUtils.CategoryHeader)} - {response.GetHeader(PbrErrorUtils.MessageHeader)}");
    }
}
