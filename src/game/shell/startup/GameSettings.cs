using Norvo.Mvt.Services.Common;
using Tqv.RNX;

namespace Tqv.Core;

/// <summary>Where the game's own servers are, and how to speak to them.</summary>
public static class GameSettings
{
    public static RNXServiceSettings RnxServiceSettings => new(
        "VelloranGame", Constants.BundleNameAndroid, Constants.GetVersionCode(), "gcm", Deployment.AppId,
        Deployment.GameServerUrl);
}
