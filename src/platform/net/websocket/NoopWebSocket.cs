/*
 * Stands in for a server by raising events straight from the calls. Messages, errors and the close
 * event reach handlers on the caller's thread before Send or Close returns; the open event comes
 * from a pool thread.
 */
using Norvo.Core.ErrorHandling;

namespace Norvo.Core.WebSocket.Impl;

/// <summary>A connection to itself: every message comes back. The text "error" comes back as an error.</summary>
internal sealed class NoopWebSocket : WebSocketBase
{
    private ReadyState readyState = ReadyState.Closed;

    public override ReadyState ReadyState => readyState;

    public override void Connect(Uri url, IReadOnlyCollection<string> protocols)
    {
        if (!(Preconditions.NotNull(url, "url") & Preconditions.NotNull(protocols, "protocols")))
            return;
        readyState = ReadyState.Open;
        // ReadyState is Open already, though handlers may hear of it after Connect has returned.
        Task.Run(() => FireOnOpen(WebSocketOpenEventArgs.Empty));
    }

    public override void Send(string data)
    {
        if (!Preconditions.NotNull(data, "data"))
            return;
        // The case doesn't matter: "Error" raises an error too. The same word sent as bytes is
        // echoed.
        if (data.Equals("ERROR", StringComparison.OrdinalIgnoreCase))
            FireOnError(WebSocketErrorEventArgs.Empty);
        else
            FireOnMessage(new(data));
    }

    public override void Send(byte[] data)
    {
        if (Preconditions.NotNull(data, "data"))
            FireOnMessage(new(data));
    }

    public override void Close(ushort code, string reason)
    {
        // Set first, so that close handlers see Closed.
        readyState = ReadyState.Closed;
        FireOnClose(new(code, reason, wasClean: true));
    }
}
