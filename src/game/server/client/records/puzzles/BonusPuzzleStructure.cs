namespace Tqv.RNX.Dto;

/// <summary>A puzzle that is offered for a while beside the daily ones.</summary>
public sealed class BonusPuzzleStructure
{
    public int id;
    public int puzzle_id;
    public int created_at;
    public int updated_at;
    public int start_time;
    public int end_time;
    public string? game_type;
    public bool bonus;
    public Data? data;
}
