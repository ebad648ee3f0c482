/*
 * Refreshes the remembered login through the authentication flow; AccountLine.Write turns the
 * outcome into the command's result.
 */
using Norvo.Authentication;

namespace Tools.Services;

public static class RenewCommand
{
    public static readonly ToolCommand Command = new(
        "renew", "", "a new session for the player who was here last", words => GameHost.Run(
            words, new ConsoleCallbacks(),
            async (services, _) => AccountLine.Write(await services.Get<AuthenticationFlowBase>().RefreshLogin())));
}
