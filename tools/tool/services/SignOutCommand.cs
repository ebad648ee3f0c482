/*
 * Refreshes the remembered login, then logs that player out, on all devices if the flag is
 * present.
 */
using Norvo.Authentication;

namespace Tools.Services;

public static class SignOutCommand
{
    public static readonly ToolCommand Command = new(
        "sign-out", "[--all-devices]", "forgets the account here; its other sessions end too if that is asked for",
        words => GameHost.Run(words, new ConsoleCallbacks(), async (services, left) =>
        {
            var authentication = services.Get<AuthenticationFlowBase>();
            // The login comes first because its result supplies the player's number for the
            // closing message; if it fails, no logout is tried and its error is reported.
            var player = await authentication.RefreshLogin();
            if (!player.IsSuccessful)
                return AccountLine.Write(player);
            var result = await authentication.Logout(left.Contains("--all-devices"));
            Console.WriteLine(result.IsSuccessful
                ? $"Player {player.SuccessValue.GameAccount!.PlayerId} is signed out."
                : $"The sign-out has failed: {result.ErrorInfo.Error.IdentityError}");
            return result.IsSuccessful ? 0 : 1;
        }));
}
