namespace Tqv.RNX.Dto;

public sealed class ChallengeMessageEventArgs(ChallengeMessage message) : EventArgs
{
    public ChallengeMessage Message => message;
}
