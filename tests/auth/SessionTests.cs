/*
 * Covers what the game hears when a session ends or nears its end, and which mail consent is sent
 * on. The tests mostly sign in, clear the callbacks with Take, cause the event and compare the
 * next Take. The sign-out tests use commands from Context, which work on the same stores and
 * client as Flow. The expiry tests build their own watcher and move the clock or the lifecycle.
 */
using Norvo.Core.Net;
using Norvo.Core.Tests;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;
using Norvo.Mvt.Services.Messaging;
using Norvo.Mvt.Services.Tests;

namespace Norvo.Authentication.Tests;

public class SessionTests : AuthenticationTest
{
    /// <summary>
    /// The exception category ends the session when its message names the missing account, here
    /// with its prefix in capitals. With another message the game hears nothing.
    /// </summary>
    [Theory]
    [InlineData("pbr.auth.expired", "", "expired")]
    [InlineData("pbr.auth.invalidated", "", "invalid")]
    [InlineData("pbr.auth.exception", "WUX.account.accountNotFound", "invalid")]
    [InlineData("pbr.auth.exception", "else", null)]
    [InlineData("pbr.auth.appnotfound", "", null)]
    public void TheGameHearsOnceOfASessionThatTheServersEnded(string category, string message, string? expected)
    {
        Login();
        Callbacks.Take();
        Services.Answer = _ => ServerAnswer.Refusal(category, message);

        // Three refusals of one session must lead to one notice.
        Task.WaitAll(Ask(), Ask(), Ask());

        Assert.Equal(expected is null ? [] : [expected], Callbacks.Take());
    }

    /// <summary>Or no later session could ever be renewed.</summary>
    [Fact]
    public void AGameThatFailsToRenewItsSessionIsAskedAgain()
    {
        Login();
        Callbacks.Take();
        Callbacks.SeeToEnd = () => throw new InvalidOperationException("The game has failed.");
        using var log = new CapturedLog();
        // The second round is the point: if the first failure left the notice marked as still
        // being dealt with, the second expiry would go unheard.
        for (var time = 0; time < 2; time++)
        {
            Services.Answer = _ => ServerAnswer.Refusal("pbr.auth.expired");
            Await(Ask());
            Assert.Equal(["expired"], Callbacks.Take());
            Services.Answer = AnswerAsUsual;
            // The renewal brings a new session, so the next refusal counts as a new end.
            Assert.True(Await(Flow.RefreshLogin()).IsSuccessful);
            Callbacks.Take();
        }
        Assert.Equal(2, log.Lines.Count(each => each.Contains("The game has failed.")));
    }

    [Fact]
    public void AfterASilentSignOutTheGameHearsOfOneStep()
    {
        // Context builds a new object at each reading, so the launcher is kept for all the steps.
        var commands = Context.CommandLauncher;
        Await(commands.CreateNewAccount(null, null, null));
        Callbacks.Take();

        Assert.True(Await(commands.Logout(silent: true, allDevices: false)).IsSuccessful);
        Assert.Empty(Callbacks.Take());
        Await(commands.CreateNewAccount(null, null, null));
        // The game never heard that 101 had left, so the next account must appear as one switch
        // and not as a step from nobody.
        Assert.Equal(["101 -> 102", "GameAccountSwitched"], Callbacks.Take());
    }

    [Fact]
    public void ASilentSignOutThatFailsDoesNotSilenceTheGame()
    {
        Start(new TestChannel(AuthenticationMethod.Line, () => new()));
        var commands = Context.CommandLauncher;
        Await(commands.CreateNewAccount(null, null, null));
        Callbacks.Take();

        // A tracker that throws makes the sign-out fail halfway.
        Track.IsBroken = true;
        Assert.Equal(
            IdentityError.Unknown, Await(commands.Logout(silent: true, false)).ErrorInfo!.Error.IdentityError);

        Track.IsBroken = false;
        Await(commands.Logout(silent: false, false));
        // If the failed attempt had left the silence on, this ordinary sign-out would go unheard.
        Assert.NotEmpty(Callbacks.Take());
    }

    /// <summary>The game is told a quarter of an hour before the end.</summary>
    [Theory]
    [InlineData(10, 0, true)]
    [InlineData(30, 0, false)]
    [InlineData(30, 20, true)]
    [InlineData(60 * 48, 60 * 47, false)]
    public void TheGameIsToldOfTheEndInTime(int lifetime, int minutesAsleep, bool isTold)
    {
        using var watcher = new WuxTokenExpirationWatcher(Settings, Lifecycle);
        // Issue and expiry both count from the default DateTime, so lifetime is the token's length
        // in minutes.
        watcher.OnNewTokenReceived(new("t", default, default(DateTime).AddMinutes(lifetime), []));

        Lifecycle.Pause(true);
        // The clock moves while the program is paused, so the time left has to be worked out on
        // waking. Of 30 minutes 10 are left after 20, which is under 15, so the game is told; of
        // 48 hours one hour is left after 47, so it is not.
        Clock.Advance(TimeSpan.FromMinutes(minutesAsleep));
        Lifecycle.Pause(false);

        Assert.Equal(isTold ? ["pending"] : [], Callbacks.Take());
    }

    [Fact]
    public void TheGameIsToldOfTheEndWhileItRuns()
    {
        using var watcher = new WuxTokenExpirationWatcher(Settings, Lifecycle);
        // Five milliseconds above the quarter of an hour: too early for a notice now, but due
        // almost at once.
        watcher.OnNewTokenReceived(new("t", default, default(DateTime).AddMinutes(15).AddMilliseconds(5), []));
        Assert.Empty(Callbacks.Take());

        TickUntil(() => Callbacks.Take() is ["pending"]);
    }

    [Theory]
    [InlineData(OptInChoice.Yes, "True EmailAttribution Marketing 0")]
    [InlineData(OptInChoice.No, null)]
    [InlineData(OptInChoice.NoChoice, null)]
    public void OnlyAYesToMarketingMailIsSentAndAsAYes(OptInChoice choice, string? sent)
    {
        _ = Context.SetEmailOptIn(choice, OptOutStatusInputType.EmailAttribution);

        // No and NoChoice both send nothing, so a refusal is not passed on as a choice.
        Assert.Equal(sent is null ? [] : [sent], Messaging.Choices);
    }

    /// <summary>
    /// Await finishes the request before the task is made, so several Asks run one after another.
    /// </summary>
    private Task<bool> Ask() => Task.FromResult(Await(ServiceClient.RequestString("x", WebMethod.Get)).IsSuccessful);
}
