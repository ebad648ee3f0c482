using System.Diagnostics;
using Norvo.Core.ErrorHandling;

namespace Norvo.Core.Util;

/// <summary>Runs a program and waits for it. The arguments are one text, so nothing that came from outside belongs
/// in them; no shell reads them.</summary>
public static class CommandLine
{
    /// <summary>The longest text of arguments, in characters.</summary>
    private const int MaxCommandLine = 1536;

    public static CommandLineResults Run(string command, string arguments) => RunSpecific(command, arguments, false);

    /// <summary>A run that fails is an answer with its exception.</summary>
    public static CommandLineResults RunSpecific(string command, string arguments, bool showCmdWindow)
    {
        const string tooLong = "Command line argument string is too long!";
        if (!Preconditions.True(arguments.Length <= MaxCommandLine, tooLong))
            return new CommandLineResults(new ArgumentException(tooLong));
        try
        {
            using var process = Process.Start(new ProcessStartInfo(command, arguments)
            {
                UseShellExecute = false,
                RedirectStandardOutput = true,
                RedirectStandardError = true,
                CreateNoWindow = !showCmdWindow,
            })!;
            // Both at the same time: a program whose pipe is full stands still.
            var errors = process.StandardError.ReadToEndAsync();
            var output = process.StandardOutput.ReadToEnd();
            process.WaitForExit();
            return new CommandLineResults(process.ExitCode, output, errors.Result, Line(output) + Line(errors.Result));
        }
        catch (Exception e)
        {
            return new CommandLineResults(e);
        }
    }

    public static CommandLineResults RunAndThrowOnError(string command, string arguments)
    {
        var results = Run(command, arguments);
        return results.ExitCode != 0 ? throw new Exception(results.CombinedOutput)
            : results.Exception is { } exception ? throw exception
            : results;
    }

    private static string Line(string text) => text == "" ? "" : text.Trim('\n', '\r') + Environment.NewLine;
}

public class CommandLineResults
{
    public CommandLineResults(int exitCode, string stdout, string stderr, string combinedOutput)
    {
        ExitCode = exitCode;
        StdOut = stdout;
        StdErr = stderr;
        CombinedOutput = combinedOutput;
    }

    public CommandLineResults(Exception exception) => Exception = exception;

    public int ExitCode { get; }

    public string? StdOut { get; }

    public string? StdErr { get; }

    /// <summary>Why the program did not run to its end; the texts are then missing.</summary>
    public Exception? Exception { get; }

    public string? CombinedOutput { get; }
}
