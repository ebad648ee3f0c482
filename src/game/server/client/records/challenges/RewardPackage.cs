namespace Tqv.RNX.Dto;

public sealed class RewardPackage
{
    public string? id;
}
