namespace Tools.Road;

/// <summary>What the scripted player is about to do.</summary>
public enum Step { Start, Enter, Open, Play, Type, PowerUp, Leave, LastLetter, Next, Replay }
