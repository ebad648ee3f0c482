/*
 * Connects to a host over TCP, optionally encrypted, and works in both directions at once. Run
 * sends typed lines while the local function Print copies incoming bytes to the output. They share
 * the counter received, by which Run tells after the input ends whether answers still arrive.
 */
using Norvo.Core.Net;
using Norvo.Core.Util;

namespace Tools.Kit;

public static class LineCommand
{
    /// <summary>How long it listens for more after the last line was typed.</summary>
    private static readonly TimeSpan Silence = TimeSpan.FromSeconds(0.5);

    public static readonly ToolCommand Command = new(
        "line", "HOST PORT [--tls]", "sends the lines that you type and prints what comes back",
        args => Run(args[0], ConvertInvariant.ToInt32(args[1]), args.Contains("--tls")).GetAwaiter().GetResult());

    private static async Task<int> Run(string host, int port, bool isEncrypted)
    {
        using var transport = new TcpTransportFactory().CreateTransport();
        var result = await transport.Connect(host, port, isEncrypted);
        var received = 0;
        var printing = result.IsSuccessful ? Print() : Task.CompletedTask;
        // Ends when the input ends or a write fails; a failed connection skips it, so both
        // failures reach the message below.
        while (result.IsSuccessful && Console.ReadLine() is { } line)
            result = await transport.Write(line + "\n");
        if (!result.IsSuccessful)
        {
            Console.Error.WriteLine($"{result.ErrorInfo.Message}: {result.ErrorInfo.Exception?.Message}");
            return 1;
        }

        // Starting from -1 forces at least one wait. If received grows from 100 to 140 during a
        // wait, another follows; the loop ends after one that brings nothing new.
        for (var before = -1; before != received; )
        {
            before = received;
            await Task.WhenAny(printing, Task.Delay(Silence));
        }
        return 0;

        async Task Print()
        {
            using var output = Console.OpenStandardOutput();
            var buffer = new byte[4096];
            while ((await transport.Read(buffer, 0, buffer.Length)).BytesRead is > 0 and var count)
            {
                // Bytes are copied undecoded, so a character split between two reads stays whole.
                output.Write(buffer, 0, count);
                received += count;
            }
        }
    }
}
