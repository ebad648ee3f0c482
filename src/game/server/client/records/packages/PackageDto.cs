namespace Tqv.RNX.Dto;

/// <summary>Products with a price, from the server's catalogue.</summary>
public sealed class PackageDto()
{
    public string? available_end;
    public string? available_start;
    public int coin_cost;
    public string? description;
    public string? description_image;
    public bool is_new;
    public bool on_sale;
    public string? on_sale_cost;
    public string? on_sale_start;
    public string? on_sale_until;
    public bool one_buy;
    public string package_identifier = "";
    public string? package_name;
    public int store_priority;
    public string? store_subtab;
    public string? store_tab;
    public string? thumbnail_image;
    public List<Product>? package_products;

    /// <summary>What it gave before a sale.</summary>
    public List<Product>? package_products_original;

    /// <summary>Its name in the store, if it is sold for money.</summary>
    public string? mtx_identifier;

    public string? usd_cost;
    public bool purchased;
    public string? reward_package;
    public bool is_puzzle_package;
    public int current_cost;
    public string? purchased_at;
    public string? completed_at;
    public List<RewardBadge>? badges;

    /// <summary>Stands in for a price that the catalogue lacks.</summary>
    /// <param name="credit">Whether it gives so many coins; else it costs them.</param>
    public PackageDto(string packageId, bool credit, int amount) : this()
    {
        package_identifier = packageId;
        coin_cost = credit ? 0 : amount;
        package_products = [credit ? new() { quantity = amount, product_identifier = PackageExtensions.Coin } : new()];
    }
}
