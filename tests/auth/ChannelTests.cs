/*
 * Checks signing in through channels such as Steam or Line. A TestChannel pairs a method with a
 * delegate that returns credentials or throws, and Start hands the channels to the flow. The tests
 * then compare the error, the paths asked for and the tracking reports.
 */
using Norvo.Mvt.Services.Identity;
using Norvo.Mvt.Services.Tests;

namespace Norvo.Authentication.Tests;

public class ChannelTests : AuthenticationTest
{
    private static readonly LoginCredentials Known = new(AuthenticationMethod.Line, "5", "geheim");

    /// <summary>An account that goes between two questions is made anew.</summary>
    [Theory]
    [InlineData(true, "account/recover", "account/create")]
    [InlineData(false, "account/create")]
    public void OnANewDeviceTheFirstChannelThatKnowsThePlayerSignsHimIn(bool hasAccount, params string[] expected)
    {
        // The first channel throws, so the flow has to go on to the second. Its message is the
        // word that must not turn up in the reports.
        Start(
            new TestChannel(AuthenticationMethod.Steam, () => throw new InvalidOperationException("geheim")),
            new TestChannel(AuthenticationMethod.Line, () => Known));
        // Only the question whether an account exists is answered here. With hasAccount true, the
        // recovery goes to AnswerAsUsual, which knows no install yet and replies 404, and so a
        // creation must follow.
        Services.Answer = request => request.Path.EndsWith("/exists")
            ? Data($$"""{"game_account_exists":{{(hasAccount ? "true" : "false")}}}""")
            : AnswerAsUsual(request);

        Login();

        Assert.Equal(["account/game_account/exists", .. expected], Asked);
        Assert.Contains("4 wux_auth line,connect_frictionless,success,,5", Track.Reports);
        Assert.DoesNotContain(Track.Reports, each => each.Contains("geheim"));
    }

    [Theory]
    [InlineData(typeof(OperationCanceledException), IdentityError.Canceled, "2 wux_auth line,connect,cancel,,4")]
    [InlineData(typeof(IOException), IdentityError.ChannelLoginFailed, "2 wux_auth line,connect,fail,Unknown,5")]
    public void AChannelThatThrowsIsAFailure(Type exception, IdentityError expected, string report)
    {
        // An attribute can hold a type but no exception object, so the exception is created when
        // the channel is asked.
        Start(new TestChannel(
            AuthenticationMethod.Line, () => throw (Exception)Activator.CreateInstance(exception)!));

        Assert.Equal(
            expected, Await(Flow.LoginWith(AuthenticationMethod.Line, true)).ErrorInfo!.Error.IdentityError);
        // A cancellation is reported as cancel and another exception as fail, with Unknown as the
        // reason.
        Assert.Equal(report, Track.Reports[^1]);
    }

    [Theory]
    [InlineData(AuthenticationMethod.Facebook, IdentityError.ChannelNotConfigured)]
    [InlineData(AuthenticationMethod.NorvoSso, IdentityError.LoginNotAvailable)]
    [InlineData(AuthenticationMethod.EmailToken, IdentityError.Canceled)]
    public void AWayToSignInThatIsNotThereEndsAtOnce(AuthenticationMethod method, IdentityError expected)
    {
        Assert.Equal(expected, Await(Flow.LoginWith(method, true)).ErrorInfo!.Error.IdentityError);
        // The fixture was started without channels, and these methods must end before the server
        // is asked anything.
        Assert.Empty(Services.Requests);
    }
}
