namespace Tqv.UI.Views;

/// <summary>How far the player is with a puzzle that he has opened.</summary>
/// <param name="Share">Of the squares that are filled.</param>
public readonly record struct PuzzleProgress(float Share, bool IsSolved = false);
