namespace Tqv.RNX.Dto;

public sealed class ChallengeDataResponse
{
    public List<Challenge>? challenges;
}
