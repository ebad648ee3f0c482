namespace Tqv.RNX.Dto;

/// <summary>One thing that a package gives.</summary>
public sealed class Product
{
    /// <summary>How many, or for how many seconds.</summary>
    public int quantity;

    public string? product_name;
    public string? product_identifier;

    /// <summary>The name of a <see cref="ProductType"/>, or another.</summary>
    public string? product_type;

    public string? updated_at;
    public List<RewardBadge>? badges;
}
