/*
 * Looks up single products in a package by exact identifier. Each getter passes one of the
 * package's lists and one constant to Find, so a new kind of product needs only a constant and a
 * getter. Nothing is cached, so each call searches the list again.
 */
namespace Tqv.RNX.Dto;

/// <summary>Finds the products that the game knows in a package; null where it has none such.</summary>
public static class PackageExtensions
{
    public const string Coin = "velloran.coin";
    public const string NoAds = "velloran.no_ads";
    public const string TournamentBoost = "WeeklyTournament_BoostProduct";
    public const string RevealWord = "powerup_reveal_word";
    public const string LetterBlast = "powerup_letter_blast";
    public const string SeeWrong = "powerup_see_wrong";

    public static Product? GetCoinProduct(this PackageDto package) => Find(package.package_products, Coin);

    /// <summary>
    /// Searches the other list, so it can differ from GetCoinProduct for the same package.
    /// </summary>
    public static Product? GetOriginalCoinProduct(this PackageDto package) =>
        Find(package.package_products_original, Coin);

    public static Product? GetNoAdsProduct(this PackageDto package) => Find(package.package_products, NoAds);

    public static Product? GetTournamentBoostProduct(this PackageDto package) =>
        Find(package.package_products, TournamentBoost);

    public static Product? GetRevealWordProduct(this PackageDto package) => Find(package.package_products, RevealWord);

    public static Product? GetLetterBlastProduct(this PackageDto package) =>
        Find(package.package_products, LetterBlast);

    public static Product? GetSeeWrongProduct(this PackageDto package) => Find(package.package_products, SeeWrong);

    /// <summary>
    /// The comparison is case-sensitive, and the first match wins. A null list or null entry yields
    /// no match instead of an exception.
    /// </summary>
    private static Product? Find(List<Product>? products, string identifier) =>
        products?.Find(product => product?.product_identifier == identifier);
}
