namespace Tqv.RNX.Dto;

/// <summary>What friends see beside a player's time.</summary>
public sealed class LeaderBoardExtraPayload
{
    public int Streak;

    /// <summary>In seconds, on this day of the week.</summary>
    public int BestTime;

    public string? BadgeImage;
}
