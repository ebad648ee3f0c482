namespace Tools.Road;

/// <summary>The player can't go on, and it need not be the game's fault: it was killed, has begun anew, or has told
/// him why not.</summary>
public sealed class VisitEnded(string why) : Exception(why);
