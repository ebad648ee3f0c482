/*
 * Signs in through GameServices.SignIn, as CallCommand does before its requests, and returns what
 * AccountLine.Write makes of the outcome.
 */
using Tqv.Game.Managers;

namespace Tools.Services;

public static class SignInCommand
{
    public static readonly ToolCommand Command = new(
        "sign-in", "", "brings back the player who was here last, or makes a new guest",
        words => GameHost.Run(
            words, new ConsoleCallbacks(),
            async (services, _) => AccountLine.Write(await GameServices.SignIn(services))));
}
