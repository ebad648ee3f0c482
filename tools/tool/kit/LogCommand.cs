/*
 * Writes sample log lines of several levels under two class names. If a rules file is given, it
 * becomes the current configuration before the first line is logged; otherwise the present
 * configuration stays in force.
 */
using Norvo.Core.JLogger;

namespace Tools.Kit;

/// <summary>Two classes log, one of them from a worker thread too.</summary>
public static class LogCommand
{
    public static readonly ToolCommand Command = new(
        "log", "[RULES]", "lines of all levels, sent by the rules in a file such as |enable|Warn|.*|console", Run);

    private static int Run(string[] args)
    {
        if (args.Length > 0)
        {
            var rules = Config.LoadFromFile(args[0]);
            if (!rules.IsSuccessful)
            {
                Console.Error.WriteLine($"The rules in {args[0]} cannot be used: {rules.Error}.");
                return 1;
            }
            Config.Current = rules.Config;
        }

        Log<Baker>.Info("The oven has {0} degrees.", 220);
        Log<Baker>.Warn("The oven has {0} degrees, {1:0.0} % too many.", 240, 9.1);
        // Waiting here keeps the order: the worker's line is logged before the error that follows.
        Task.Run(() => Log<Courier>.Warn("{0} of {1} rolls are on their way.", 11, 12)).Wait();
        Log<Courier>.Error(new IOException("The street is closed."), "{0} waits.", "Customer 7");
        return 0;
    }

    /// <summary>
    /// These empty classes serve only as type arguments, so that the lines come from two different
    /// loggers.
    /// </summary>
    private sealed class Baker;

    private sealed class Courier;
}
