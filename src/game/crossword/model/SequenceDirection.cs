namespace Tqv.Game.Core.Models;

/// <summary>Which neighbour in an order is meant.</summary>
public enum SequenceDirection
{
    None = 0,
    Previous = 1,
    Next = 2,
}
