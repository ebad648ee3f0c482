using Engine;
using Norvo.Authentication;
using Norvo.Core.Net;
using Tools.Services;
using Tqv.Game.Managers;

namespace Tools.Puzzles;

/// <summary>Runs a command in the game as <c>./play</c> starts it, with its player signed in. Without a connection he
/// plays on as the one who was here last.</summary>
public static class LocalGame
{
    /// <param name="work">Gets the words that are left, and answers the exit code.</param>
    public static int Run(string[] words, Func<PuzzleGame, string[], Task<int>> work) =>
        GameHost.Run(words, new ConsoleCallbacks(), async (services, left) =>
        {
            var signIn = await GameServices.SignIn(services);
            var account = signIn.IsSuccessful
                ? signIn.SuccessValue
                : services.Get<AccountStoreBase>().GetLastUsedAccount();
            if (account is null)
                return AccountLine.Write(signIn);
            using var game = new PuzzleGame(
                services.Get<WebClientBase>(), Reachability.BackEnd!, Application.Main.Folder);
            game.SignIn((int)account.GameAccount!.PlayerId.Value, account.WuxToken!.Token!);
            return await work(game, left);
        });
}
