/*
 * Follows a guest's account through its creation, restarts, refusals, sign-out and recovery. The
 * tests sign in, often call Start to play a restart on the same device, and change Services.Answer
 * to make the server refuse or talk nonsense. Player ids tell the outcome: 101 means the first
 * account was kept, 102 that a second one was made. Where an account must be gone or still there,
 * Accounts is looked at too.
 */
using Norvo.Core.Tests;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.Identity;
using Norvo.Mvt.Services.Tests;

namespace Norvo.Authentication.Tests;

public class SignInTests : AuthenticationTest
{
    [Fact]
    public void TheFirstStartMakesAGuestAndTheNextOnesBringHimBack()
    {
        var guest = Login();

        Assert.Equal(new Pid(101), guest.SuccessValue.GameAccount!.PlayerId);
        Assert.Equal(["account/create"], Asked);
        Assert.Equal(["nobody -> 101", "GameAccountLoggedIn"], Callbacks.Take());

        // The new flow has nothing in memory and must find the guest in the stores.
        Start();
        var again = Login();

        Assert.Equal(new Pid(101), again.SuccessValue.GameAccount!.PlayerId);
        // The list covers both starts: one creation in all, then a nonce and a refresh with the
        // stored credentials.
        Assert.Equal(["account/create", "token/getNonce", "token/refresh/v3"], Asked);
        // Requests made from now on must carry the token of the latest login.
        Assert.Equal(again.SuccessValue.WuxToken!.Token, ServiceClient.Session!.Token);
        Assert.Equal(
            [
                "1 wux_auth game_account,create,submit,,10", "2 wux_auth game_account,create,success,,11",
                "1 wux_auth game_account,refresh,submit,,1", "2 wux_auth game_account,refresh,success,,2",
            ],
            Track.Reports);
    }

    /// <summary>Whatever a server may say but that there is no such account: the player keeps his.</summary>
    [Theory]
    [InlineData("", 200, IdentityError.ServerResponseInvalid)]
    [InlineData("<html>", 404, IdentityError.ServerResponseInvalid)]
    [InlineData("[]", 200, IdentityError.ServerResponseInvalid)]
    [InlineData("""{"success":true,"data":null}""", 200, IdentityError.ServerResponseInvalid)]
    [InlineData("""{"success":true,"data":{}}""", 200, IdentityError.ServerResponseInvalid)]
    [InlineData("""{"success":true,"data":{"wux_token":{"token":"t"}}}""", 200, IdentityError.ServerResponseInvalid)]
    [InlineData("""{"success":false}""", 500, IdentityError.ServerResponseInvalid)]
    [InlineData("wux.server.internalError", 500, IdentityError.ServerInternal)]
    [InlineData("wux.token.invalid", 403, IdentityError.AuthenticationTokenInvalid)]
    [InlineData("wux.request.denied", 409, IdentityError.RequestDenied)]
    [InlineData("wux.auth.securityChallenge", 403, IdentityError.LoginNotAvailable)]
    public void AServerThatTalksNonsenseCostsNoAccount(string answer, int status, IdentityError expected)
    {
        Login();
        Start();
        // Only the refresh goes wrong; the nonce before it is still answered. A text that starts
        // with "wux." becomes the category of a well-formed error, and any other is sent as the
        // raw body.
        Services.Answer = request => !request.Path.EndsWith("/refresh/v3") ? AnswerAsUsual(request)
            : answer.StartsWith("wux.") ? Error(answer, status)
            : new(answer, status);

        var refused = Login();

        Assert.Equal(expected, refused.ErrorInfo!.Error.IdentityError);
        Services.Answer = AnswerAsUsual;
        // A restart reads the stores anew, so getting 101 shows that the refusal did not delete
        // the account there.
        Start();
        Assert.Equal(new Pid(101), Login().SuccessValue.GameAccount!.PlayerId);
    }

    [Fact]
    public void WithoutAServerThePlayerKeepsHisAccountToo()
    {
        Login();
        Start();
        // The server goes away after the first login, so there is an account to lose when the
        // connection fails.
        Services.Dispose();

        var refused = Login().ErrorInfo!.Error;

        // Being retryable tells the caller that the same login may work later.
        Assert.Equal((IdentityError.ConnectionFailed, true), (refused.IdentityError, refused.IsRetryable));
        Assert.Single(Accounts.GetAccounts());
    }

    [Theory]
    [InlineData("wux.account.accountNotFound", IdentityError.AccountNotFound)]
    [InlineData("wux.auth.invalidAccountCredentials", IdentityError.InstallCredentialsInvalid)]
    public void AnAccountThatIsGoneIsForgottenOnceAndThenThereIsANewOne(string category, IdentityError expected)
    {
        Login();
        Start();
        // The refresh stays refused for the whole test, so the second login can succeed only by
        // creating an account.
        Services.Answer = request =>
            request.Path.EndsWith("/refresh/v3") ? Error(category, 404) : AnswerAsUsual(request);

        // The first login reports the loss and forgets the account. Only the next one makes a new
        // guest, so the player is not moved to another account unawares.
        Assert.Equal(expected, Login().ErrorInfo!.Error.IdentityError);
        Assert.Empty(Accounts.GetAccounts());
        Assert.Equal(new Pid(102), Login().SuccessValue.GameAccount!.PlayerId);
    }

    [Theory]
    [InlineData("{}")]
    [InlineData("""{"install_credentials":{"id":"1","secret":""},"game_account":{"player_id":"5"}}""")]
    public void ANewAccountWithoutALoginIsNone(string data)
    {
        // The first answer is empty; the second has an empty secret and no token. Neither could be
        // used to sign in again, so nothing may be stored.
        Services.Answer = _ => Data(data);

        Assert.Equal(IdentityError.ServerResponseInvalid, Login().ErrorInfo!.Error.IdentityError);
        Assert.Null(Flow.Account);
        Assert.Empty(Accounts.GetAccounts());
    }

    [Fact]
    public void AfterASignOutThereIsANewGuest()
    {
        Login();
        Callbacks.Take();

        Assert.True(Await(Flow.Logout(allDevices: true)).IsSuccessful);

        // Signing out on all devices has to reach the server as well as the local stores.
        Assert.Equal("account/invalidate/v2", Asked.Last());
        Assert.Equal(["101 -> nobody", "GameAccountLoggedOut"], Callbacks.Take());
        Assert.False(ServiceClient.HasUserAuth);
        // After a restart the stores are read again, so 102 shows that the sign-out was written
        // down.
        Start();
        Assert.Equal(new Pid(102), Login().SuccessValue.GameAccount!.PlayerId);
    }

    [Fact]
    public void ASignOutIsNotUndoneByWhatWasBegunBefore()
    {
        Login();
        // Neither this task nor the next is awaited yet, so both can still be open when the
        // sign-out comes.
        var renewal = Flow.RefreshLogin();
        // The credentials are read now, because Account is null after the sign-out.
        var details = Flow.FetchAccountDetails(Flow.Account!.InstallCredentials!);

        Await(Flow.Logout(allDevices: false));

        Assert.Equal(IdentityError.Canceled, Await(renewal).ErrorInfo!.Error.IdentityError);
        Assert.False(Await(details).IsSuccessful);
        // Awaiting both tasks first gives a late answer its chance to bring the account back,
        // which must not happen.
        Assert.Null(Flow.Account);
        Assert.Empty(Accounts.GetAccounts());
    }

    [Fact]
    public void AGuestIsRecoveredByHisSecretAlone()
    {
        var install = Login().SuccessValue.InstallCredentials!;
        Start();

        // There is no login after the restart, so the credentials passed in are what identifies
        // the guest.
        var recovered = Await(Flow.RecoverAnonymousAccount(install));

        Assert.Equal("account/recover_with_credentials/v2", Asked.Last());
        Assert.Equal(new Pid(101), recovered.SuccessValue.GameAccount!.PlayerId);
        // The server sends credentials with a new account only, so the flow has to add the ones it
        // was given to the recovered account.
        Assert.Equal(install, Flow.Account!.InstallCredentials);
    }

    [Fact]
    public void ARefusalIsReportedByItsNameAndShowsNoSecret()
    {
        Services.Answer = _ => Error("wux.server.internalError", 500);

        // The secret goes in with the credentials, so the printed result could give it away.
        var refused = Await(Flow.LoginWith(new LoginCredentials(AuthenticationMethod.Facebook, "5", "geheim"), true));

        Assert.Contains("ServerInternal", $"{refused}");
        Assert.DoesNotContain("geheim", $"{refused}");
    }
}
