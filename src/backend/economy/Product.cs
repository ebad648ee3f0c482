using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace LocalBackend.Economy;

/// <summary>One of the things that a package gives.</summary>
internal sealed class Product
{
    public const string Coin = "velloran.coin";

    /// <summary>The type of those whose quantity is a time in seconds, which is added to what is left.</summary>
    public const string Timed = "stacking_expiry";

    [JsonRequired]
    public string ProductIdentifier { get; set; } = "";

    [JsonRequired]
    public int Quantity { get; set; }

    public string ProductType { get; set; } = "";

    public JsonObject Describe() => new()
    {
        ["product_identifier"] = ProductIdentifier,
        ["product_name"] = ProductIdentifier,
        ["product_type"] = ProductType,
        ["quantity"] = Quantity,
        ["badges"] = new JsonArray(),
    };
}
