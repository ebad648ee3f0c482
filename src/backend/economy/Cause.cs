namespace LocalBackend.Economy;

/// <summary>Why something that a player owns has changed. The file holds the names.</summary>
public enum Cause
{
    /// <summary>What a new account begins with.</summary>
    Opening,

    /// <summary>A reward that the game asked for.</summary>
    Grant,

    Charge,

    /// <summary>Of an item.</summary>
    Use,

    /// <summary>By an operator, for trying things out.</summary>
    Given,
}
