/*
 * Manages accounts by opening the back end on its data folder, with no request and no sign-in. Run
 * locates the folder, matches the remaining words against the four actions and calls the account
 * store directly. Parse reads the player's number, Describe lays out a row of the list, and Tell
 * reports whether an action changed anything.
 */
using System.Globalization;
using Engine;
using LocalBackend;
using LocalBackend.Identity;
using Norvo.Core.Util;

namespace Tools.Services;

/// <summary>Works on the accounts in the back end's own file, so also while the game runs.</summary>
public static class ServerCommand
{
    public static readonly ToolCommand Command = new(
        "server", "accounts|forget|end-session|state [PLAYER] [suspend|pending_delete|delete|none]",
        "the other side of the wire: lists accounts, deletes one, ends its sessions or blocks it", Run);

    private static int Run(string[] words)
    {
        // The option has to leave the words first, because the patterns below match only an exact
        // number of them.
        var folder = DataFolder.Locate(ToolOptions.Take(ref words, "--data"));
        // Disposed when Run returns, so all work on the accounts must finish inside this method.
        using var backend = new Backend(new(folder, Content.Folder) { Clock = TimeUtil.Clock });
        var accounts = backend.Accounts;
        switch (words)
        {
            case ["accounts"]:
                Console.WriteLine("player  install  created (UTC)     last seen (UTC)   sessions");
                foreach (var account in accounts.List())
                    Console.WriteLine(Describe(account));
                return 0;
            case ["forget", var player]:
                return Tell(accounts.Forget(Parse(player)), $"The account of player {player} is deleted.");
            case ["end-session", var player]:
                return Tell(accounts.EndSessions(Parse(player)) > 0, $"Player {player} has no session any more.");
            // Only these four words are let through; any other falls to the usage message. "none"
            // is stored as null, which clears the state.
            case ["state", var player, ("suspend" or "pending_delete" or "delete" or "none") and var status]:
                return Tell(
                    accounts.SetState(Parse(player), status == "none" ? null : status),
                    $"The state of player {player} is now \"{status}\".");
            default:
                throw new FormatException($"./tool services server {Command.Arguments}");
        }

        // Returns 1 when nothing was done, for example when end-session finds 0 sessions to end.
        int Tell(bool isDone, string sentence)
        {
            Console.WriteLine(isDone ? sentence : "There is nothing to do.");
            return isDone ? 0 : 1;
        }
    }

    private static int Parse(string player) => StringUtil.TryParseInvariant(player, out int number)
        ? number
        : throw new FormatException($"\"{player}\" is no player's number.");

    /// <summary>
    /// The widths match the header: a formatted date fills 16 characters by itself, and the last
    /// column holds 8, as many as "sessions" has letters.
    /// </summary>
    private static string Describe(AccountEntry account) => string.Create(CultureInfo.InvariantCulture,
        $"{account.Player}  {account.Install,7}  {account.Created:yyyy-MM-dd HH:mm}  "
        + $"{account.LastSeen,-16:yyyy-MM-dd HH:mm}  {(account.IsDeleted ? "deleted" : account.Sessions),8}");
}
