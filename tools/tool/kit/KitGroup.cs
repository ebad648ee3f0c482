/*
 * Gathers the commands of this namespace under the name "kit". A command class that isn't in the
 * list is not part of the group.
 */
namespace Tools.Kit;

/// <summary>The classes at work on which everything else stands.</summary>
public static class KitGroup
{
    /// <summary>
    /// Reading each Command field creates its description and delegate only; no command does its
    /// work until its delegate is called.
    /// </summary>
    public static readonly ToolGroup Group = new("kit", "the foundation at work: from logging to the network",
    [
        LogCommand.Command,
        CheckCommand.Command,
        JsonCommand.Command,
        ValueCommand.Command,
        TimeCommand.Command,
        IdsCommand.Command,
        RetryCommand.Command,
        TimeoutCommand.Command,
        BatchCommand.Command,
        CacheCommand.Command,
        HashCommand.Command,
        QueryCommand.Command,
        CoroutineCommand.Command,
        DeviceCommand.Command,
        ServicesCommand.Command,
        ReleaseCommand.Command,
        PrefsCommand.Command,
        FetchCommand.Command,
        LineCommand.Command,
        SocketCommand.Command,
        ServerCommand.Command,
    ]);
}
