using Norvo.Mvt.Services.Common;

namespace Tqv.Game.Managers;

/// <summary>What a client of the game server has to know.</summary>
public sealed class RNXServiceSettings(string appId, string serviceUrl)
{
    public ServicesSettings ServicesSettings { get; } = new ServicesSettings.Builder
    {
        NorvoAppId = appId, NorvoServiceUrl = serviceUrl, AllowCustomServiceUrl = true,
    }.Build();
}
