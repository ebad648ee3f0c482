namespace Norvo.Metrics.Analytics;

/// <summary>What the player is about. Reports carry the names.</summary>
public enum GamePhase
{
    InGame,
    InMainMenu,
    InLevelSelection,
    InLoading,
    InDialog,
    InCoreLoop,
    InAppStartLoading,
    InAppResumeLoading,
    InStoreDialog,
    InChatDialog,
    InTradeDialog,
    InLeagueDialog,
    InLeaderboardDialog,
    InMatchmakingDialog,
    InEndOfGameDialog,
    InPvPLoop,
}
