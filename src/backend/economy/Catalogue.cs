using System.Text.Json.Serialization;
using LocalBackend.Requests;

namespace LocalBackend.Economy;

/// <summary>All packages, by their names.</summary>
internal sealed class Catalogue
{
    public const string OpeningCredit = "CreditOpenAccountBrandNewUser";

    /// <summary>The coins that are granted to one player in a day stay below it.</summary>
    [JsonRequired]
    public int CoinsPerDay { get; set; }

    [JsonRequired]
    public Dictionary<string, Package> Packages { get; set; } = [];

    public Package Find(string name) => Packages.GetValueOrDefault(name)
        ?? throw new Refusal(422, "unknown_package", "The catalogue has no package of this name.");
}
