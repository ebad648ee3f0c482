namespace Tqv.Game.Managers;

/// <summary>Where a rewarded video was asked for; it decides the reward.</summary>
public enum WatchAdSource
{
    none = -1,
    shop = 0,
    gameboard = 1,
    gameboard_shop = 2,
    puzzle_pack = 3,
    calendar = 4,
    earnPopup = 5,
    dbc = 6,
    w2ePuzzle = 7,
    powerup = 8,
}
