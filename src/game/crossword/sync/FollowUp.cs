using Tqv.Game.Core.Controllers;
using Tqv.RNX.Dto;

namespace Tqv.Game.Managers;

/// <summary>What else happens after a puzzle was solved, in this order.</summary>
public enum FollowUp
{
    Streak,
    TournamentResult,
    Leaderboards,
    FriendFinder,
    WeeklyChallenges,
    TournamentStart,
    PlayerData,
    TournamentScore,
    HomeCards,
}

/// <param name="Answer">Null as long as the server has not heard of it.</param>
public sealed record SolvedPuzzle(SolverPuzzleController Controller, int Stars, PuzzleResponse? Answer);
