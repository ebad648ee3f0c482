using Norvo.Core.Platform;
using Norvo.Core.Util;

namespace Tqv.RNX.Api;

/// <summary>All that can be asked of the game server.</summary>
public sealed class RNXApiPackage(RNXServiceClient client, PreferencesBase preferences, DeviceInfoBase deviceInfo)
{
    public RNXServiceClient Client => client;

    public RnxVavozApi Vavoz { get; } = new(client);

    public RNXPuzzleApi RnxPuzzle { get; } = new(client);

    public RnxUserDataApi RnxUserData { get; } = new(client, preferences, deviceInfo);

    public RnxPackagesApi RnxPackages { get; } = new(client);

    public RNXAuthApi RnxAuth { get; } = new(client, deviceInfo);

    public RNXBonusPuzzleApi RnxBonusPuzzles { get; } = new(client);

    public RNXChallengesApi RnxChallenges { get; } = new(client);

    public RNXLeaderboardApi RnxLeaderboard { get; } = new(client);
}
