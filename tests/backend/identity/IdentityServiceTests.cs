/*
 * Runs the identity endpoints against a TestBackend of its own for each test, because xUnit builds
 * the class anew every time. A proof takes two calls: GetNonce fetches a nonce for the guest's
 * install id, then Body hashes it with the secret, and Prove posts the result. Try shortens a
 * reply to its status and error category, so that refusals can be compared as plain text. Tests
 * that depend on age move backend.Clock by hand, and the order of those moves and the nonce
 * requests decides which nonces are still open.
 */
using System.Net.Http;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace LocalBackend.Tests.Identity;

public sealed class IdentityServiceTests : IDisposable
{
    private const string Refresh = "token/refresh/v3";
    private const string Recover = "account/recover_with_credentials/v2";
    private const string Invalidate = "account/invalidate/v2";

    private const string WrongSecret = "401 wux.auth.invalidAccountCredentials";
    private const string Denied = "409 wux.request.denied";
    private const string NoAccount = "404 wux.account.accountNotFound";

    private static readonly string App = $"wux/v2/app/{TestBackend.AppId}/";

    private readonly TestBackend backend = new();

    public void Dispose() => backend.Dispose();

    [Fact]
    public async Task A_guest_comes_back_with_the_secret_of_the_device()
    {
        var created = await backend.Post(
            App + "account/create",
            """{"locale":"en_US","custom_attributes":{"request.client.appversion":"1.0"}}""", "");
        var data = created.Answer["data"]!;
        // The secret and the token can't be known beforehand, so they are taken from the answer
        // and put back into the expected JSON. All the rest, even the order of the members, has to
        // match exactly.
        var (secret, token) = (data["install_credentials"]!["secret"]!, data["wux_token"]!["token"]!);
        Assert.Equal(
            JsonNode.Parse($$"""
            {"success":true,"http_code":200,"status_code":0,"data":{
            "install_credentials":{"id":"1","secret":"{{secret}}","app_id":7},
            "game_account":{"app_id":7,"player_id":"100001","active":true,"created":true,"type":"SINGLE","logins":[]},
            "wux_token":{"token":"{{token}}","issued_at":"1767614400","expires_at":"1770206400",
            "auth_context":["INSTALL_CREDENTIALS"]} } }
            """)!.ToJsonString(),
            created.Answer.ToJsonString());

        // The token lives 1770206400 - 1767614400 = 2592000 seconds, which is 30 days. After 60
        // days it has run out, so what lets the guest back in is the proof of the secret.
        backend.Clock.Now += TimeSpan.FromDays(60);
        var guest = new TestBackend.Guest(100001, "1", $"{secret}", $"{token}");
        var renewed = (await Prove(Refresh, guest))["data"]!;
        // A refresh doesn't hand out the install credentials again; recovering, further down,
        // does.
        Assert.Equal(["game_account", "wux_token"], renewed.AsObject().Select(member => member.Key));
        Assert.Equal("100001 false", $"{renewed["game_account"]!["player_id"]} {renewed["game_account"]!["created"]}");
        Assert.NotEqual($"{token}", $"{renewed["wux_token"]!["token"]}");

        var recovered = (await Prove(Recover, guest))["data"]!;
        Assert.Equal(data["install_credentials"]!.ToJsonString(), recovered["install_credentials"]!.ToJsonString());
        Assert.Equal(renewed["game_account"]!.ToJsonString(), recovered["game_account"]!.ToJsonString());
        // The first guest was 100001. Getting 100002 here proves that neither refreshing nor
        // recovering has used up a player number.
        Assert.Equal(100002, (await backend.CreateGuest()).Player);
    }

    [Fact]
    public async Task A_nonce_serves_one_request_and_that_one_again()
    {
        var guest = backend.First;
        var nonce = await GetNonce(guest);
        var body = Body(guest, nonce);

        var first = await backend.Post(App + Refresh, body, "");
        Assert.Equal(200, first.Status);
        // The same body at the same path gets the same answer, token included, so a client that
        // lost the reply can simply ask again.
        Assert.Equal(first.Answer.ToJsonString(), (await backend.Post(App + Refresh, body, "")).Answer.ToJsonString());
        // The first use ties the nonce to its path and body: another endpoint is refused, and so
        // is another client nonce with a correct hash.
        Assert.Equal(Denied, await Try(Recover, body));
        Assert.Equal(Denied, await Try(Refresh, Body(guest, nonce, "another client nonce")));
        // At exactly five minutes the nonce has run out, and then even the repeat that worked
        // before is refused.
        backend.Clock.Now += TimeSpan.FromMinutes(5);
        Assert.Equal(Denied, await Try(Refresh, body));
    }

    /// <summary>The game deletes an account whose secret is said to be wrong.</summary>
    [Fact]
    public async Task A_secret_is_called_wrong_only_when_nothing_else_can_be()
    {
        var guest = backend.First;
        var thief = guest with { Secret = "guessed" };
        // No nonce has been issued to this guest yet, so a hash that doesn't match may be the
        // nonce's fault. The answer must stay Denied although the secret is wrong too.
        Assert.Equal(Denied, await Try(Refresh, Body(thief, "never issued")));

        var late = await GetNonce(guest);
        backend.Clock.Now += TimeSpan.FromMinutes(5);
        Assert.Equal(Denied, await Try(Refresh, Body(thief, late)));
        var open = await GetNonce(guest);
        // The right secret over the expired nonce must not be called wrong just because another
        // nonce is open now. The service therefore has to recognise a nonce for some time after it
        // has run out.
        Assert.Equal(Denied, await Try(Refresh, Body(guest, late)));
        // Only now is a nonce open while the hash fits none that the guest was given, which leaves
        // the secret as the one to blame.
        Assert.Equal(WrongSecret, await Try(Refresh, Body(thief, open)));
        // A nonce belongs to the install id it was issued for. Hashed with another guest's nonce,
        // even the right secret counts as wrong, since this guest's own nonce is still open.
        Assert.Equal(WrongSecret, await Try(Refresh, Body(guest, await GetNonce(await backend.CreateGuest()))));

        // A day later no nonce of this guest is open, so the old hash can only lead to Denied, and
        // a fresh nonce works as before.
        backend.Clock.Now += TimeSpan.FromHours(24);
        Assert.Equal(Denied, await Try(Refresh, Body(guest, late)));
        Assert.Equal("200 ", await Try(Refresh, Body(guest, await GetNonce(guest))));
    }

    [Fact]
    public async Task A_deleted_account_is_gone_for_good()
    {
        var guest = backend.First;
        // The proof is made before the account goes, so its nonce is valid and unused, and the
        // refusal below can only come from the missing account.
        var body = Body(guest, await GetNonce(guest));
        Assert.True(backend.Accounts.Forget(guest.Player));
        Assert.False(backend.Accounts.Forget(guest.Player));

        Assert.Equal(NoAccount, await Try(Refresh, body));
        Assert.Equal(NoAccount, await Try("token/getNonce", $$"""{"install_credentials_id":"{{guest.Install}}"}"""));
        Assert.Equal(NoAccount, await Try("token/getNonce", """{"install_credentials_id":"99"}"""));
        // The number of a deleted player isn't given out again; the next guest gets the one after
        // it.
        Assert.Equal(guest.Player + 1, (await backend.CreateGuest()).Player);
    }

    [Fact]
    public async Task A_player_can_end_all_sessions_but_the_new_one()
    {
        var guest = backend.First;
        // Refreshing opens a second session beside the guest's first one, so there are two tokens
        // to end.
        var elsewhere = $"{(await Prove(Refresh, guest))["data"]!["wux_token"]!["token"]}";
        // One body serves all four calls. The two refused ones must not use up its nonce, or the
        // third would fail.
        var body = Body(guest, await GetNonce(guest));

        Assert.Equal("401 pbr.auth.malformedauth", await Try(Invalidate, body));
        var stranger = await backend.CreateGuest();
        // The proof is the guest's but the token is the stranger's; both have to belong to the
        // same account.
        Assert.Equal("403 wux.auth.accessDenied", await Try(Invalidate, body, stranger.Token));
        var reply = await backend.Post(App + Invalidate, body, guest.Token);
        // The first call has already ended guest.Token, yet the repeat with it gets the same
        // answer. A repeat must therefore be recognised before the token is turned away.
        var repeated = await backend.Post(App + Invalidate, body, guest.Token);

        Assert.Equal(reply.Answer.ToJsonString(), repeated.Answer.ToJsonString());
        foreach (var (token, expected) in new[]
        {
            (guest.Token, "403 pbr.auth.invalidated"), (elsewhere, "403 pbr.auth.invalidated"),
            ($"{reply.Answer["data"]!["wux_token"]!["token"]}", "200 "), (stranger.Token, "200 "),
        })
            Assert.Equal(expected, await Try("accounts", """{"logins":[]}""", token));
    }

    [Fact]
    public async Task Logins_lead_to_the_callers_own_account_alone()
    {
        var (guest, stranger) = (backend.First, await backend.CreateGuest());
        var reply = await backend.Post(App + "accounts",
            $$"""
            {"logins":[{"type":"FB","id":"1"},{"type":"INSTALL_CREDENTIALS","id":"{{stranger.Install}}"},
            {"type":"INSTALL_CREDENTIALS","id":"{{guest.Install}}"}]}
            """);
        // The answer keeps one place for each login, in the order asked. The Facebook login and
        // the stranger's credentials come back empty, without telling that the stranger exists.
        Assert.Equal(
            ["", "", $"{guest.Player}"], reply.Answer["data"]!.AsArray().Select(each => $"{each?["player_id"]}"));

        Assert.Equal($"{guest.Player}", await Look(guest.Secret));
        Assert.Equal("wux.auth.invalidAccountCredentials", await Look("guessed"));

        var owner = await Send(HttpMethod.Get, "external/session", null, guest.Token);
        // Here the player is a number and not a string, and the expiration is the same 30 days
        // after the start as in the answer to account/create.
        Assert.Equal(
            $$"""{"playerId":{{guest.Player}},"networkId":47,"expiration":1770206400}""", owner.Answer.ToJsonString());
        Assert.Equal(403, (await Send(HttpMethod.Get, "external/session", null, "made-up")).Status);

        // Logs in with the secret alone, without a token, and returns the player id or, if there
        // is no data, the category of the error.
        async Task<string> Look(string secret)
        {
            var login = $$"""{"type":"INSTALL_CREDENTIALS","id":"{{guest.Install}}","secret":"{{secret}}"}""";
            var answer = (await Send(
                HttpMethod.Put, App + "account/info", $$"""{"custom_attributes":{},"login":{{login}} }""")).Answer;
            return $"{answer["data"]?["game_account"]!["player_id"] ?? answer["error_data"]!["category"]}";
        }
    }

    /// <summary>
    /// A body that isn't JSON has a category of its own, pbr instead of wux. An install id has to
    /// be a string of digits: both the number 1 and "-1" are malformed.
    /// </summary>
    [Theory]
    [InlineData("account/create", """{"locale":"en_US"}""", "400 wux.request.malformed")]
    [InlineData("account/create", """{"locale":5,"custom_attributes":{}}""", "400 wux.request.malformed")]
    [InlineData("account/create", "{", "400 pbr.request.malformed")]
    [InlineData("account/create", """{"locale":"","custom_attributes":{},"login":{}}""", "400 wux.invalid.auth.type")]
    [InlineData("account/recover", """{"locale":"","custom_attributes":{},"login":{}}""", NoAccount)]
    [InlineData("token/getNonce", """{"install_credentials_id":1}""", "400 wux.request.malformed")]
    [InlineData("token/getNonce", """{"install_credentials_id":"-1"}""", "400 wux.request.malformed")]
    [InlineData(Refresh, """{"install_credentials_id":"1"}""", "400 wux.request.malformed")]
    [InlineData("email_auth/initialize", "{}", "404 wux.request.denied")]
    public async Task What_makes_no_sense_creates_nothing(string path, string body, string expected)
    {
        Assert.Equal(expected, await Try(path, body));
        // A refused request must not leave an account behind, not even one that fails late, at the
        // type of its login.
        Assert.Empty(backend.Accounts.List());
    }

    private static string Body(TestBackend.Guest guest, string nonce, string clientNonce = "client nonce")
    {
        // The hash covers secret, nonce and client nonce, joined by colons. The body carries the
        // client nonce but not the service's own, so the service has to check the hash against the
        // nonces it remembers for the install id.
        var hash = Convert.ToBase64String(SHA256.HashData(
            Encoding.UTF8.GetBytes($"{guest.Secret}:{nonce}:{clientNonce}")));
        return new JsonObject
        {
            ["install_credentials_id"] = guest.Install, ["token"] = guest.Token, ["client_nonce"] = clientNonce,
            ["secret_hash"] = hash, ["custom_attributes"] = new JsonObject(), ["locale"] = "en_US",
        }.ToJsonString();
    }

    private async Task<string> GetNonce(TestBackend.Guest guest)
    {
        var reply = await backend.Post(
            App + "token/getNonce", $$"""{"install_credentials_id":"{{guest.Install}}"}""", "");
        return $"{reply.Answer["data"]!["nonce"]}";
    }

    private async Task<JsonNode> Prove(string path, TestBackend.Guest guest) =>
        (await backend.Post(App + path, Body(guest, await GetNonce(guest)), "")).Answer;

    /// <summary>
    /// Success has no category and gives "200 " with the space at its end, which the expected texts
    /// need as well.
    /// </summary>
    private async Task<string> Try(string path, string body, string token = "")
    {
        var reply = await backend.Post(App + path, body, token);
        return $"{reply.Status} {reply.Answer["error_data"]?["category"]}";
    }

    private Task<TestBackend.Reply> Send(HttpMethod method, string path, string? body, string bareToken = "")
    {
        // The path is used whole, without App in front, because external/session lies outside of
        // it.
        var request = new HttpRequestMessage(method, backend.Address(path));
        if (body is not null)
            request.Content = new StringContent(body);
        // The token goes out bare, without a scheme, and may be empty; adding it without
        // validation keeps the header class from refusing it.
        request.Headers.TryAddWithoutValidation("Authorization", bareToken);
        return backend.Send(request);
    }
}
