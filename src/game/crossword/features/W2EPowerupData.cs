namespace Tqv.Game.Managers;

/// <summary>The offers of a power-up for a video that a player has seen.</summary>
public sealed class W2EPowerupData
{
    /// <summary>Of the puzzles that are begun, by their stored date.</summary>
    public Dictionary<DateTime, W2EPowerupPuzzleData>? w2ePowerupPuzzleDatas = [];

    public int w2eRegularTotalShownCount;
    public int w2eMinisTotalShownCount;

    /// <summary>The day of the two counts.</summary>
    public DateTime refreshDate;
}

public sealed class W2EPowerupPuzzleData
{
    public int w2eShownCount;

    /// <summary>Since the last letter or offer.</summary>
    public int wordSkippedCount;

    /// <summary>Seconds since the last letter or offer.</summary>
    public int idleTime;
}
