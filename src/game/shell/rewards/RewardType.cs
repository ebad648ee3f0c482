/*
 * Kinds of reward, for which RewardSpriteHelper finds picture and name.
 */
namespace Tqv.Game.Managers;

public enum RewardType { None, Coins, SeeWrong, LetterBlast, RevealWord, ExpiringPuzzle }
