namespace Tqv.RNX.Dto;

/// <summary>News of a challenge that the server sends by itself.</summary>
public sealed class ChallengeMessage
{
    public string? @event;
    public int coin_balance;
    public Challenge? challenge;

    public string? Description => @event;
}
