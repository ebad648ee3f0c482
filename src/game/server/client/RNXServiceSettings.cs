/*
 * Keeps the game's identity and the server's address together, unchanged after construction. The
 * app id and the address go into ServicesSettings, which is built once; the other values are
 * handed out as given.
 */
using Norvo.Mvt.Services.Common;

namespace Tqv.RNX;

/// <summary>What a client of the game server has to know.</summary>
public sealed class RNXServiceSettings(
    string gameType, string bundleName, string bundleVersion, string pushNotifTokenType, string appId,
    string serviceUrl)
{
    public ServicesSettings ServicesSettings { get; } = new ServicesSettings.Builder
    {
        NorvoAppId = appId, NorvoServiceUrl = serviceUrl, AllowCustomServiceUrl = true,
    }.Build();

    public string GameType => gameType;

    public string BundleName => bundleName;

    public string BundleVersion => bundleVersion;

    public string PushNotifTokenType => pushNotifTokenType;

    /// <summary>
    /// Name and version joined by a slash: "game" and "1.2" give "game/1.2".
    /// </summary>
    public string UserAgent => $"{BundleName}/{BundleVersion}";
}
