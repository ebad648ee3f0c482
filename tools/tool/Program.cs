/*
 * Finds the command that the first two words name and runs it with the rest. Groups are searched
 * by name, then the group's commands; a missing second word lists the group instead. The exit code
 * is 0 after a listing, 2 when Fail has written a message, and otherwise the command's own.
 */
using System.Data.Common;
using Norvo.Core;

namespace Tools;

/// <summary>Looks into the game without a window: <c>./tool GROUP COMMAND ...</c></summary>
public static class Program
{
    /// <summary>Everything there is; a new group is one line here and a folder of its own.</summary>
    private static readonly ToolGroup[] Groups =
        [Kit.KitGroup.Group, Services.ServicesGroup.Group, Puzzles.PuzzleGroup.Group, Players.PlayerGroup.Group];

    public static int Main(string[] args)
    {
        PlatformHost.Start();
        // Checked before the groups, so this word takes precedence over a group of the same name
        // and appears in no listing.
        if (args is [Road.PlayedGame.Word, .. var words])
            return Road.PlayedGame.Run(words);
        if (args.Length == 0 || args[0] is "--help" or "-h")
        {
            foreach (var each in Groups)
                List(each);
            return 0;
        }

        var group = Array.Find(Groups, each => each.Name == args[0]);
        if (group is null)
            return Fail($"There is no group \"{args[0]}\". ./tool without arguments lists what there is.");
        if (args.Length == 1)
        {
            List(group);
            return 0;
        }

        var command = Array.Find(group.Commands, each => each.Name == args[1]);
        if (command is null)
            return Fail($"\"{group.Name}\" has no command \"{args[1]}\". ./tool {group.Name} lists them.");
        // The first two words are group and command. With "N" as its arguments a command needs one
        // more, so two words alone print its usage.
        if (args.Length - 2 < command.RequiredArguments)
            return Fail($"./tool {group.Name} {command.Name} {command.Arguments}");
        try
        {
            // These four kinds of exception end as one line and exit code 2; others pass through
            // with their stack trace.
            return command.Run(args[2..]);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or FormatException or DbException)
        {
            return Fail(e.Message);
        }
    }

    private static void List(ToolGroup group)
    {
        Console.WriteLine($"{group.Name}: {group.Summary}");
        // Pads name and arguments to 44 characters; longer ones aren't cut but push the summary to
        // the right.
        foreach (var command in group.Commands)
            Console.WriteLine($"  {command.Name + " " + command.Arguments,-44} {command.Summary}");
    }

    private static int Fail(string message)
    {
        Console.Error.WriteLine(message);
        return 2;
    }
}
