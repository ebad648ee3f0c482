namespace Tqv.Game.Core.Models;

/// <summary>The progress of one puzzle as the game server keeps it; the names are the keys of its JSON form.</summary>
public sealed class PuzzleData
{
    /// <summary>"daily" for the player's puzzle of the day, else from where the puzzle was opened.</summary>
    public string? type;

    /// <summary>Seconds of play.</summary>
    public int time_spent;

    /// <summary>The share of filled squares, right or wrong.</summary>
    public int percent_complete;

    /// <summary>The text of a <see cref="GridVector"/>.</summary>
    public string? grid_selection;

    /// <summary>A character for each white square, row by row: its first letter, or "-" for an empty one.</summary>
    public string? grid_data;

    /// <summary>A character for each white square: "0" empty, "1" filled, "3" revealed.</summary>
    public string? status_bits;

    public bool show_wrong;

    /// <summary>Always 0.</summary>
    public int reward_coins;

    /// <summary>Always 0.</summary>
    public int completed_at;

    /// <summary>Unix seconds, as far as 32 bits reach: the stored dates of minis and midis lie before them.</summary>
    public int published_at;

    public bool paymentDue;
}
