/*
 * Writes down what the flow tells the game, as short texts in the order they came. Tests usually
 * call Take to drop what the preparation caused, act, and compare the next Take with the texts
 * they expect.
 */
namespace Norvo.Authentication.Tests;

/// <summary>Remembers what the game was told.</summary>
public sealed class RecordingCallbacks : AuthenticationFlowCallbacksNoOp
{
    private readonly List<string> told = [];

    /// <summary>What is done about the end of a session.</summary>
    public Func<Task> SeeToEnd { get; set; } = () => Task.CompletedTask;

    public override void OnGameAccountChanged(AccountDetails? currentAccount, AccountDetails? previousAccount) =>
        told.Add($"{NameOf(previousAccount)} -> {NameOf(currentAccount)}");

    public override void OnAccountDetailsUpdated(AccountDetailsChanged changed) => told.Add($"{changed.ChangeFlags}");

    public override Task OnWuxTokenExpired(AccountDetails? accountDetails)
    {
        // Noted before SeeToEnd runs, so the call leaves its trace even when SeeToEnd throws.
        told.Add("expired");
        return SeeToEnd();
    }

    public override Task OnWuxTokenInvalid(AccountDetails? accountDetails)
    {
        told.Add("invalid");
        return SeeToEnd();
    }

    public override void OnWuxTokenExpirationPending(WuxTokenExpirationInfo info) => told.Add("pending");

    /// <summary>All since the last call.</summary>
    public string[] Take()
    {
        // The copy has to be made before the list is cleared, as it is the caller's result.
        string[] all = [.. told];
        told.Clear();
        return all;
    }

    /// <summary>
    /// No account and an account without a game account both read "nobody", as in "nobody -&gt;
    /// 101".
    /// </summary>
    private static string NameOf(AccountDetails? account) => account?.GameAccount is { } player
        ? $"{player.PlayerId}"
        : "nobody";
}
