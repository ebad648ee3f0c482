namespace Tqv.Game.Managers;

/// <summary>The minutes that a solve has to stay under for three stars, and for two.</summary>
public readonly record struct StarGoals(int Three, int Two);
