using Norvo.Core.JLogger;
using Norvo.Core.Tasks;
using Norvo.Core.Util;
using Norvo.Mvt.Services.LeaderboardV2;
using Tqv.RNX;
using Tqv.RNX.Dto;
using Tqv.SQLite;

namespace Tqv.Game.Managers;

/// <summary>Brings the time of each solved daily puzzle to the board of its date, for friends to see.</summary>
public sealed class SolveTimes(LeaderboardServiceBase leaderboards, LocalDatabaseManger database)
{
    private const string Tier = "1";

    private readonly TaskLock oneAfterTheOther = new();

    /// <summary>Tells the player's days in a row, which friends see beside his time.</summary>
    public Func<int> Streak { get; init; } = static () => 0;

    /// <summary>Belongs into the change that stores the puzzle as solved: then no time is lost, however the game ends.
    /// </summary>
    public void Keep(string puzzleId, int seconds) => database.UnpostedDatabase.Add(
        database.Owner, puzzleId, UnpostedKind.score, StringUtil.ToStringInvariant(seconds));

    /// <summary>Tells the boards what they have yet to hear, once somebody has signed in.</summary>
    public Task Post() => database.Owner is { Length: > 0 } player
        ? oneAfterTheOther.Lock(() => Task.WhenAll(
            database.UnpostedDatabase.GetChanges(player)
                .Where(change => change.Kind == UnpostedKind.score)
                .GroupBy(change => change.PuzzleId, Post)))
        : Task.CompletedTask;

    /// <param name="times">Of one puzzle; the last one counts.</param>
    private async Task Post(string puzzleId, IEnumerable<UnpostedChange> times)
    {
        // later: the badge, from its owner
        var extra = GameServerJson.Write(
            new LeaderBoardExtraPayload { Streak = Streak(), BestTime = GetBestTime(puzzleId) ?? 0 });
        var seconds = ConvertInvariant.ToInt32(times.Last().Body);
        var board = RnxLeaderBoardIdMapper.ToBackendLeaderBoardId(puzzleId);
        var result = await leaderboards.SetScore(new(board), seconds, Tier, extra, targetPid: null);
        if (!result.IsSuccessful)
        {
            if (result.ErrorValue is LeaderboardError.Unknown or LeaderboardError.InternalError)
                return;
            Log<SolveTimes>.Warn($"The board of puzzle {puzzleId} refuses its time: {result.ErrorInfo.Message}");
        }
        foreach (var time in times)
            database.UnpostedDatabase.Remove(time.Id);
    }

    private int? GetBestTime(string puzzleId) => PuzzleId.ToStoredDate(puzzleId) is { } date
        ? PlayerStatsManager.GetBestSolveTime(date.DayOfWeek, database.TqvDatabase)
        : null;
}
