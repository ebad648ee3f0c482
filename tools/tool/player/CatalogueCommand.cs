/*
 * Lists the packages that the started game holds in its PackageSyncManager, all or the one whose
 * identifier is given. Run selects them, and Describe makes one line of each with price, contents
 * and date of purchase.
 */
using Tqv.Core;
using Tqv.RNX.Dto;

namespace Tools.Players;

public static class CatalogueCommand
{
    public static readonly ToolCommand Command = new(
        "catalogue", "[NAME]", "the packages that the device knows, or one of them",
        words => GameHost.RunGame(words, Run));

    private static Task<int> Run(TqvGame game, string[] words)
    {
        var all = game.PackageSyncManager.Packages ?? throw new IOException("The device has no catalogue.");
        var packages = Array.FindAll(all, package => words is [] || package.package_identifier == words[0]);
        if (packages is [])
            throw new FormatException($"The catalogue has no package \"{words[0]}\".");
        foreach (var package in packages)
            Console.WriteLine(Describe(package).TrimEnd());
        return Task.FromResult(0);
    }

    private static string Describe(PackageDto package)
    {
        // The order decides: a package with an mtx_identifier shows its dollars even if it has a
        // coin cost too. One with neither gets a blank price.
        var price = package switch
        {
            { mtx_identifier.Length: > 0 } => $"${package.usd_cost}",
            { coin_cost: > 0 } => $"{package.coin_cost} coins",
            _ => "",
        };
        // Products may be null, which prints like an empty list. The spaces this leaves at the end
        // are trimmed by Run.
        var products = package.package_products?.Select(product => $"{product.quantity} {product.product_identifier}");
        return $"{package.package_identifier,-33} {price,9}  {string.Join(", ", products ?? [])}"
            + (package.purchased ? $" (bought {package.purchased_at})" : "");
    }
}
