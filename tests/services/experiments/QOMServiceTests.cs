/*
 * Tests the service that assigns players to experiments, logs their events and feeds a provider of
 * remote settings. The constructor signs in player 42, Answer sets what the server says, and Ask
 * sends the plainest request for experiment "A". The tests then look at the request's JSON, at
 * success or failure per experiment, and at failures of the whole call. Others cover when a
 * request is repeated, held back until the player has a token, or not sent at all. An answer has
 * to be set before the request that it is meant for can go out.
 */
using Norvo.Core.Platform;
using Norvo.Core.Tests;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.QOM;

namespace Norvo.Mvt.Services.Tests.Experiments;

public class QOMServiceTests : ServicesTest
{
    private readonly QOMService service;

    public QOMServiceTests()
    {
        // The player's id appears as "juid" in the bodies below, and a request for another player
        // is refused.
        ServiceClient.SetSession(SessionOf(42));
        service = Service();
    }

    [Fact]
    public void ARequestNamesThePlayerAndWhatHeIsAskedFor()
    {
        using var log = new CapturedLog();

        // The empty name in the list is dropped, so two experiments are sent, not three.
        Await(service.Assignments(
            ["A", "", "B"], new Dictionary<string, string> { ["v"] = "5" }, null, QOMEnvironment.Staging, true,
            null, null, 0, null));
        // The longer overload overrides what otherwise comes from the settings: app "X" replaces 7
        // and client 7 replaces 3. It also adds the keys from "includeEventPayload" on, which the
        // shorter one leaves out. The default environment is written as "production".
        Await(service.Assignments(
            [], null, null, default, false, "X", Snid.Facebook, "me", "::1", false, 0, new(7, "a")));

        Assert.Equal("/optimize/v3/assignments", Services.Requests[0].Path);
        // The text is broken up for reading and joined again before comparing. The comparison is
        // literal, so the order of the keys and the written nulls count too.
        Assert.Equal("""
            {"appId":"7","clientId":3,"debug":false,"juid":"42","assignments":[{"experiment":"A"},{"experiment":"B"}],
            "environment":"staging","includeGamewideExperiments":true,"attributes":{"v":"5"}}
            """.ReplaceLineEndings(""), Services.Requests[0].Body);
        Assert.Equal("""
            {"appId":"X","clientId":7,"debug":false,"juid":"42","assignments":[],"environment":"production",
            "includeGamewideExperiments":false,"attributes":null,"includeEventPayload":false,"snId":1,"userId":"me",
            "client-ip":"::1"}
            """.ReplaceLineEndings(""), Services.Requests[1].Body);
    }

    /// <summary>
    /// A success is written as variant, payload and variables, a failure as error and message. A
    /// variable that is null is left out, and an object stays JSON text. The code "-3" must not
    /// pass as the number of an enum member, which Enum parsing would otherwise accept.
    /// </summary>
    [Theory]
    [InlineData(
        """{"variant":"v","variables":{"on":true,"n":3,"c":{"a":[1]},"x":null}}""", "v  on=True,n=3,c={\"a\":[1]}")]
    [InlineData("""{"variant":"v","eventPayload":"p"}""", "v p ")]
    [InlineData("""{"variant":"v","eventPayload":""}""", "v  ")]
    [InlineData("""{"variant":""}""", "Unknown: The variant has no name.")]
    [InlineData("""{"error":{"code":"EXPERIMENT_DOES_NOT_EXIST","message":"m"}}""", "ExperimentDoesNotExist: m")]
    [InlineData("""{"error":{"code":"-3","message":"m"}}""", "Unknown: Exception parsing error code.")]
    public void EveryExperimentSucceedsOrFailsAlone(string answer, string expected)
    {
        // Puts the experiment's name right after the opening brace: {"variant":""} becomes
        // {"experiment":"A","variant":""}.
        Answer(answer.Insert(1, "\"experiment\":\"A\","));

        var result = Ask();

        // The call as a whole succeeds even where its one assignment has failed; callers have to
        // check both levels.
        Assert.True(result.IsSuccessful);
        var assignment = result.Assignments!["A"];
        Assert.Equal(expected, assignment.IsSuccessful
            ? $"{assignment.Variant} {assignment.Payload} "
                + string.Join(",", assignment.Variables!.Select(each => $"{each.Key}={each.Value}"))
            : $"{assignment.ErrorInfo.Error}: {assignment.ErrorInfo.Message}");
    }

    [Fact]
    public void OfTwoAnswersForOneExperimentTheFirstCounts()
    {
        using var log = new CapturedLog();
        Answer("""{"experiment":"A","variant":"1"},{"experiment":"A","variant":"2"}""");

        Assert.Equal("1", Ask().Assignments!["A"].Variant);
        // The second answer is dropped, but not silently: it leaves one line in the log.
        Assert.Single(log.Lines);
    }

    /// <summary>
    /// A name may stand anywhere in the text, and INVALID_PAYLOAD is contained in both longer
    /// names, so the longest match has to win. The second row shows that the category goes before
    /// the message. Text without a known name gives Unknown, no text at all gives
    /// ImplementationError.
    /// </summary>
    [Theory]
    [InlineData("INVALID_PAYLOAD_ASSIGN", "", QOMServiceError.InvalidPayloadAssign)]
    [InlineData("INVALID_PAYLOAD", "not INVALID_PAYLOAD_ASSIGN_MULTI", QOMServiceError.InvalidPayload)]
    [InlineData("x INVALID_PAYLOAD_ASSIGN_MULTI", "", QOMServiceError.InvalidPayloadAssignMulti)]
    [InlineData("other", "", QOMServiceError.Unknown)]
    [InlineData("", "", QOMServiceError.ImplementationError)]
    public void AnErrorOfTheServerIsTheOneThatItNames(string category, string message, QOMServiceError expected)
    {
        using var log = new CapturedLog();
        Services.Answer = _ => ServerAnswer.Refusal(category, message);

        Assert.Equal(expected, Ask().ErrorInfo!.Error);
    }

    /// <summary>
    /// These answers arrive as successes over HTTP and still fail the call: an error in place of
    /// data, an entry that doesn't say which experiment it belongs to, and no data at all.
    /// </summary>
    [Theory]
    [InlineData("""{"error":{"code":"CLIENT_TIMEOUT","message":"slow"}}""", QOMServiceError.ClientTimeout)]
    [InlineData("""{"data":[{"variant":"a"}]}""", QOMServiceError.Unknown)]
    [InlineData("{}", QOMServiceError.Unknown)]
    public void AnAnswerWithoutAssignmentsIsAFailure(string answer, QOMServiceError expected)
    {
        using var log = new CapturedLog();
        Services.Answer = _ => new(answer);

        Assert.Equal(expected, Ask().ErrorInfo!.Error);
    }

    [Fact]
    public void OnlyARequestThatTookTooLongIsRepeated()
    {
        var toNobody = Service(settings =>
        {
            // This path accepts a request and lets it wait, so the 20 milliseconds run out on
            // every try.
            settings.NorvoServiceUrl = $"{Server.Address}/silent/";
            settings.ServiceTimeoutTimeSpan = TimeSpan.FromMilliseconds(20);
        });
        using var log = new CapturedLog();
        // Counted here: on a busy machine the time is up before the server has seen a request.
        var sent = 0;
        Client.OnRequestStarted += (_, _) => sent++;

        var result = Await(toNobody.Assignments(["A"], null, null, null, null, 2, null));

        Assert.Equal(QOMServiceError.ImplementationError, result.ErrorInfo!.Error);
        // One first try and the two repeats allowed make three.
        Assert.Equal(3, sent);
        // An error 500 is an answer, so it is not repeated although two repeats are allowed. The
        // tries above went to another server and don't appear in Services.Requests.
        Services.Answer = _ => new("", 500);
        Await(service.Assignments(["A"], null, null, null, null, 2, null));
        Assert.Single(Services.Requests);
    }

    [Fact]
    public void WhoeverAsksTooEarlyWaitsForThePlayer()
    {
        // The session exists but has no token yet, so the request is held back instead of failing.
        ServiceClient.SetSession(SessionOf(42, token: null));
        var asked = service.Assignments(["A"], null, null, null, null, 0, null);
        Assert.False(asked.IsCompleted);

        // The answer must be in place first, because setting the token is what lets the waiting
        // request go.
        Answer("""{"experiment":"A","variant":"1"}""");
        ServiceClient.Session!.SetToken("geheim", DateTime.MaxValue);

        Assert.True(Await(asked).IsSuccessful);
    }

    [Fact]
    public void NobodyAsksForSomebodyElse()
    {
        using var log = new CapturedLog();

        // Player 5 is not the 42 who is signed in, so the call fails before anything is sent.
        var result = Await(service.Assignments(["A"], null, new Juid(5), null, null, 0, null));

        Assert.Equal(QOMServiceError.InternalError, result.ErrorInfo!.Error);
        Assert.Empty(Services.Requests);
    }

    [Fact]
    public void EventsSucceedOrFailOneByOne()
    {
        // The answer also reports on "B", which was not sent. The results follow the entries of
        // the answer, not the list of events handed in.
        Answer("""
            {"experiment":"A","success":false,"error":"INVALID_EVENT_PAYLOAD_MAC"},{"experiment":"B","success":true}
            """);

        var result = Await(service.LogEvents([new("A", QOMEventType.Result, "p")], null, null));

        Assert.Equal(LogEventError.InvalidEventPayloadMac, result.LoggedEvents!["A"].ErrorInfo!.Error);
        Assert.True(result.LoggedEvents["B"].IsSuccessful);
        Assert.EndsWith(
            """[{"experiment":"A","type":"result","eventPayload":"p","attributes":null}]}""",
            Services.Requests[0].Body);
    }

    [Fact]
    public void SettingsAreFetchedOnceAndAgainOnlyAfterAFailure()
    {
        using var log = new CapturedLog();
        var provider = new QomRemoteConfigProvider(service, "A", null, QOMEnvironment.Development, 0);

        // With no entries the answer is {"data":[]}: a valid reply that lacks the experiment. The
        // provider gives null, logs it and must not keep this outcome.
        Answer("");
        Assert.Null(Await(provider.GetConfigAsync()));
        Assert.Contains("ParseQomResponse missing experiment", Assert.Single(log.Lines));
        Answer("""{"experiment":"A","variant":"1","variables":{"a":"b"}}""");
        var fetch = provider.GetConfigAsync();
        // Callers share one task, both while it runs and after it has succeeded, so a second call
        // costs no request.
        Assert.Same(fetch, provider.GetConfigAsync());
        Assert.Equal("b", Await(fetch)!["a"]);
        Assert.Same(fetch, provider.GetConfigAsync());
        // One request for the failed fetch and one for the good one; the other two calls reused
        // the task.
        Assert.Equal(2, Services.Requests.Count);
    }

    /// <summary>
    /// The delay of one millisecond before a repeat keeps the test of repeated requests short.
    /// </summary>
    private QOMService Service(Action<ServicesSettings.Builder>? change = null) => new(
        ServiceClient, Build(change), new DeviceInfoDefault(),
        new QOMServiceSettings.Builder { RetryInitialDelaySeconds = TimeSpan.FromMilliseconds(1) }.Build());

    private AssignmentsResult Ask() => Await(service.Assignments(["A"], null, null, null, null, 0, null));

    /// <summary>
    /// Takes the entries of the list as bare JSON, separated by commas; an empty text gives an
    /// empty list.
    /// </summary>
    private void Answer(string data) => Services.Answer = _ => new($$"""{"data":[{{data}}]}""");
}
