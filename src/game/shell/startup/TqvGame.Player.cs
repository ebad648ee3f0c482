using Norvo.Core.Util;
using Tqv.Game.Managers;
using Tqv.Utility;

namespace Tqv.Core;

/// <summary>Who plays, and what time his server has.</summary>
public partial class TqvGame
{
    private const string LastPlayerKey = "LastPlayerId";
    private const string LastNameKey = "LastPlayerName";

    /// <summary>Whose things the device holds, also without a session; 0 before the first one ever.</summary>
    public int PlayerId => KeyValueStore.GetInt(LastPlayerKey);

    /// <summary>As the game server called him in his last session.</summary>
    public string PlayerName
    {
        get => KeyValueStore.GetString(LastNameKey);
        set => KeyValueStore.SetString(LastNameKey, value);
    }

    /// <summary>Null until the session with the game server is there or given up.</summary>
    public BackendUser? BackendUser { get; private set; }

    /// <summary>Null until the server has told its configuration once. The game's clock follows it.</summary>
    public BackendSettings? BackendSettings
    {
        get;
        set
        {
            field = value;
            TimeUtils.ServerTimestamp = value is null ? null : () => value.ServerTimestamp;
        }
    }

    /// <summary>The real date of the newest daily puzzles.</summary>
    public DateTime Today => PuzzleManager.DailyPuzzleAgent.LatestDateAvailable;

    /// <summary>Makes the device that of the session's player; without a session it stays the last one's.</summary>
    public void InitializeBackendUser()
    {
        var player = (int?)RnxChannel.Session?.PlayerId.Value ?? PlayerId;
        var id = StringUtil.ToStringInvariant(player);
        if (player == 0 || BackendUser?.Id == id)
            return;
        LocalDatabaseManger.SetOwner(id);
        if (PlayerId != 0 && PlayerId != player)
            GuardedStep.RunAll(OnOtherPlayer);
        KeyValueStore.SetInt(LastPlayerKey, player);
        Preferences.Save();
        BackendUser = new(this, id);
    }
}
