namespace Norvo.Mvt.Services.Identity;

/// <summary>What the player entered when asked to sign in.</summary>
public sealed class AuthenticationFlowSubmitParameters(LoginCredentials? loginCredentials, OptInChoice optInChoice)
{
    public LoginCredentials? LoginCredentials { get; } = loginCredentials;

    public OptInChoice OptInChoice { get; } = optInChoice;
}
