/*
 * Tests running a program and collecting its exit code, output and errors, where a failed start is
 * reported in the results and not thrown.
 */
using System.ComponentModel;
using Norvo.Core.Util;

namespace Norvo.Core.Tests.Util;

public class CommandLineTests
{
    [Fact]
    public void Collects_what_a_program_writes()
    {
        var results = CommandLine.Run("sh", "-c \"printf 'a\\r\\n'; printf bad >&2; exit 2\"");
        Assert.Equal((2, "a\r\n", "bad"), (results.ExitCode, results.StdOut, results.StdErr));
        // The combined text is put together by lines, so "\r\n" and the missing line end after
        // "bad" both become the newline of the platform.
        Assert.Equal($"a{Environment.NewLine}bad{Environment.NewLine}", results.CombinedOutput);
        Assert.Equal($"bad{Environment.NewLine}", Assert.Throws<Exception>(
            () => CommandLine.RunAndThrowOnError("sh", "-c \"printf bad >&2; exit 2\"")).Message);
    }

    /// <summary>
    /// A million bytes are more than a pipe normally holds, so the program would block if its
    /// errors were not read while it runs.
    /// </summary>
    [Fact]
    public void A_full_error_pipe_does_not_stall_the_program() =>
        Assert.Equal(1_000_000, CommandLine.Run("sh", "-c \"head -c 1000000 /dev/zero >&2\"").StdErr?.Length);

    [Fact]
    public void A_failed_start_is_an_answer()
    {
        Assert.IsType<Win32Exception>(CommandLine.Run("/no/such/program", "").Exception);
        // Arguments may have up to 1536 characters, and one more is refused.
        Assert.Null(CommandLine.Run("true", new string('x', 1536)).Exception);
        Assert.IsType<ArgumentException>(CommandLine.Run("true", new string('x', 1537)).Exception);
    }
}
