namespace Tqv.Game.Managers;

/// <summary>When a power-up is offered for a video, on one size of grid.</summary>
public sealed class W2EConfig
{
    /// <summary>It is offered before the puzzle too.</summary>
    public bool w2e_powerup_prepuzzle;

    public bool w2e_powerup_gameboard;

    /// <summary>On the board its tab lights up; else a pop-up asks.</summary>
    public bool gameboard_nudge;

    public WeeklyChallengeInventoryItem w2e_powerup;
    public int w2e_lb_lettercount;
    public int max_w2e_powerup_day;
    public int max_w2e_puzzle;

    /// <summary>An offer is due after so many skipped words.</summary>
    public int words_skipped_w2e_powerup;

    /// <summary>An offer is due after so many idle seconds.</summary>
    public int time_input_w2e_powerup;

    /// <summary>None comes when more per cent of the grid are filled.</summary>
    public int w2e_filled_stop;

    public bool events_enabled;
}
