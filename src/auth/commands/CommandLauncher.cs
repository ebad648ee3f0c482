namespace Norvo.Authentication.Command;

/// <summary>Starts every operation on the player's account.</summary>
public sealed partial class CommandLauncher(AuthenticationFlowContext context);
