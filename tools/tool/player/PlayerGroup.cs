/*
 * Gathers the commands about a player into one group under the word "player". Each command is
 * defined in its own class as a static field, and RequestCommands supplies two; a new one becomes
 * part of the group only by being entered in this list.
 */
namespace Tools.Players;

/// <summary>What a player owns, as the game and its server see it.</summary>
public static class PlayerGroup
{
    public static readonly ToolGroup Group = new(
        "player", "record, coins, power-ups and settings; with --new, --as ID, and the options of ./play",
    [
        StartCommand.Command,
        ShowCommand.Command,
        CoinsCommand.Command,
        StreakCommand.Command,
        BlobsCommand.Command,
        SettingsCommand.Command,
        CatalogueCommand.Command,
        PostCommand.Command,
        RequestCommands.Grant,
        RequestCommands.Call,
        GiveCommand.Command,
        CheckCommand.Command,
        Road.WalkCommand.Command,
        Road.TortureCommand.Command,
    ]);
}
