namespace Tqv.Game.Managers;

/// <summary>The rules of frenzy for one kind of grid.</summary>
/// <param name="CooldownCountToMoreFrenzy">Words, right or skipped, before the next frenzy in a puzzle.</param>
/// <param name="MinWordsToFirstFrenzy">The player's very first frenzy comes at exactly this right word,</param>
/// <param name="MaxTimeToFirstFrenzy">or at any after so many seconds.</param>
/// <param name="FrenzyStopThreshold">Above this percentage of right words none comes.</param>
public sealed record FrenzyModeQomTemplate(
    int NoOfLettersToBeUnlock, int FrenzyDayCountLimit, int FrenzyPuzzleCountLimit, int CooldownCountToMoreFrenzy,
    int MinWordsToFirstFrenzy, int MaxTimeToFirstFrenzy, int FrenzyStopThreshold);
