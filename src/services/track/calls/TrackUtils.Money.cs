/*
 * Fills a JsonFragment with the members of calls about goods, game economy and payments.
 * WriteGoodsPurchase and WriteGoodsUse both go through WriteGoods, which checks goodsName and
 * writes what they have in common, and then add their own members to the fragment it returns.
 * WriteEconomy and WritePayment check currency1 and build their chains alone. A failed check
 * travels as null to the end of the chain and comes out as false.
 */
using Norvo.Core.JsonUtil;

namespace Norvo.Mvt.Services.Track;

// What the player buys, earns and spends.
public static partial class TrackUtils
{
    /// <summary>
    /// WriteGoods returns null when its check fails, so the ?. keeps itemCode and imageUrl from
    /// being written alone. The arguments are passed on by position, and many neighbours share a
    /// type, so a swapped pair would still compile. The key image_url is spelled with an
    /// underscore, unlike the others here.
    /// </summary>
    public static bool WriteGoodsPurchase(
        JsonFragment json, string goodsName, GoodsType goodsType, GoodsSubtype goodsSubtype, Taxonomy? taxonomy,
        double? amount1, double? totalAmount, string? currency1, string? currency2, string? currency3,
        string? currency4, string? currencyFlow, double? value1, double? value2, double? value3, double? value4,
        double? paidAmount, double? paidBalance, double? freeAmount, double? freeBalance, double? sampleRate,
        string? itemCode, string? imageUrl, DateTime? clientDeviceTs) =>
        WriteGoods(
            json, goodsName, goodsType, goodsSubtype, taxonomy, amount1, totalAmount, currency1, currency2, currency3,
            currency4, currencyFlow, value1, value2, value3, value4, paidAmount, paidBalance, freeAmount, freeBalance,
            sampleRate, clientDeviceTs)?
            .PutIfSet("itemCode", itemCode)
            .PutIfSet("image_url", imageUrl) is not null;

    /// <summary>
    /// Differs from WriteGoodsPurchase only in its last member: useType takes the place of itemCode
    /// and image_url. A null or empty useType is left out and the answer stays true.
    /// </summary>
    public static bool WriteGoodsUse(
        JsonFragment json, string goodsName, GoodsType goodsType, GoodsSubtype goodsSubtype, Taxonomy? taxonomy,
        double? amount1, double? totalAmount, string? currency1, string? currency2, string? currency3,
        string? currency4, string? currencyFlow, double? value1, double? value2, double? value3, double? value4,
        double? paidAmount, double? paidBalance, double? freeAmount, double? freeBalance, double? sampleRate,
        string? useType, DateTime? clientDeviceTs) =>
        WriteGoods(
            json, goodsName, goodsType, goodsSubtype, taxonomy, amount1, totalAmount, currency1, currency2, currency3,
            currency4, currencyFlow, value1, value2, value3, value4, paidAmount, paidBalance, freeAmount, freeBalance,
            sampleRate, clientDeviceTs)?
            .PutIfSet("useType", useType) is not null;

    /// <summary>
    /// amount1 is not nullable and goes through With, so 0 is written as 0. The other amounts are
    /// left out when null, but a 0 in them is written too. Only currency1 is checked; an amount2
    /// without a currency2 passes.
    /// </summary>
    public static bool WriteEconomy(
        JsonFragment json, double amount1, string currency1, Taxonomy? taxonomy, string? currency2, string? currency3,
        string? currency4, string? currencyFlow, double? amount2, double? amount3, double? amount4,
        double? totalAmount, DateTime? clientDeviceTs) =>
        Check(json, Is(!string.IsNullOrEmpty(currency1)))?
            .With("amount1", amount1)
            .With("currency1", currency1)
            .WithTime(clientDeviceTs)
            .PutIfSet("totalAmount", totalAmount)
            .PutIfSet("currency2", currency2)
            .PutIfSet("currency3", currency3)
            .PutIfSet("currency4", currency4)
            .PutIfSet("currencyFlow", currencyFlow)
            .PutIfSet("amount2", amount2)
            .PutIfSet("amount3", amount3)
            .PutIfSet("amount4", amount4)
            .WriteTaxonomy(taxonomy) is not null;

    /// <summary>
    /// Amounts are whole numbers here, while WriteEconomy takes doubles. The provider is written as
    /// the text that TrackEnums.StringValue gives for it. Of the taxonomy only kingdom and phylum
    /// can be passed, as plain texts, and either is left out when empty.
    /// </summary>
    public static bool WritePayment(
        JsonFragment json, int amount1, string currency1, Provider provider, string? transId, string? status,
        string? kingdom, string? phylum, int? amount2, DateTime? clientDeviceTs) =>
        Check(json, Is(!string.IsNullOrEmpty(currency1)))?
            .With("amount1", amount1)
            .With("currency1", currency1)
            .With("provider", TrackEnums.StringValue(provider))
            .WithTime(clientDeviceTs)
            .PutIfSet("transId", transId)
            .PutIfSet("status", status)
            .PutIfSet("kingdom", kingdom)
            .PutIfSet("phylum", phylum)
            .PutIfSet("amount2", amount2) is not null;

    /// <summary>
    /// Returns the fragment instead of a bool so that the callers can go on with the chain; null
    /// means that the check failed and nothing was written. goodsName and the two types are the
    /// fixed members, the amounts and currencies are optional. The key goodsSubType has a capital T
    /// that the parameter goodsSubtype lacks.
    /// </summary>
    private static JsonFragment? WriteGoods(
        JsonFragment json, string goodsName, GoodsType goodsType, GoodsSubtype goodsSubtype, Taxonomy? taxonomy,
        double? amount1, double? totalAmount, string? currency1, string? currency2, string? currency3,
        string? currency4, string? currencyFlow, double? value1, double? value2, double? value3, double? value4,
        double? paidAmount, double? paidBalance, double? freeAmount, double? freeBalance, double? sampleRate,
        DateTime? clientDeviceTs) =>
        Check(json, Is(!string.IsNullOrEmpty(goodsName)))?
            .With("goodsName", goodsName)
            .With("goodsType", TrackEnums.StringValue(goodsType))
            .With("goodsSubType", TrackEnums.StringValue(goodsSubtype))
            .WithTime(clientDeviceTs)
            .PutIfSet("amount1", amount1)
            .PutIfSet("totalAmount", totalAmount)
            .PutIfSet("currency1", currency1)
            .PutIfSet("currency2", currency2)
            .PutIfSet("currency3", currency3)
            .PutIfSet("currency4", currency4)
            .PutIfSet("currencyFlow", currencyFlow)
            .PutIfSet("sampleRate", sampleRate)
            .PutIfSet("value1", value1)
            .PutIfSet("value2", value2)
            .PutIfSet("value3", value3)
            .PutIfSet("value4", value4)
            .PutIfSet("paidAmount", paidAmount)
            .PutIfSet("paidBalance", paidBalance)
            .PutIfSet("freeAmount", freeAmount)
            .PutIfSet("freeBalance", freeBalance)
            .WriteTaxonomy(taxonomy);
}
