/*
 * Opens a WebSocket, sends typed lines as messages and prints the replies from an event handler.
 * The close event completes a task, which stops the input loop and decides the exit code.
 */
using Norvo.Core.WebSocket;

namespace Tools.Kit;

public static class SocketCommand
{
    public static readonly ToolCommand Command = new(
        "socket", "URL", "sends the lines that you type as messages and prints what comes back", Run);

    private static int Run(string[] args)
    {
        var end = new TaskCompletionSource<WebSocketCloseEventArgs>();
        using var socket = new WebSocketFactory().CreateWebSocket();
        // The handlers are attached before Connect, so that no early event is missed. Binary
        // messages are only counted.
        socket.OnMessage += (_, message) =>
            Console.WriteLine(message.Data.Match(text => text, bytes => $"{bytes.Length} bytes"));
        socket.OnClose += (_, close) => end.SetResult(close);
        socket.Connect(new(args[0]), []);
        while (!end.Task.IsCompleted && Console.ReadLine() is { } line)
            socket.Send(line);
        socket.Close(1000, "");

        // Blocks until the close event has come, so late replies can still be printed.
        if (end.Task.GetAwaiter().GetResult().WasClean)
            return 0;
        Console.Error.WriteLine("The connection was lost.");
        return 1;
    }
}
