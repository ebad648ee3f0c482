/*
 * Stops GridEntry.AssignCells when a direction, such as None, gives no step.
 */
namespace Tqv.Game.Core.Models;

public sealed class InvalidGridDirectionException(GridDirection direction)
    : Exception($"Invalid grid direction: {direction}")
{
    public GridDirection Direction => direction;
}
