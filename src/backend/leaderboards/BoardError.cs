namespace LocalBackend.Leaderboards;

/// <summary>The numbers by which clients know what was wrong with their request.</summary>
internal static class BoardError
{
    public const string OtherPlayer = "108";
    public const string UnknownKind = "208";
    public const string BadPlayerId = "211";
    public const string BadField = "301";
    public const string NothingToAdd = "307";
    public const string NoScore = "308";
    public const string BadPlace = "312";
    public const string TooLongText = "320";
    public const string OtherPeriod = "323";
}
