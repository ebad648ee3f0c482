/*
 * Keeps the table of products by id and derives the shop's coin packs from it. The table starts
 * with the built-in products; RegisterProduct adds to it or overwrites. Once the player is
 * assigned to experiments, BuildShopCoinPacks waits for the packages and copies the products that
 * the experiment names, slot by slot. GetShopCoinPacks waits until that has ended, while
 * GetShopCoinPack answers at once from what is there.
 */
using System.Globalization;
using Norvo.Core.Tasks;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Tqv.RNX.Dto;

namespace Tqv.Game.Managers;

// What the store sells for money.
public sealed partial class CoinManager
{
    /// <summary>
    /// Lets "$4.99" be read as 4.99 whatever the device's culture; a new NumberFormatInfo has
    /// another currency symbol by default.
    /// </summary>
    private static readonly NumberFormatInfo Dollars = new() { CurrencySymbol = "$" };

    private readonly TaskCompletionSource shopIsDecided = new();

    /// <summary>Null as long as it couldn't be built.</summary>
    private List<CoinPackPurchase>? shopCoinPacks;

    public IEnumerable<InAppPurchase> Products => ProductsById.Values;

    /// <summary>Made when the catalogue comes: the start has no use for it.</summary>
    private Dictionary<string, InAppPurchase> ProductsById =>
        field ??= DefaultProducts.All.ToDictionary(static product => product.ProductID);

    /// <summary>A price or a picture that can't be read is 0.</summary>
    public static InAppPurchase CreatePurchasePackFromIap(PackageDto package) => new PackPurchase(
        package.mtx_identifier!, package.GetCoinProduct()?.quantity ?? 0,
        decimal.TryParse(package.usd_cost, NumberStyles.Currency, Dollars, out var price) ? price : 0)
    {
        RevealWordCount = package.GetRevealWordProduct()?.quantity ?? 0,
        LetterBlastCount = package.GetLetterBlastProduct()?.quantity ?? 0,
        SeeWrongCount = package.GetSeeWrongProduct()?.quantity ?? 0,
        NoAdsDuration = package.GetNoAdsProduct()?.quantity ?? PackPurchase.None,
        TournamentBoostDuration = package.GetTournamentBoostProduct()?.quantity ?? PackPurchase.None,
        ImageID = StringUtil.ParseInt(package.thumbnail_image, 0),
        SaleOn = package.on_sale,
        OriginalCoinCount = package.on_sale ? package.GetOriginalCoinProduct()?.quantity ?? 0 : 0,
    };

    public void RegisterProduct(InAppPurchase product) => ProductsById[product.ProductID] = product;

    public InAppPurchase? GetProduct(string productID) => ProductsById.GetValueOrDefault(productID);

    /// <summary>In the order of the shop; null without the catalogue or the shop's experiment.</summary>
    public Task<List<CoinPackPurchase>?> GetShopCoinPacks() => shopIsDecided.Task.Callback(_ => shopCoinPacks);

    /// <summary>
    /// Null also while the packs aren't built yet, so null doesn't prove that the shop lacks the
    /// product.
    /// </summary>
    public CoinPackPurchase? GetShopCoinPack(string productId) =>
        shopCoinPacks?.Find(pack => pack.ProductID == productId);

    private async Task BuildShopCoinPacks()
    {
        if (await game.Await(GameLoadingStep.InitializedPackages)
            && game.QomManager.GetOptimization("tqv_shop_coin_packs")?.Variables is { } variables)
        {
            shopCoinPacks = [];
            // Slots must be lettered without a gap: with A, B and D the loop ends at C, and D is
            // not read.
            for (var slot = 'A'; variables.TryGetValue($"Slot_{slot}_Product", out var name); slot++)
            {
                if (GetProduct(Deployment.StoreProductPrefix + name) is not PackPurchase source)
                    continue;
                // A copy, so that the shop's discount doesn't show on the product in the table.
                var pack = CoinPackPurchase.From(source);
                pack.PercentOff = StringUtil.ParseInt(variables.GetValueOrDefault($"Slot_{slot}_PercentOff"), 0);
                shopCoinPacks.Add(pack);
            }
        }
        // Reached without packs too, or callers would wait on; Try, because another assignment
        // event runs this again.
        shopIsDecided.TrySetResult();
    }
}
