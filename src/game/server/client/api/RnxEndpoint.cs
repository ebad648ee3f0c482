namespace Tqv.RNX.Api;

/// <summary>Paths below the address of the game server.</summary>
public static class RnxEndpoint
{
    public const string SessionCreate = "sessions/create";
    public const string Config = "vavoz/config?plaintext=1";
    public const string FetchChallenge = "users/challenges?challenge_type=WeeklyChallenge";
    public const string IsOptInChallenge = "challenges/opt_in?challenge_type=WeeklyChallenge";
    public const string FetchLeaderBoardReward = "leaderboard/reward";
    public const string FetchPuzzle = "user_puzzles/fetch";
    public const string FetchPuzzleStatus = "user_puzzles/status";
    public const string SavePuzzle = "user_puzzles/save_puzzle_progress";
    public const string CompletePuzzle = "user_puzzles/complete";
    public const string ReplayPuzzle = "user_puzzles/replay_puzzle";
    public const string ClearPuzzle = "user_puzzles/clear";
    public const string FetchUserData = "user_data?include_item_data=true&badges=true";
    public const string RecentOpponents =
        "user_data/recent_opponents_for_games?game_types=All&opponent_game_type=VelloranGame";
    public const string StreakGift = "users/streak_gift";
}
