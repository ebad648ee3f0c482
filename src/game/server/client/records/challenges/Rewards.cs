namespace Tqv.RNX.Dto;

public sealed class Rewards
{
    public List<RewardBadge>? badges;
    public List<RewardPackage>? packages;
}
