/*
 * Checks the requests and results of the game server client against a local server whose answer
 * each test can replace. The constructor ties the API and the session channel together, SignIn
 * gives the channel a session, and Run turns the application loop until a call ends. Tests then
 * read the recorded requests, mostly through Last. Calls for player data need a session, so those
 * tests sign in first, and that request is recorded too.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using Engine;
using Norvo.Core;
using Norvo.Core.Net;
using Norvo.Core.Platform;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.Tests;
using Tqv.RNX;
using Tqv.RNX.Api;

namespace Tqv.Tests.Server;

/// <summary>What goes over the wire, to a server that says whatever a test wants.</summary>
public sealed class GameServerClientTests : IDisposable
{
    private const string Player = """{"id":"100001","login_lower":"ann"}""";

    private readonly Application application = new Application(null, _ => { }).MakeMain();
    private readonly EngineWebClient web = new(new NetSettings.Builder().Build());
    private readonly ServiceServer server = new() { Answer = _ => new(Player) };
    private readonly InMemoryPreferences preferences = new();
    private readonly SecretStore secrets = new(null);
    private readonly RNXApiPackage api;
    private readonly RnxChannel channel;

    public GameServerClientTests()
    {
        var settings = new RNXServiceSettings("Game", "Bundle", "7", "gcm", "5100", $"{server.Address}pelq/");
        // The API asks the channel for its session and the channel needs the API's RnxAuth. The
        // lambda breaks the circle by reading the field at request time, when it has been set.
        api = new(new(web, settings, () => channel!.Session), preferences, new DeviceInfoDefault());
        channel = new(api.RnxAuth, secrets);
    }

    private ServerRequest Last => server.Requests[^1];

    public void Dispose()
    {
        TimeUtil.OverrideDateTimeUtc = null;
        server.Dispose();
        web.Dispose();
        application.Dispose();
    }

    [Fact]
    public void WithoutASessionOnlyTheConfigurationIsAskedFor()
    {
        server.Answer = _ => new("""{"isserverdown":true}""");
        Assert.True(Run(api.Vavoz.Config()).SuccessValue.IsServerDown);
        // Fails without reaching the server, as the single recorded request below shows.
        Assert.False(Run(api.RnxUserData.Pull()).IsSuccessful);

        var headers = Assert.Single(server.Requests).Headers;
        Assert.False(headers.ContainsKey("authorization"));
        Assert.Equal(("Bundle/7", "application/json"), (headers["user-agent"], headers["accept"]));
    }

    [Fact]
    public void ASessionSpeaksForItsPlayerAndNeverForTheNext()
    {
        Assert.Equal("token first", SignIn("first"));
        // The running session authorises its own replacement, so the header still carries the
        // first token although "second" is the session afterwards.
        Assert.Equal("token first", SignIn("second"));
        server.Answer = _ => new("{}", 500);
        SignIn("third");
        // A 500 says nothing about the session, so the old one is kept; the 401 below drops it.
        Assert.Equal("second", channel.Session!.Token);

        // The server has forgotten the session, so the next try must do without it.
        server.Answer = _ => new("{}", 401);
        SignIn("third");
        server.Answer = _ => new(Player);
        Assert.Equal("token third", SignIn("third"));

        // Another account must not use the session of player 100001, so its own token is sent
        // although that session is still open.
        Assert.Equal("token other", SignIn("other", "100002"));
        channel.Dispose();
        // The stored juid is the account given to SignIn, 100002, although the server's answer
        // names 100001.
        var stored = JsonNode.Parse(secrets.Get(RnxChannel.StoredSessionKey)!)!;
        Assert.Equal(
            "YW5uOg== 100002 other 2", $"{stored["userkey"]} {stored["juid"]} {stored["token"]} {stored["snid"]}");
    }

    [Theory]
    [InlineData(200, """{"coin":5,"stars":null,"unknown":[1]}""", null, false)]
    [InlineData(200, """{"coin":null}""", TransportError.CouldNotDeserializeResponse, false)]
    [InlineData(200, "null", TransportError.CouldNotDeserializeResponse, false)]
    [InlineData(200, """{"coin":5""", TransportError.CouldNotDeserializeResponse, false)]
    [InlineData(417, "{}", TransportError.InternalError, true)]
    public void EveryAnswerIsAResult(int status, string body, TransportError? error, bool isNotAuthorized)
    {
        // Pull without a session would fail before any answer could be tested.
        SignIn("first");
        server.Answer = _ => new(body, status);
        var result = Run(api.RnxUserData.Pull());
        // A null for stars and an unknown field are tolerated, while a null coin, a bare null and
        // cut-off JSON become errors that keep status 200. A 417 counts as not authorised.
        Assert.Equal(
            (error, status, isNotAuthorized, error is null ? 5 : (int?)null),
            (result.ErrorInfo?.Error.ErrorType, result.Status, result.IsNotAuthorized, result.ResponseValue?.coin));
    }

    [Fact]
    public void TheRecordGoesBackWholeAndNoValueBreaksAQuery()
    {
        SignIn("first");
        server.Answer = _ => new("""{"inventory_items":{"hint":{"uses":2}},"puzzle_streak":{"count":3}}""");
        // Holds a space, an ampersand and an equals sign, which must be escaped or they would
        // split the query; the colon stays as it is.
        preferences.SetString(RnxUserDataApi.PushTokenKey, "a:b c&d=e");
        Run(api.RnxUserData.Update(Run(api.RnxUserData.Pull()).SuccessValue));

        Assert.Equal("/pelq/update?device_token=a:b%20c%26d%3De&device_token_type=gcm", Last.Path);
        var record = JsonNode.Parse(Last.Body)!.AsObject();
        // The server sent two fields, but the record goes back with all 27, including the nested
        // values.
        Assert.Equal(
            (27, 2, 3),
            (record.Count, (int)record["inventory_items"]!["hint"]!["uses"]!, (int)record["puzzle_streak"]!["count"]!));
    }

    [Fact]
    public void AChargeIsTheSameOnlyWhenItsCallerSaysSo()
    {
        SignIn("first");
        // An id from the caller goes out unchanged as request-id, while null gets a new one each
        // time, so two charges without ids count as separate.
        var ids = new[] { "mine", null, null }.Select(id =>
        {
            Run(api.RnxPackages.CreateCoinTransaction("DebitSeeWrong", id));
            return Last.Headers["request-id"];
        }).ToArray();
        Assert.Equal("mine", ids[0]);
        Assert.Distinct(ids);
    }

    [Fact]
    public void GrantsAtOneMomentDifferAndOpenWithTheKeyOfTheDay()
    {
        // The last second of the day in UTC: the key must be made from January 5, and all five
        // grants share the same timestamp.
        TimeUtil.OverrideDateTimeUtc = new(2026, 1, 5, 23, 59, 59, DateTimeKind.Utc);
        SignIn("first");
        Run(Task.WhenAll(Enumerable.Range(0, 5).Select(_ => api.RnxPackages.Grant("ten_coin"))));

        using var aes = Aes.Create();
        // The key is the first 16 bytes of the hash over the first service setting and the date.
        aes.Key = SHA256.HashData("Game|20260105"u8)[..16];
        // The sign-in is skipped. Each envelope holds the 16 bytes of the initialisation vector,
        // followed by the encrypted text.
        var grants = server.Requests.Skip(1)
            .Select(request => Convert.FromBase64String((string)JsonNode.Parse(request.Body)!["data"]!))
            .Select(envelope => Encoding.UTF8.GetString(aes.DecryptCbc(envelope[16..], envelope[..16]))).ToArray();
        Assert.Distinct(grants);
        // 1767657599 is the overridden time in Unix seconds. Time and player are equal in all
        // five, so the leading number is what tells the grants apart.
        Assert.Matches(
            """^\{"package_id":"ten_coin","user_id":"100001","throttle_id":"-?\d+\|1767657599\|100001"\}$""",
            grants[4]);
    }

    /// <returns>With what the request said who asks.</returns>
    private string SignIn(string token, string account = "100001")
    {
        Run(channel.SetSessionFromWux(new(token, DateTime.UnixEpoch), account));
        return Last.Headers["authorization"];
    }

    private T Run<T>(Task<T> call)
    {
        // The loop has to turn for the call to finish; GetResult then returns its value or throws
        // its original exception.
        application.Loop.RunUntil(call);
        return call.GetAwaiter().GetResult();
    }
}
