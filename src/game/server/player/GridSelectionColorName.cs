namespace Tqv.Game.Managers;

/// <summary>The colours in which the board can show the selection.</summary>
public enum GridSelectionColorName
{
    Magenta = 1,
    Gold = 2,
    Green = 3,
    Blue = 4,
}
