namespace Tqv.Game.Managers;

/// <summary>The frenzies that a player has had.</summary>
public sealed class FrenzyDataModel
{
    public int TriggerCountForRegularPuzzle;

    /// <summary>Midis count here too.</summary>
    public int TriggerCountForMiniPuzzle;

    public bool IsFirstFrenzyDone;

    /// <summary>The day of the two counts.</summary>
    public DateTime TriggerCountResetDate;

    /// <summary>Of the puzzles that are begun, by their stored date.</summary>
    public Dictionary<DateTime, FrenzyModePuzzleData>? FrenzypuzzleData = [];
}

public sealed class FrenzyModePuzzleData
{
    public int NoOfFrenzyCountInPuzzle;

    /// <summary>Words since the last frenzy.</summary>
    public int CooldownCountToMoreFrenzy;
}
