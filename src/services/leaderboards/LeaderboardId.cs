namespace Norvo.Mvt.Services.LeaderboardV2;

/// <summary>The name of a board. How it begins says what kind of board it is.</summary>
public readonly record struct LeaderboardId(string? Value)
{
    public override string ToString() => Value ?? "not set";
}
