using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace LocalBackend.Economy;

/// <summary>What the catalogue says of a price, a reward or something from the store.</summary>
internal sealed class Package
{
    [JsonIgnore]
    public string Name { get; set; } = "";

    public int CoinCost { get; set; }

    public bool OneBuy { get; set; }

    /// <summary>Its id in the store, if it is sold for money.</summary>
    public string MtxIdentifier { get; set; } = "";

    public string UsdCost { get; set; } = "";

    public string ThumbnailImage { get; set; } = "";

    public Product[] PackageProducts { get; set; } = [];

    /// <summary>Whether the game may just ask for it: "no", "once" or "repeat". Devices are never told.</summary>
    [JsonRequired]
    public string Grant { get; set; } = "";

    /// <summary>How often it is granted to one player in a day. Devices are never told.</summary>
    [JsonRequired]
    public int PerDay { get; set; }

    internal bool IsOneTime => OneBuy || Grant == "once";

    internal int Coins =>
        PackageProducts.Where(product => product.ProductIdentifier == Product.Coin).Sum(product => product.Quantity);

    public JsonArray DescribeProducts() => new([.. PackageProducts.Select(product => product.Describe())]);

    /// <param name="purchasedAt">Null if the player never bought it.</param>
    public JsonObject Describe(string? purchasedAt) => new()
    {
        ["package_identifier"] = Name,
        ["package_name"] = Name,
        ["coin_cost"] = CoinCost,
        ["current_cost"] = CoinCost,
        ["one_buy"] = OneBuy,
        ["mtx_identifier"] = MtxIdentifier,
        ["usd_cost"] = UsdCost,
        ["thumbnail_image"] = ThumbnailImage,
        ["package_products"] = DescribeProducts(),
        ["package_products_original"] = new JsonArray(),
        ["badges"] = new JsonArray(),
        ["purchased"] = purchasedAt is not null,
        ["purchased_at"] = purchasedAt,
    };
}
