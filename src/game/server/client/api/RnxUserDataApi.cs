using Norvo.Core.Platform;
using Norvo.Core.Util;
using Tqv.RNX.Dto;

namespace Tqv.RNX.Api;

/// <summary>The player's record, and the few facts about him that are changed by themselves.</summary>
public sealed class RnxUserDataApi(RNXServiceClient client, PreferencesBase preferences, DeviceInfoBase deviceInfo)
    : RNXApiBase(client)
{
    public const string PushTokenKey = "RNXPushDeviceToken";

    public Task<RNXApiResult<UserDataResponse>> Pull() => Get<UserDataResponse>(RnxEndpoint.FetchUserData);

    /// <param name="userData">As it was pulled, with the caller's own fields changed.</param>
    public Task<RNXApiResult> Update(UserDataResponse userData) => Put(
        $"update?device_token={QueryValue(preferences.GetString(PushTokenKey))}"
        + $"&device_token_type={Client.RnxSettings.PushNotifTokenType}",
        userData.GetDictionary(), new() { ["Device-Id"] = deviceInfo.DeviceUniqueIdentifier });

    public Task<RNXApiResult> AcceptEULA() => Post("users/accept_eula");

    /// <summary>The keys are the ids of the players.</summary>
    public Task<RNXApiResult<Dictionary<string, string>>> RecentOpponentsForGames() =>
        Get<Dictionary<string, string>>(RnxEndpoint.RecentOpponents);

    /// <param name="puzzleId">Of the puzzle that made the streak longer, if one did.</param>
    public Task<RNXApiResult> SetStreak(int streak, string? puzzleId = null) => Put(
        $"users/set_streak?count={StringUtil.ToStringInvariant(streak)}"
        + (puzzleId is null ? "" : $"&puzzle_id={QueryValue(puzzleId)}"));

    public Task<RNXApiResult> GetStreakReward() => Get(RnxEndpoint.StreakGift);
}
