using Norvo.Mvt.Services.Common;
using Tqv.Game.Managers;

namespace Tqv.Core;

/// <summary>Where the game's own servers are, and how to speak to them.</summary>
public static class GameSettings
{
    public static RNXServiceSettings RnxServiceSettings => new(Deployment.AppId, Deployment.GameServerUrl);
}
