/*
 * Starts a MisbehavingServer, prints its addresses and routes, and then keeps the process alive
 * until it is stopped from outside. A port that can't be opened gives a message and exit code 1.
 */
using System.Net.Sockets;
using System.Threading;

namespace Tools.Kit;

public static class ServerCommand
{
    private const int DefaultPort = 8100;

    public static readonly ToolCommand Command = new(
        "server", "[PORT]", "a server for tests that does everything wrong, until Ctrl+C", Run);

    private static int Run(string[] args)
    {
        try
        {
            // The number is the first of three ports in a row, so 8100 needs 8101 and 8102 free as
            // well. With 0 the system chooses, which is why the text below asks the server for its
            // ports.
            using var server = new MisbehavingServer(args is [var port] ? int.Parse(port) : DefaultPort);
            Console.WriteLine($"""
                http://127.0.0.1:{server.HttpPort}    https://localhost:{server.TlsPort} (unknown certificate)
                  /ok  /echo  /status/N  /bytes/N  /moved/URL  /slow/MS
                  /silent    never answers
                  /drip      sends half a body, then nothing
                  /cut       sends half a body and closes
                  /drop      closes without an answer
                  /flaky/N   drops N times, then answers
                ws://127.0.0.1:{server.HttpPort}/socket    sends every message back
                127.0.0.1 {server.LinePort}    sends every line back
                """);
            // The server works in background tasks, so this thread must not return: that would
            // dispose it.
            Thread.Sleep(Timeout.Infinite);
            return 0;
        }
        catch (SocketException e)
        {
            Console.Error.WriteLine($"The server can't start: {e.Message}.");
            return 1;
        }
    }
}
