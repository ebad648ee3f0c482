/*
 * Tests the records in which accounts, logins and tokens are stored and exchanged as JSON. Parse
 * reads a text and ToJson writes it back; the tests hold the pair to the exact text, since the
 * constant Account is what players' devices already contain. Others cover unknown or broken parts,
 * equality between records, and the mapping from a login method to a network. ToString is kept
 * apart from ToJson: it must not show secrets.
 */
using Norvo.Core.JsonUtil;
using Norvo.Core.Tests;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.Identity;

namespace Norvo.Mvt.Services.Tests.Identity;

public class IdentityRecordTests
{
    /// <summary>As it lies on the devices of players.</summary>
    private const string Account = """
        {"install_credentials":{"id":"42","secret":"geheim","app_id":7},
        "game_account":{"app_id":7,"player_id":"9007199254740993","active":true,"created":false,"type":"SINGLE",
        "logins":[{"sn_id":1,"juid":"5"},{"sn_id":47,"juid":"6"}]},
        "wux_token":{"token":"geheim","issued_at":"7200","expires_at":"9000",
        "auth_context":["INSTALL_CREDENTIALS","FB"]},
        "user_account":{"id":"8","created":true,"name":null,
        "email":{"id":"a@b","verified":true,"marketing_opt_in":false},
        "facebook":{"verified":true,"name":"Ann"},
        "siwa":{"juid":"9","verified":false,"access_token":"geheim","refresh_token":"geheim"},
        "password":{"verified":true,"connected":false,"matched_password":"RNX_DEVICE"},
        "google":{"juid":"10","verified":true}},
        "sso_token":{"token":"geheim","issued_at":"7200","auth_context":[]}}
        """;

    [Fact]
    public void StoredRecordsAreReadAndWrittenToTheLetter()
    {
        // The player id in Account is 2^53 + 1, which a double can't hold: read as one it would
        // come back as 9007199254740992. The same number stands without quotes in the
        // MerrowAccount below, so both ways of writing an id are covered.
        Check(AccountCreated.Parse, Account);
        // The secret within "extra" has to be written back by ToJson, yet hidden by ToString,
        // although it lies one level deeper.
        Check(LoginCredentials.Parse, """{"type":"GPG","id":"1","secret":"geheim","extra":{"token":"geheim","a":1}}""");
        Check(SecurityLoginCredentials.Parse, """{"type":"EMAIL_TOKEN","secret":"geheim"}""");
        Check(MerrowAccount.Parse, """{"token":"geheim","userId":"1","juid":9007199254740993,"password":"geheim"}""");
        Check(CaptchaV3TokenData.Parse, """{"token":"geheim","platform":"a","action":null}""");
        Check(InitEmailAuthResult.Parse, """{"verification_required":true,"method":"link"}""");

        static void Check<T>(Func<string?, T?> parse, string text)
            where T : JsonRecord<T>, new()
        {
            // ToJson writes no line breaks, so those that make Account readable are taken out
            // before comparing.
            text = text.Replace("\n", "");
            var record = parse(text)!;
            Assert.Equal(text, record.ToJson().ToString());
            // Two separate readings must be equal by content, lists included, and share a hash
            // code; comparing by reference would fail here.
            Assert.Equal(record, parse(text));
            Assert.Equal(record.GetHashCode(), parse(text)!.GetHashCode());
            Assert.DoesNotContain("geheim", $"{record}");
            Assert.StartsWith(typeof(T).Name, $"{record}");
        }
    }

    [Fact]
    public void WhatIsNewOrMissingDoesNoHarm()
    {
        using var log = new CapturedLog();

        // A null number becomes 0. Of the logins, one lacks its id, one is null and one lacks its
        // network, so none is kept, but the account itself is still read.
        var account = GameAccount.Parse("""
            {"new": {"player_id": [1]}, "player_id": "5", "app_id": null, "logins": [{"sn_id": 1}, null, {"juid": "5"}]}
            """)!;
        var token = WuxToken.Parse("""{"auth_context": ["FB", "ANON", "new", null], "issued_at": "soon"}""")!;

        Assert.Equal((5, 0, 0), (account.PlayerId.Value, account.AppId, account.Logins!.Count));
        // The known "FB" is kept, while the other entries are left out and the list is still
        // usable.
        Assert.Equal([AuthenticationMethod.Facebook], token.AuthenticationContexts);
        Assert.Equal(3, log.Lines.Count);
        // "null" and an empty text mean that there is no record; a text that holds something other
        // than an object is an error.
        Assert.Null(GameAccount.Parse("null"));
        Assert.Null(GameAccount.Parse(""));
        Assert.Throws<ParseException>(() => GameAccount.Parse("5"));
    }

    [Fact]
    public void TokensAreEqualWithinTheSecondInWhichTheyAreStored()
    {
        // Times are stored in whole seconds: 5.9 is written as 5, and the token read back must
        // still equal the one in memory. At 7 seconds it is a different token.
        var token = new WuxToken("a", DateTime.UnixEpoch.AddSeconds(5.9), DateTime.UnixEpoch, []);

        Assert.Equal(token, WuxToken.Parse($"{token.ToJson()}"));
        Assert.NotEqual(token, token with { IssuedAt = DateTime.UnixEpoch.AddSeconds(7) });
        Assert.NotEqual(token, token with { AuthenticationContexts = [AuthenticationMethod.Facebook] });
        // The app id, 7 against 8, plays no part in whether two credentials are equal.
        Assert.Equal(new InstallCredentials(1, "a", 7), new InstallCredentials(1, "a", 8));
    }

    [Fact]
    public void AChallengeIsReadOutOfTheObjectAroundIt()
    {
        var challenge = SecurityChallengeInfo.ParseUnwrapping(new(
            """{"a": 1, "security_challenge_options": {"facebook": {"id": "5"}}}"""));

        // The empty "extra" is written even though the text read had none, so this record doesn't
        // return its input to the letter.
        Assert.Equal("""{"facebook":{"id":"5","extra":{}}}""", $"{challenge!.ToJson()}");
        Assert.Null(SecurityChallengeInfo.ParseUnwrapping(new("""{"a": 1}""")));
    }

    /// <summary>
    /// SNUID gives the same 40 as EmailToken, but with a line in the log; the count tells the
    /// fallback from a real match.
    /// </summary>
    [Theory]
    [InlineData(AuthenticationMethod.EmailToken, 40, 0)]
    [InlineData(AuthenticationMethod.GooglePlayGames, 39, 0)]
    [InlineData(AuthenticationMethod.SNUID, 40, 1)]
    public void ALoginBelongsToANetwork(AuthenticationMethod method, int network, int complaints)
    {
        using var log = new CapturedLog();
        Assert.Equal(network, (int)IdentityServiceUtils.ToSnid(method));
        Assert.Equal(complaints, log.Lines.Count);
    }
}
