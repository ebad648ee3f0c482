namespace Tqv.UI.Views;

/// <summary>What a tutorial can lift above its veil.</summary>
public enum BoardPart { Grid, Keyboard, ClueBar, NextClue, SeeWrong, LetterBlast, RevealWord, Shop, Video }
