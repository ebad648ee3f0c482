namespace Tqv.RNX.Dto;

/// <summary>One goal of a challenge, and how near the player is.</summary>
public sealed class Progress
{
    public int index;
    public string? type;
    public int progress;
    public int goal_value;
    public bool completed;
    public string? goal_config_data;
    public Rewards? rewards;
    public string? subType;
}
