namespace Tqv.GameStates;

/// <summary>What a screen gets from its opener.</summary>
public class GameModeContextBase
{
    /// <summary>Null for the template of its line in the <see cref="GameStateTable"/>.</summary>
    public string? ViewPrefabPath;

    /// <summary>False keeps the screen below active and in sight, as a pop-up does.</summary>
    public bool DeactivatesPreviousGameMode = true;
}
