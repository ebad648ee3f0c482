namespace Tqv.RNX.Dto;

public sealed class UserBadgeResult
{
    public List<RewardBadge>? badges;
}
