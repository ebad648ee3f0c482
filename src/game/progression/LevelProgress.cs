namespace Tqv.Game.Managers;

/// <summary>What a level bar shows.</summary>
/// <param name="Share">Of the level, from 0 to 1.</param>
/// <param name="ShareBefore">Only for a level that is new: how far the player had come in the one below.</param>
public readonly record struct LevelProgress(int Level, float Share, float? ShareBefore = null);
