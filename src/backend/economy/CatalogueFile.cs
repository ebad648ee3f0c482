/*
 * Reads the catalogue of packages and refuses one that breaks its rules. EditedFile calls Parse
 * when the text has changed; Parse deserializes it, checks each package with FindMistake and gives
 * it its name. A mistake is thrown as a JsonException, which EditedFile logs while the last good
 * catalogue stays in use, so an edit counts as a whole or not at all.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using LocalBackend.Data;

namespace LocalBackend.Economy;

internal sealed class CatalogueFile(string path, Action<string> log)
    : EditedFile<Catalogue>(path, "catalogue", Parse, log)
{
    /// <summary>The game would take such a package for the price of a free play, or of restoring the balance.</summary>
    private static readonly string[] NeverPriced =
    [
        "PlayTodaysPuzzle", "ResumeFreePuzzle", "ResumePaidPuzzle", "AcquireBonusPuzzle", "AcquireStarterPuzzle",
        "ResumeWordSeekerChallenge", "Initialization", "BackendAdjustment",
    ];

    private static Catalogue Parse(string text)
    {
        var catalogue = JsonSerializer.Deserialize(text, CatalogueJson.Default.Catalogue);
        // Comparing with true also catches a text that is just null, for which there is no
        // catalogue to ask.
        if (catalogue?.Packages.ContainsKey(Catalogue.OpeningCredit) != true)
            throw new JsonException($"\"{Catalogue.OpeningCredit}\" is missing.");
        foreach (var (name, package) in catalogue.Packages)
        {
            if (FindMistake(name, package) is { } mistake)
                throw new JsonException($"\"{name}\" {mistake}.");
            package.Name = name;
        }
        return catalogue;
    }

    /// <summary>
    /// The first arm that fits wins, and the null arm must stand before the one that reads
    /// PackageProducts. A package with "once" and a coin_cost of 20 is refused as sold; with "no"
    /// it passes. A list without products passes too, but not a null product or a quantity of 0.
    /// </summary>
    private static string? FindMistake(string name, Package? package) => package switch
    {
        _ when NeverPriced.Contains(name) => "is free, and must have no package",
        null => "is empty",
        { Grant: not ("no" or "once" or "repeat") } => "needs \"no\", \"once\" or \"repeat\" as its \"grant\"",
        { CoinCost: < 0 } => "has a price below 0",
        { Grant: not "no" } and ({ CoinCost: > 0 } or { MtxIdentifier: not "" }) => "is sold, and can't be granted",
        _ when package.PackageProducts.Any(product => product is not { Quantity: > 0 }) => "has an empty product",
        _ => null,
    };
}

/// <summary>How the file is read: strictly, for a misspelt word would give things away.</summary>
[JsonSourceGenerationOptions(
    GenerationMode = JsonSourceGenerationMode.Metadata,
    PropertyNamingPolicy = JsonKnownNamingPolicy.SnakeCaseLower,
    ReadCommentHandling = JsonCommentHandling.Skip,
    AllowTrailingCommas = true,
    AllowDuplicateProperties = false,
    UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    RespectNullableAnnotations = true)]
[JsonSerializable(typeof(Catalogue))]
internal sealed partial class CatalogueJson : JsonSerializerContext;
