/*
 * Tests the prompts for an email address and a code, and what happens when the game answers no
 * question. The first two tests build a prompt flow around a scripted submit delegate, so that
 * wrong entries can be followed by a right one. The others go through the fixture's Context and
 * Flow, whose callbacks put nothing before a player, and expect a cancellation or no value.
 */
using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication.Tests;

public class PromptTests : AuthenticationTest
{
    /// <summary>
    /// Kept in one place so that a test can compare the error it gets back with the one that was
    /// handed in.
    /// </summary>
    private static readonly Result<LoginCredentials, IdentityErrorInfo> Refused =
        new IdentityErrorInfo(IdentityError.AuthenticationCodeInvalid, default).ToResult<LoginCredentials>();

    [Fact]
    public void AnAddressCanBeTriedUntilOneIsAccepted()
    {
        // Two answers for five attempts. The malformed texts must not use one up, or the third
        // attempt would not see ServiceError. Nothing is left for the fifth, which has to come
        // back as Unknown instead of throwing.
        var answers = new Queue<Result<AccountDetails, IdentityErrorInfo>>(
        [
            new IdentityErrorInfo(IdentityError.ServiceError, default).ToResult<AccountDetails>(),
            Result<AccountDetails, IdentityErrorInfo>.Success(new()),
        ]);
        var flow = new NorvoAccountLoginFlow(
            AuthenticationMethod.NorvoEmailUnverified, Tracking, AuthContext.ChangeEmail,
            _ => Task.FromResult(answers.Dequeue()));

        foreach (var (text, expected) in new (string, IdentityError?)[]
        {
            ("", IdentityError.EmailAddressInvalid),
            ("Anna <anna@example.org>", IdentityError.EmailAddressInvalid),
            ("anna@example.org", IdentityError.ServiceError),
            ("anna@example.org", null),
            ("anna@example.org", IdentityError.Unknown),
        })
            Assert.Equal(expected, flow.SubmitIdentifier(text).Result.ErrorInfo?.Error.IdentityError);

        // The accepted address has already completed the flow, so a later Cancel must not turn the
        // success into a cancellation.
        flow.Cancel();
        Assert.True(flow.CompletionTask.Result.IsSuccessful);
        Assert.All(Track.Reports, each => Assert.Contains("wux_update email_edit,update", each));
    }

    [Fact]
    public void ACodeCanBeTriedUntilOneIsAccepted()
    {
        var accepted = new LoginCredentials(AuthenticationMethod.EmailToken, "a@b", "proof");
        // Accepts "123" and refuses any other code with the shared error.
        SubmitFunc<LoginCredentials> submit = entered => Task.FromResult(
            entered.LoginCredentials!.Secret == "123"
                ? Result<LoginCredentials, IdentityErrorInfo>.Success(accepted)
                : Refused);
        var flow = new EmailVerificationAuthCodeFlow(
            Tracking, "a@b", AuthContext.Recover, submit, () => Task.FromResult(Result<IdentityErrorInfo>.Success()));

        // An empty code is turned down before it is submitted, which is why the reports below hold
        // two submits for three calls of SubmitCode.
        Assert.Equal(IdentityError.Preconditions, flow.SubmitCode("").Result.ErrorInfo!.Error.IdentityError);
        Assert.Equal(Refused.ErrorInfo, flow.SubmitCode("1").Result.ErrorInfo);
        Assert.True(flow.ResendCode().Result.IsSuccessful);
        // Neither a refusal nor a resend may complete the flow, or the right code would come too
        // late.
        Assert.False(flow.CompletionTask.IsCompleted);
        Assert.True(flow.SubmitCode("123").Result.IsSuccessful);

        // The result is what the submit delegate returned, with "proof" as its secret, and not the
        // code that was typed.
        Assert.Equal(accepted, flow.CompletionTask.Result.SuccessValue);
        Assert.Equal(
            ["view", "submit", "fail", "resend", "submit", "success"],
            Track.Reports.Select(each => each.Split(',')[2]));
    }

    [Fact]
    public void AQuestionThatNobodyAsksThePlayerIsCanceled()
    {
        var context = Context;

        // The delegates are null, so the prompt has to end without calling them.
        Assert.Null(Await(context.OnPromptAuthCode("a@b", AuthContext.Verify, null!, null!)).SuccessValue);
        Assert.Equal(
            IdentityError.Canceled,
            Await(context.OnPromptEmailAttribution(null, null!)).ErrorInfo!.Error.IdentityError);
        Assert.Equal(IdentityError.Canceled, Await(Flow.InitiateEmailUpdate()).ErrorInfo!.Error.IdentityError);
    }

    [Fact]
    public void WhoDoesNotConfirmGetsNoAccount()
    {
        var answer = Await(Context.CommandLauncher.PromptConfirmAccountCreation(
            new(AuthenticationMethod.NorvoEmailUnverified, "a@b"), accountExists: false));

        // The missing confirmation arrives as an error, so a caller cannot mistake it for consent.
        Assert.Equal(IdentityError.Canceled, answer.ErrorInfo!.Error.IdentityError);
        Assert.Equal("2 wux_auth email,create_confirm,cancel,optin_requested,7", Track.Reports[^1]);
    }
}
