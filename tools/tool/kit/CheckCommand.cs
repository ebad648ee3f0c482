/*
 * Prints the message that twenty failed checks gather in one MultiPreconditions, after a single
 * failing check through Preconditions.
 */
using Norvo.Core.ErrorHandling;

namespace Tools.Kit;

public static class CheckCommand
{
    public static readonly ToolCommand Command = new(
        "check", "", "a check that fails, then the text that twenty of them leave", Run);

    private static int Run(string[] args)
    {
        Preconditions.NotNull(null, "The {0} is missing.", "key");

        // All twenty calls go to this one variable, whose ErrorMessage is read after the loop.
        var checks = default(MultiPreconditions);
        for (var number = 1; number <= 20; number++)
            checks.NotNullOrEmpty("", "Word {0} is missing.", number);
        Console.WriteLine(checks.ErrorMessage);
        return 0;
    }
}
