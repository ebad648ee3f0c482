using Tqv.Core;

namespace Tqv.Game.Managers;

/// <summary>What the blob "frenzyMode" holds.</summary>
public sealed class PowerupBlob
{
    public FrenzyDataModel? frenzy;
    public W2EPowerupData? w2ePowerup;

    public static PowerupBlob From(TqvGame game) =>
        new() { frenzy = game.FrenzyModeManager.DataBlobModel, w2ePowerup = game.W2ERewardManager.w2EPowerupData };

    /// <param name="blob">Null for a player who has none yet.</param>
    public static void LoadInto(TqvGame game, PowerupBlob? blob)
    {
        game.FrenzyModeManager.SetFrenzyModeDataBlob(blob?.frenzy);
        game.W2ERewardManager.SetW2ERewardBlobData(blob?.w2ePowerup);
    }
}
