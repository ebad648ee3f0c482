using Tqv.Game.Managers;

namespace Tools.Road;

/// <summary>Something that the player has asked for, and that has a price.</summary>
public sealed class Purchase(CoinTransaction kind)
{
    public CoinTransaction Kind => kind;

    /// <summary>Null for what reveals no letters.</summary>
    public int? RevealedBefore { get; init; }

    /// <summary>He has it, so it may be charged.</summary>
    public bool IsReceived { get; set; }

    /// <summary>It must be charged. A power-up whose charge meets a fault is on the house.</summary>
    public bool IsOwed { get; set; }
}
