namespace Norvo.Mvt.Services.LeaderboardV2;

/// <summary>What the answer to a new score is to tell.</summary>
/// <param name="CompetitionRank">The rank that equal scores share.</param>
public sealed record SetScoreOutputOptions(bool Rank, bool CompetitionRank, bool Details);
