namespace Tqv.RNX.Dto;

/// <summary>Goals to be reached within a time.</summary>
public sealed class Challenge
{
    public int id;
    public string? name;
    public string? type;
    public DateTime started_at;
    public DateTime ended_at;
    public DateTime updated_at;
    public Rewards? rewards;
    public string? challenge_config_data;
    public List<Progress>? progress;
}
