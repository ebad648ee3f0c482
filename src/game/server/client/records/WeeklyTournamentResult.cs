namespace Tqv.RNX.Dto;

/// <summary>How the player did in the tournaments that have ended.</summary>
public sealed class WeeklyTournamentResult
{
    public int wins;
    public int total_winnings;
    public int last_tournament_rank;
    public int last_tournament_winnings;

    public WeeklyTournamentResult Clone() => (WeeklyTournamentResult)MemberwiseClone();
}
