using Norvo.Authentication;

namespace Tools.Services;

/// <summary>Says when the servers end the player's session. There is nobody to answer questions.</summary>
public sealed class ConsoleCallbacks : AuthenticationFlowCallbacksNoOp
{
    public bool HasSessionEnded { get; private set; }

    public override Task OnWuxTokenExpired(AccountDetails? accountDetails) => Say("its time is over");

    public override Task OnWuxTokenInvalid(AccountDetails? accountDetails) => Say("the server no longer accepts it");

    private Task Say(string why)
    {
        HasSessionEnded = true;
        Console.WriteLine($"The session has ended: {why}.");
        return Task.CompletedTask;
    }
}
