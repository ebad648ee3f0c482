/*
 * Gives words their direction; clues sort by these numbers, Across before Down.
 */
namespace Tqv.Game.Core.Models;

public enum GridDirection
{
    None = 0,
    Across = 1,
    Down = 2,
}
