/*
 * Drives the JSON leaderboard client and checks both directions: the method, path and body that an
 * operation sends, and the entries, metadata or error that an answer turns into. The constructor
 * signs a session in on ServiceClient and builds the service on it. A test that needs a certain
 * answer puts it in Services.Answer before the call, because the function there replies to the
 * request. The call is then run to its end by Await or Loop.RunUntil, and only after that are
 * Services.Requests and the result read.
 */
using Norvo.Core.Tests;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.LeaderboardV2;

namespace Norvo.Mvt.Services.Tests.Leaderboards;

public class LeaderboardServiceTests : ServicesTest
{
    private static readonly LeaderboardId Board = new("b");

    private readonly LeaderboardV2ServiceJson service;

    /// <summary>
    /// Juid and player id are both 77, so a call that passes null for the player ends up at
    /// "id/77". The player id has to be set separately, since SessionOf takes just the one number.
    /// </summary>
    public LeaderboardServiceTests()
    {
        var session = SessionOf(77);
        session.SetPlayerId(new(77));
        ServiceClient.SetSession(session);
        service = new(ServiceClient, ServiceClient.Settings!);
    }

    /// <summary>What each operation asks for, below the path of the app.</summary>
    public static TheoryData<Func<LeaderboardV2ServiceJson, Task>, string, string> Requests => new()
    {
        { it => it.SetScore(Board, 512, "1", "x", null), "PUT b/id/77", """{"score":512,"extra":"x","tier":"1"}""" },
        { it => it.SetScore(Board, 512, "", "", null), "PUT b/id/77", """{"score":512}""" },
        {
            it => it.SetScoreAppAuth(Board, new(77), 3, null, null, -1, new(true, false, true)),
            "PUT b/id/77/period_offset/-1", """{"score":3,"rank":true,"details":true}"""
        },
        {
            it => it.IncrementScore(Board, 5, "tier2", "", null), "POST b/id/77",
            """{"incr":5,"default_tier":"tier2"}"""
        },
        { it => it.DeleteScore(Board, null, null), "DELETE b/id/77", "{}" },
        {
            it => it.GetScoresFromList([new(3), new(4)], Board, extra: true, includeTier: false, 2),
            "POST b/ids/get", """{"ids":["3","4"],"extra":true,"period_offset":"2"}"""
        },
        {
            it => it.GetLeaderboardData(Board, null, -1, 10, "", cardinality: true, extra: false, null, details: true),
            "GET b?after=10&card=True&details=True", ""
        },
        {
            it => it.GetLeaderboardData(new("a b"), 15, 2, 2, "gold tier", false, false, null, false),
            "GET a%20b?rank=15&before=2&after=2&tier=gold%20tier", ""
        },
        {
            it => it.GetLeaderboardDataForPlayerId(Board, new(9), null, 0, 0, false, true, -1, false),
            "GET b/id/9?before=0&after=0&extra=True&period_offset=-1", ""
        },
    };

    /// <summary>
    /// The cases hold lambdas, which xUnit can't serialize, so they are enumerated when the test
    /// runs and not at discovery. They also pin what is left out: an empty tier or extra, a flag
    /// that is false, and a before of -1, while a before of 0 is sent as "before=0".
    /// </summary>
    [Theory]
    [MemberData(nameof(Requests), DisableDiscoveryEnumeration = true)]
    public void ARequestNamesTheBoardAndWhatToDo(Func<LeaderboardV2ServiceJson, Task> ask, string line, string body)
    {
        Loop.RunUntil(ask(service));

        var request = Assert.Single(Services.Requests);
        // Replace puts the app's path behind the method: "PUT b/id/77" becomes "PUT
        // /leaderboards/v2/app/7/leaderboard/b/id/77". It replaces every space, so a case may hold
        // just the one after the method and must write others as %20.
        Assert.Equal(line.Replace(" ", " /leaderboards/v2/app/7/leaderboard/"), $"{request.Method} {request.Path}");
        // Bodies are compared as text, so the order of the members counts too.
        Assert.Equal(body, request.Body);
    }

    /// <summary>
    /// Session 77 may not write for player 5, and without a session there is no player to fall back
    /// on. Both end in InternalError before sending. After SetInternalAuth the same call for player
    /// 5 goes out.
    /// </summary>
    [Fact]
    public void AScoreOfSomebodyElseIsForTheAppAlone()
    {
        using var log = new CapturedLog();

        Assert.Equal(LeaderboardError.InternalError, Set(new(5)));
        ServiceClient.SetSession(null);
        Assert.Equal(LeaderboardError.InternalError, Set(null));
        // This has to stand before the internal call, because the later Assert.Single counts the
        // requests of the whole test.
        Assert.Empty(Services.Requests);
        ServiceClient.SetInternalAuth();
        Set(new(5));
        Assert.EndsWith("/b/id/5", Assert.Single(Services.Requests).Path);

        // Reads the error of the result, so it suits only calls that end in one.
        LeaderboardError Set(Pid? player) => Await(service.SetScore(Board, 1, null, null, player)).ErrorInfo!.Error;
    }

    /// <summary>
    /// A ".." would step up one level when the path is resolved, so it is refused just like a
    /// missing name.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("..")]
    public void ABoardWithoutANameIsNotAskedFor(string? name)
    {
        using var log = new CapturedLog();

        Assert.False(Await(service.SetScore(new(name), 1, null, null, null)).IsSuccessful);
        Assert.Empty(Services.Requests);
    }

    /// <summary>
    /// 108 has an error of its own, while 112 and the text "abc" both end as Unknown.
    /// </summary>
    [Theory]
    [InlineData("108", LeaderboardError.SelfAuthUnauthorizedJuid)]
    [InlineData("112", LeaderboardError.Unknown)]
    [InlineData("abc", LeaderboardError.Unknown)]
    public void ARefusalHasANumberAndSaysWhy(string code, LeaderboardError expected)
    {
        // The reason comes beside the body, which is an empty object. The names differ in case on
        // purpose of the check: they must be found either way. Category and message are joined as
        // "auth - not yours".
        Services.Answer = _ => new(
            "{}", 400, ("error-code", code), ("ERROR-CATEGORY", "auth"), ("ERROR-MESSAGE", "not yours"));

        var error = Await(service.SetScore(Board, 1, null, null, null)).ErrorInfo!;

        Assert.Equal((expected, "auth - not yours"), (error.Error, error.Message));
    }

    /// <summary>
    /// An entry for the board is enough for success, even an empty one: rank and end time are then
    /// null and print as " ". With rank 3 and an end_time of 100 seconds after the epoch the text
    /// is "3 100". Without the board the result is Unknown.
    /// </summary>
    [Theory]
    [InlineData("""{"b":{}}""", " ")]
    [InlineData("""{"b":{"77":{"rank":3}},"metadata":{"b":{"end_time":100}}}""", "3 100")]
    [InlineData("{}", "Unknown")]
    public void AScoreThatWasTakenIsASuccessWhateverElseTheAnswerTells(string data, string expected)
    {
        Services.Answer = _ => new($$"""{"data":{{data}} }""");

        var result = Await(service.SetScoreAppAuth(Board, new(77), 1, null, null, null, null));

        Assert.Equal(expected, result.IsSuccessful
            ? $"{result.Rank} {(result.Metadata?.EndTime - DateTime.UnixEpoch)?.TotalSeconds}"
            : $"{result.ErrorInfo.Error}");
    }

    /// <summary>
    /// Tier and extra are asked for, but the answer may lack them. Player 4 still gets an entry,
    /// with null in their place.
    /// </summary>
    [Fact]
    public void AFriendWithoutTierAndExtraStandsOnTheBoardToo()
    {
        Services.Answer = _ => new("""{"data":{"b":{"3":{"score":30,"extra":"x"},"4":{"score":10}}}}""");

        var entries = Await(service.GetScoresFromList([new(3), new(4)], Board, true, true, null)).Entries!;

        Assert.Equal([new(new(3), Board, 30, "x", null, null), new(new(4), Board, 10, null, null, null)], entries);
    }

    /// <summary>
    /// The tier and the times stand once in the metadata, beside the list of players. A part that
    /// can't be read must not cost the rest of the page.
    /// </summary>
    [Fact]
    public void APageHasItsPlayersAndWhatHoldsForTheBoard()
    {
        using var log = new CapturedLog();
        Services.Answer = _ => new("""
            {"data":{"b":{"9":[{"id":"5","rank":2,"score":10},{"id":"9","rank":1,"score":30},
            {"id":"2","rank":0,"score":30}]},"metadata":{"b":{"is_active":true,"tier":"1","time_left":5,
            "period_number":1,"in_windows":[{"start":100,"end":200},{"start":300},5]}}}}
            """);

        var result = Await(service.GetLeaderboardDataForPlayerId(Board, new(9), null, 0, 0, false, false, null, true));

        // The answer lists 5, 9, 2. Order sorts them by their ranks 0, 1, 2, which also settles
        // the tie of 2 and 9 at score 30.
        Assert.Equal([2, 9, 5], result.Entries!.Order().Select(each => each.PlayerId.Value));
        // No player in the answer has a tier, so this one is taken from the board's metadata.
        Assert.Equal("1", result.Entries![0].Tier);
        var board = result.Metadata!;
        Assert.Equal(
            (true, null, TimeSpan.FromSeconds(5), 1),
            (board.IsActive, board.EndTime, board.TimeLeft, board.PeriodNumber));
        // Of three windows one remains: the second has no end and the third is a bare number. Just
        // one line is logged for the page.
        Assert.Equal(DateTime.UnixEpoch.AddSeconds(200), Assert.Single(board.InWindows).End);
        Assert.Single(log.Lines);
    }

    /// <summary>
    /// Entries of all boards are flattened into one list that keeps the board's name. Board a has
    /// no rank, hence the blank at the end of "a 1 ".
    /// </summary>
    [Fact]
    public void AllBoardsOfAPlayerComeInOneAnswer()
    {
        Services.Answer = _ => new(
            """{"data":{"7":{"a":[{"score":1,"period_offset":0}],"b":[{"score":2,"period_offset":-1,"rank":4}]}}}""");

        var result = Await(service.GetPlayerData(new(7), true, true, true, true));

        Assert.EndsWith("/id/7?extra=True&all_periods=True&with_rank=True&details=True", Services.Requests[0].Path);
        Assert.Equal(["a 1 ", "b 2 4"], result.Entries!.Select(each => $"{each.Leaderboard} {each.Score} {each.Rank}"));
    }
}
