/*
 * Challenge items that TrackHelper and RewardSpriteHelper translate; None is the default.
 */
namespace Tqv.Game.Managers;

public enum WeeklyChallengeInventoryItem { None, Coin, HintRevealWord, HintLetterBlast, HintSeeWrong, ExpiringPuzzle }
