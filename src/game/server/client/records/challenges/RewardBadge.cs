namespace Tqv.RNX.Dto;

public sealed class RewardBadge
{
    public int badge_id;
    public string? image_name;
    public string? title;
    public string? type;

    /// <summary>The JSON of a <see cref="BadgeCaseItem.BadgeConfig"/>.</summary>
    public string? client_configs;

    /// <summary>Null until the player has earned it.</summary>
    public InventoryItem? inventory_item;

    public bool boost;
}
