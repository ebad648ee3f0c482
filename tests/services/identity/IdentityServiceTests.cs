/*
 * Tests the service for accounts, from creating and recovering them to linking, migrating and
 * detaching logins. The table Calls pairs each call with the request it should cause, and one test
 * runs through it; the rest look at how answers and failures are read. Calls that prove possession
 * of install credentials first fetch a nonce from the server and then send a hash instead of the
 * secret, which ProofIn computes anew for comparison. The constructor signs in player 5 and sets
 * an answer that serves both steps, and tests that need another one replace it before calling.
 */
using System.Security.Cryptography;
using System.Text;
using Norvo.Core.JsonUtil;
using Norvo.Core.Tests;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.Identity;

namespace Norvo.Mvt.Services.Tests.Identity;

public class IdentityServiceTests : ServicesTest
{
    /// <summary>
    /// ProofIn repeats this secret in its text, and tests search requests, results and logs for it.
    /// Whoever changes it here has to change it there as well.
    /// </summary>
    private static readonly InstallCredentials Install = new(42, "geheim");
    /// <summary>
    /// Unlike the install secret, the secret of a login is sent as it is, so "fb" appears in the
    /// expected bodies.
    /// </summary>
    private static readonly LoginCredentials Facebook = new(AuthenticationMethod.Facebook, Secret: "fb");
    private static readonly Dictionary<string, string> Attributes = new() { ["os"] = "7" };

    /// <summary>Each call with the request that the service expects; a star says that the player's token goes with it.
    /// </summary>
    private static readonly (Func<IdentityService, Task> Call, string Request, string Body)[] Calls =
    [
        (service => service.Create(null, "de", false, null, null, Attributes, null),
            "POST /wux/v2/app/7/account/create",
            """{"locale":"de","marketing_opt_in":false,"custom_attributes":{"os":"7"}}"""),
        (service => service.Create(
            Facebook, null, null,
            new Dictionary<AdvertisementIdentitifer, string> { [AdvertisementIdentitifer.Idfv] = "a" },
            new(SecurityLoginType.Captcha, "b", "c"), null, new("d", null, "e")),
            "POST /wux/v2/app/7/account/create",
            """
            {"login":{"type":"FB","secret":"fb"},"security_challenge_login":{"type":"CAPTCHA","id":"b","secret":"c"},
            "adv_metadata":[{"type":"idfv","id":"a"}],"captcha_v3":{"token":"d","platform":null,"action":"e"}}
            """),
        (service => service.Recover(Facebook, "de", null, null, null, null),
            "POST /wux/v2/app/7/account/recover", """{"login":{"type":"FB","secret":"fb"},"locale":"de"}"""),
        (service => service.Attach(Install, Facebook, null, null, null, null, null),
            "PUT /wux/v2/app/7/account/attach/v2 *",
            """{"login":{"type":"FB","secret":"fb"},"install_credentials_id":"42",PROOF}"""),
        (service => service.RefreshToken(Install, "old", null, "sso", Attributes),
            "POST /wux/v2/app/7/token/refresh/v3",
            """{"install_credentials_id":"42","sso_token":"sso","token":"old",PROOF,"custom_attributes":{"os":"7"}}"""),
        (service => service.Impersonate(new(5)),
            "POST /internal/wux/v1/token/impersonate", """{"app_id":"7","juid":"5"}"""),
        (service => service.RequestAuthCode(Facebook, null, AuthContext.Recover),
            "POST /wux/v3/app/7/auth_code/request", """{"login":{"type":"FB","secret":"fb"},"context":"RECOVER"}"""),
        (service => service.VerifyAccount(Facebook, null, "sso"),
            "POST /wux/v3/app/7/auth_code/request *",
            """{"login":{"type":"FB","secret":"fb"},"context":"VERIFY","sso_token":"sso"}"""),
        (service => service.Info(Facebook, null),
            "PUT /wux/v2/app/7/account/info", """{"login":{"type":"FB","secret":"fb"}}"""),
        (service => service.UserAccountExists(Facebook),
            "PUT /wux/v2/app/7/user_account/exists", """{"login":{"type":"FB","secret":"fb"}}"""),
        (service => service.GameAccountExists(Facebook),
            "PUT /wux/v2/app/7/account/game_account/exists", """{"login":{"type":"FB","secret":"fb"}}"""),
        (service => service.GameAccountsFromLoginCredentials(new HashSet<LoginCredentials> { new(default, "a", "b") }),
            "POST /wux/v2/app/7/accounts *", """{"logins":[{"type":"SSO","id":"a"}]}"""),
        (service => service.UpdateEmail(Facebook, Install),
            "PUT /wux/v2/app/7/user_account/email/update/v2 *",
            """{"login":{"type":"FB","secret":"fb"},"install_credentials_id":"42",PROOF}"""),
        (service => service.ConfirmUpdateEmail(Facebook, Install, null),
            "POST /wux/v2/app/7/user_account/email/confirm_update/v2 *",
            """{"login":{"type":"FB","secret":"fb"},"install_credentials_id":"42",PROOF}"""),
        (service => service.Migrate(Facebook, null, [Facebook], false, null, null),
            "POST /wux/v2/app/7/migrate *",
            """
            {"auth_login":{"type":"FB","secret":"fb"},"external_logins":[{"type":"FB","secret":"fb"}],
            "partial_facebook_migration_enabled":false}
            """),
        (service => service.RollbackWuxToMerrow("a", null),
            "POST /wux/v2/app/7/rollback *", """{"token":"a","password":null}"""),
        (service => service.RecoverAndMigrate(Facebook, "de", null, null),
            "POST /wux/v2/app/7/recoverAndMigrate *", """{"login":{"type":"FB","secret":"fb"},"locale":"de"}"""),
        (service => service.RecoverWithCredentials(Install, null),
            "POST /wux/v2/app/7/account/recover_with_credentials/v2", """{"install_credentials_id":"42",PROOF}"""),
        (service => service.WebAuthInitialize("a", "b", Facebook, new(AuthenticationMethod.WebSession), "c", "d"),
            "POST /wux/v2/app/7/web_auth/initialize *",
            """
            {"pre_auth_token":"a","login":{"type":"WEB_SESSION"},"wux_token":"b",
            "platform_login":{"type":"FB","secret":"fb"},"sso_token":"c","locale":"d"}
            """),
        (service => service.WebAccountManageInitialize(null, "b", null),
            "POST /wux/v2/app/7/web_auth/account_management/initialize *", """{"wux_token":"b"}"""),
        (service => service.WebAuthComplete(new(AuthenticationMethod.WebSession, "a")),
            "POST /wux/v2/app/7/web_auth/complete", """{"login":{"type":"WEB_SESSION","id":"a"}}"""),
        (service => service.RequestLinkingCode(), "POST /wux/v2/app/7/account_linking/initialize *", "{}"),
        (service => service.LinkingCodeComplete(new(AuthenticationMethod.LinkingSession)),
            "POST /wux/v2/app/7/account_linking/complete *", """{"login":{"type":"LINKING_SESSION"}}"""),
        (service => service.LinkingCodeCancel(new(AuthenticationMethod.LinkingSession)),
            "POST /wux/v2/app/7/account_linking/cancel *", """{"login":{"type":"LINKING_SESSION"}}"""),
        (service => service.InitEmailAuth("a@b", "de", "c", AuthContext.Create, true),
            "POST /wux/v2/app/7/email_auth/initialize",
            """
            {"email":"a@b","locale":"de","captcha_token":"c","context":"CREATE","require_email_verification":true}
            """),
        (service => service.VerifyEmailAuth("a@b", "1", null, "c"),
            "POST /wux/v2/app/7/email_auth/verify",
            """{"email":"a@b","auth_code":"1","captcha_assessment_nonce":"c"}"""),
        (service => service.AttributeEmail(5, "", "de"),
            "POST /wux/v2/app/7/user_account/email/attribute *", """{"game_account_id":5,"locale":"de"}"""),
        (service => service.DetachLogin(5, AuthenticationMethod.Facebook, Install, "de"),
            "POST /wux/v2/app/7/account/5/detachLogin/v2 *",
            """{"login_type":"FB","install_credentials_id":"42",PROOF,"locale":"de"}"""),
        (service => service.DetachLogin(5, AuthenticationMethod.LegacyAnon, Install, "de"),
            "POST /wux/v2/app/7/account/5/detachLogin/v2 *", "{}"),
        (service => service.Invalidate(Install, null),
            "POST /wux/v2/app/7/account/invalidate/v2 *", """{"install_credentials_id":"42",PROOF}"""),
        (service => service.GetNonce(42),
            "POST /wux/v2/app/7/token/getNonce", """{"install_credentials_id":"42"}"""),
    ];

    private readonly IdentityService service;

    public IdentityServiceTests()
    {
        service = new(ServiceClient, ServiceEnvironment.Production);
        // Without a session, calls that carry the player's token fail before they are sent; a star
        // in the table marks them.
        ServiceClient.SetSession(SessionOf(5));
        // The nonce has to be a real one, or the calls that need a proof would stop after their
        // first request. For the other calls null will do, because the table test looks at
        // requests alone.
        Services.Answer = request => Success(request.Path.EndsWith("getNonce") ? """{"nonce":"theirs"}""" : "null");
    }

    [Fact]
    public void EveryCallIsSentAsTheServiceExpectsIt()
    {
        // The calls run one after another on the same service and session. The entries also fix
        // how missing arguments are written: most keys are left out when their value is null or
        // empty, as with the identifier "" of AttributeEmail, while others are written as null,
        // such as "password" in a rollback. Detaching LegacyAnon sends an empty object.
        foreach (var (call, expected, body) in Calls)
        {
            var calling = call(service);
            // The task is typed as a plain Task so that calls with different results fit into one
            // table; what they return is not looked at.
            Loop.RunUntil(calling);

            // A call with a proof sends two requests, getNonce and then its own, so the last one
            // is the one to compare.
            var request = Services.Requests[^1];
            // Tells whether the header is there at all, not what it contains.
            var token = request.Headers.ContainsKey("authorization") ? " *" : "";
            Assert.Equal(expected, $"{request.Method} {request.Path}{token}");
            // The client's nonce can't be known beforehand, so the proof is worked out from the
            // body that was really sent. ProofIn runs for bodies without a proof too; there its
            // text is simply not used.
            Assert.Equal(body.Replace("\n", "").Replace("PROOF", ProofIn(request.Body)), request.Body);
        }
        // Looks through the requests for nonces as well, which the loop skipped. The install
        // secret may enter a body as part of a hash, but not in the clear.
        Assert.DoesNotContain(Services.Requests, request => request.Body.Contains("geheim"));
    }

    [Fact]
    public void WithoutANonceNothingElseIsAsked()
    {
        // The refusal meets the first request, the one for the nonce. Its category must reach the
        // caller of RefreshToken, and the refresh itself must not be tried.
        Services.Answer = _ => Failure(404, "wux.account.accountNotFound");

        var result = Await(service.RefreshToken(Install, "old", null, null, null));

        Assert.Equal(IdentityServiceErrorCategory.NotFound, result.ErrorValue.Category);
        Assert.Single(Services.Requests);
    }

    [Fact]
    public void ACallThatMakesNoSenseIsNotSent()
    {
        using var log = new CapturedLog();
        // Attach has sound arguments and fails for want of a session. The others also bring a
        // value that can't be used: an empty token, no credentials, an empty set, a negative
        // account id or the id 0.
        ServiceClient.SetSession(null);

        Result<IdentityServiceError>[] results =
        [
            Await(service.Attach(Install, Facebook, null, null, null, null, null)),
            Await(service.RefreshToken(Install, "", null, null, null)),
            Await(service.RecoverWithCredentials(null, null)),
            Await(service.GameAccountsFromLoginCredentials(new HashSet<LoginCredentials>())),
            Await(service.DetachLogin(-1, AuthenticationMethod.Facebook, null, null)),
            Await(service.GetNonce(0)),
        ];

        Assert.All(results, result =>
            Assert.Equal(IdentityServiceErrorCategory.PreconditionFailure, result.ErrorValue.Category));
        // The check comes before the first request, so not even a nonce is fetched.
        Assert.Empty(Services.Requests);
    }

    [Fact]
    public void AccountsGoWithTheirLoginsAndMissingOnesAreLeftOut()
    {
        // Accounts are matched to logins by position: the first entry is null, so "a" has no
        // account, the second belongs to "b", and for "c" the list is too short.
        Services.Answer = _ => Success("""[null, {"player_id": "5"}]""");
        LoginCredentials[] logins = [new(default, "a"), new(default, "b"), new(default, "c")];

        // The set has to yield the logins in the order in which they were added, since the
        // position in the request decides which account goes with which login.
        var accounts = Await(service.GameAccountsFromLoginCredentials(logins.ToHashSet())).SuccessValue;

        var (login, account) = Assert.Single(accounts);
        Assert.Equal(("b", 5), (login.Identifier, account.PlayerId.Value));
    }

    [Fact]
    public void LargeIdsOfImpersonatedPlayersStayExact()
    {
        // The id is 2^53 + 1 and stands without quotes. A parser that went through a double would
        // make it 9007199254740992, which is another player.
        Services.Answer = _ => Success(
            """{"account": {"app_id": 7, "id": 9007199254740993}, "token": {"token": "a", "expires_at": 7200}}""");

        var account = Await(service.Impersonate(new(5))).SuccessValue;

        Assert.Equal(9007199254740993, account.GameAccount!.PlayerId.Value);
        // The answer names no time of issue, which gives the epoch. The end, 7200 seconds, is two
        // hours after it.
        Assert.Equal(
            ("a", DateTime.UnixEpoch, DateTime.UnixEpoch.AddHours(2)),
            (account.Token!.Token, account.Token.IssuedAt, account.Token.ExpiresAt));
    }

    /// <summary>
    /// An account needs both a game account with an id other than zero and a token. The rows lack
    /// both, the token, and a usable id in turn; none may count as a success.
    /// </summary>
    [Theory]
    [InlineData("{}")]
    [InlineData("""{"game_account": {"player_id": "5"}}""")]
    [InlineData("""{"game_account": {"player_id": "0"}, "wux_token": {"token": "a"}}""")]
    public void HalfAnAccountIsNone(string data)
    {
        using var log = new CapturedLog();
        // RefreshToken needs a nonce before it sees the data under test. Without this distinction
        // it would fail at the first step, and the row would prove nothing about the account.
        Services.Answer = request => Success(request.Path.EndsWith("getNonce") ? """{"nonce":"theirs"}""" : data);

        Assert.False(Await(service.RefreshToken(Install, "old", null, null, null)).IsSuccessful);
        Assert.False(Await(service.Create(null, null, null, null, null, null, null)).IsSuccessful);
    }

    /// <summary>
    /// A flag that is null, or missing because the data is null, reads as false. Data that is a
    /// number instead of an object is a failure, which the expected null stands for.
    /// </summary>
    [Theory]
    [InlineData("""{"user_account_exists": true}""", true)]
    [InlineData("""{"user_account_exists": null}""", false)]
    [InlineData("null", false)]
    [InlineData("5", null)]
    public void AFlagIsReadOrMissing(string data, bool? expected)
    {
        Services.Answer = _ => Success(data);

        var result = Await(service.UserAccountExists(Facebook));

        Assert.Equal(expected, result.IsSuccessful ? result.SuccessValue : null);
    }

    /// <summary>
    /// The expected text is code, category, message and detail with a space between them, so empty
    /// parts leave spaces. A detail that is an object is kept as JSON with its large id exact. An
    /// empty category or no error at all counts as an unreadable answer, an unfamiliar category as
    /// Unknown.
    /// </summary>
    [Theory]
    [InlineData("""{"code": 401, "category": "wux.session.expired", "message": "a"}""", "401 SessionExpired a ")]
    [InlineData("""{"category": "pbr.auth.expired", "detail": {"id": 9007199254740993}}""",
        """0 SessionExpired  {"id":9007199254740993}""")]
    [InlineData("""{"category": "", "detail": "b", "more": [{}]}""", "0 RequestParseException  b")]
    [InlineData("""{"category": "wux.new"}""", "0 Unknown  ")]
    [InlineData("null", "0 RequestParseException The service names no error. ")]
    public void AnErrorOfTheServiceKeepsItsMeaning(string data, string expected)
    {
        // The 404 appears both as the HTTP status and in the body, yet it is not taken for the
        // error's code: without a code of its own the error has 0.
        Services.Answer = _ => new($$"""{"http_code": 404, "error_data": {{data}} }""", 404);

        var error = Await(service.GetNonce(42)).ErrorValue;

        Assert.Equal(expected, $"{error.Code} {error.Category} {error.Message} {error.Detail}");
    }

    /// <summary>
    /// The rows break at different depths: JSON that is malformed within the data, data of the
    /// wrong kind, a missing nonce, missing data, and an outer text that is a list or no JSON at
    /// all.
    /// </summary>
    [Theory]
    [InlineData("""{"http_code": 200, "data": {"nonce": "geheim" "x"}}""")]
    [InlineData("""{"http_code": 200, "data": {"nonce": "geheim\q"}}""")]
    [InlineData("""{"http_code": 200, "data": ["geheim"]}""")]
    [InlineData("""{"http_code": 200, "data": {}}""")]
    [InlineData("""{"http_code": 200}""")]
    [InlineData("""["geheim"]""")]
    [InlineData("geheim")]
    public void AnAnswerThatCantBeReadIsAnErrorWithoutItsText(string answer)
    {
        using var log = new CapturedLog();
        Services.Answer = _ => new(answer);

        var result = Await(service.GetNonce(42));

        Assert.Equal(IdentityServiceErrorCategory.RequestParseException, result.ErrorValue.Category);
        // Messages of parsers often quote the text they failed on, and that text may hold a
        // secret. So the result, the error written as JSON and the log are all searched for it.
        Assert.DoesNotContain("geheim", $"{result} {result.ErrorValue.ToJson()} {string.Concat(log.Lines)}");
    }

    /// <summary>
    /// In the first three rows no complete answer arrives, which is a lost connection and worth
    /// another try. With the status 503 a server did answer, so the category is a different one and
    /// not retryable.
    /// </summary>
    [Theory]
    [InlineData("drop", true)]
    [InlineData("cut", true)]
    [InlineData("silent", true)]
    [InlineData("status/503", false)]
    public void AServerThatCantBeHeardIsNoConnection(string path, bool isConnectionLost)
    {
        // The request goes out through the client itself because these paths belong to Server and
        // not to the service; the settings passed along lead it there.
        var request = ServiceClient.RequestString(path, Core.Net.WebMethod.Get, "", Build(settings =>
        {
            settings.NorvoServiceUrl = $"{Server.Address}/";
            // The silent path ends by running out of time, so its limit is short. The others get
            // five seconds, so that a slow machine doesn't turn their outcome into a timeout.
            settings.ServiceTimeoutTimeSpan = TimeSpan.FromMilliseconds(path == "silent" ? 20 : 5000);
        }));

        // Hands the request straight to the parser that turns a response into an identity result,
        // with the nonce parser standing for any other.
        var error = Await(IdentityServiceUtils.ParseIdentityServiceResponse(request, GetNonceResult.Parse)).ErrorValue;

        Assert.Equal(isConnectionLost, error.Category == IdentityServiceErrorCategory.NoConnection);
        Assert.Equal(isConnectionLost, IdentityServiceUtils.IsRetryable(error.Category));
    }

    [Fact]
    public void AServerThatIsGoneIsNoConnection()
    {
        using var log = new CapturedLog();
        // Stops the server before the first request, so no connection comes about at all. This
        // must end in the same category as a connection that breaks off midway.
        Services.Dispose();

        Assert.Equal(
            IdentityServiceErrorCategory.NoConnection, Await(service.GetNonce(42)).ErrorValue.Category);
    }

    [Fact]
    public void ARefusalBeforeTheServiceKeepsItsMeaning()
    {
        // This refusal comes from Refusal and not from Failure below. Its category still has to be
        // understood and its message passed on.
        Services.Answer = _ => ServerAnswer.Refusal("pbr.upstream.unavailable", "later");

        var error = Await(service.GetNonce(42)).ErrorValue;

        Assert.Equal((IdentityServiceErrorCategory.ServiceUnavailable, "later"), (error.Category, error.Message));
    }

    /// <summary>
    /// The data is put in as bare JSON, so a string needs its own quotes, and the word null becomes
    /// a JSON null.
    /// </summary>
    private static ServerAnswer Success(string data) =>
        new($$"""{"success":true,"http_code":200,"status_code":0,"data":{{data}} }""");

    /// <summary>
    /// Writes the status into the body and also sends it as the HTTP status, so the two agree.
    /// </summary>
    private static ServerAnswer Failure(int status, string category) => new(
        $$"""{"http_code":{{status}},"error_data":{"category":"{{category}}"} }""", status);

    /// <summary>What the server makes of the secret, its own nonce and that of the request.</summary>
    private static string ProofIn(string body)
    {
        // The empty default serves bodies without a nonce, since the table test asks for a proof
        // of every body. The body itself has to be a JSON object, or the cast fails.
        var nonce = ((Dictionary<string, object?>)Json.Deserialize(body)!).GetString("client_nonce", "");
        // The hash covers secret, server nonce and client nonce in this order, joined by colons.
        // With the client nonce "n" it is the SHA-256 of the UTF-8 bytes of "geheim:theirs:n",
        // written in Base64. "theirs" is the nonce that the constructor's answer hands out, so the
        // two must stay alike.
        var hash = Convert.ToBase64String(SHA256.HashData(Encoding.UTF8.GetBytes($"geheim:theirs:{nonce}")));
        // Returns both keys in the order in which the service writes them, without braces, to take
        // the place of PROOF within an expected body.
        return $"\"client_nonce\":\"{nonce}\",\"secret_hash\":\"{hash}\"";
    }
}
