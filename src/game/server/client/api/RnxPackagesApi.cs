using System.Security.Cryptography;
using System.Text;
using Norvo.Core.JLogger;
using Norvo.Core.JsonUtil;
using Norvo.Mvt.Services.Common;
using Tqv.RNX.Dto;
using Tqv.Utility;
using static System.FormattableString;

namespace Tqv.RNX.Api;

/// <summary>All that the player gets, buys or uses up.</summary>
/// <remarks>A change that is sent again under the same <c>requestId</c> is made once, and answered as the first time.
/// Without one every call is a change of its own.</remarks>
public sealed class RnxPackagesApi(RNXServiceClient client) : RNXApiBase(client)
{
    private const int KeyLength = 16;

    private long lastTick;

    /// <summary>The header "X-Total-Count" of the answer says how many packages there are on all pages.</summary>
    /// <param name="lastPackageFetchTime">What has not changed since these Unix seconds is left out.</param>
    /// <param name="page">From 1 on.</param>
    public Task<RNXApiResult<List<PackageDto>>> Get(long lastPackageFetchTime, int page) =>
        Get<List<PackageDto>>(Invariant($"packages/index_v3/?packages_since={lastPackageFetchTime}&page={page}"));

    /// <summary>Asks for a package that costs nothing.</summary>
    public async Task<RNXApiResult<GrantResponse>> Grant(string packageIdentifier, string? requestId = null)
    {
        Dictionary<string, object?> envelope;
        try
        {
            envelope = GenerateEncryptedPayload(new()
            {
                ["package_id"] = packageIdentifier,
                ["user_id"] = $"{Client.RnxSession?.Snuid}",
                ["throttle_id"] = Invariant($"{NextTick()}|{TimeUtils.CurrentUnixTime}|{Client.RnxSession?.PlayerId}"),
            });
        }
        catch (CryptographicException e)
        {
            Log<RnxPackagesApi>.Error(e, "The grant of {0} can't be encrypted.", packageIdentifier);
            return new(TransportError.InternalError, "Couldn't encrypt payload for user.");
        }
        return await Post<GrantResponse>("packages/grant", envelope, Naming(requestId));
    }

    /// <summary>Pays the package's price in coins.</summary>
    public Task<RNXApiResult<CreateCoinTransactionResponse>> CreateCoinTransaction(
        string packageIdentifier, string? requestId = null) => Post<CreateCoinTransactionResponse>(
        "coin_transactions", new() { ["package_identifier"] = packageIdentifier }, Naming(requestId));

    public Task<RNXApiResult> ConsumeInventory(string cunsumableItem, string gameID, string? requestId = null) => Post(
        "inventory_items/use",
        new() { ["game_id"] = gameID, ["offline_game"] = true, ["product_identifier"] = cunsumableItem },
        Naming(requestId));

    /// <summary>A wrapping, and no permission: anybody can make its key, which changes with the server's day.</summary>
    public Dictionary<string, object?> GenerateEncryptedPayload(Dictionary<string, object?> payload)
    {
        using var aes = Aes.Create();
        aes.Key = SHA256.HashData(Encoding.UTF8.GetBytes(GetAesKey()))[..KeyLength];
        var cipher = aes.EncryptCbc(Encoding.UTF8.GetBytes(Json.Serialize(payload)!), aes.IV);
        return new() { ["data"] = Convert.ToBase64String([.. aes.IV, .. cipher]) };
    }

    private static Dictionary<string, string>? Naming(string? requestId) =>
        requestId is null ? null : new() { ["Request-Id"] = requestId };

    private string GetAesKey() => Invariant($"{Client.RnxSettings.GameType}|{TimeUtils.UTCNow:yyyyMMdd}");

    /// <summary>Never the same twice: the server takes a second grant with it for a repeat of the first.</summary>
    private int NextTick() => unchecked((int)(lastTick = Math.Max(lastTick + 1, Environment.TickCount64)));
}
