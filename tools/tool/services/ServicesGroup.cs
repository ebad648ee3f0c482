namespace Tools.Services;

/// <summary>The servers as the game sees them, and the other side of the wire.</summary>
public static class ServicesGroup
{
    public static readonly ToolGroup Group = new(
        "services",
        "the player's data and the servers; with the options --data, --server, --clock, --fail and --tracking",
    [
        SignInCommand.Command,
        AccountsCommand.Command,
        RenewCommand.Command,
        SignOutCommand.Command,
        CallCommand.Command,
        ExperimentsCommand.Command,
        BlobCommand.Command,
        ScoreCommand.Command,
        ScoresCommand.Command,
        TrackCommand.Command,
        TrackEventCommand.Command,
        ServerCommand.Command,
    ]);
}
