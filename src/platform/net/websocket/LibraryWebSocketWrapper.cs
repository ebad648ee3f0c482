/*
 * Carries text and binary messages over a ClientWebSocket. Connect starts Open under the sending
 * lock and Run beside it; Run waits for the opening, raises the open event, lets Receive read
 * until the end and then raises the close event. Messages and goodbyes take the same lock, so they
 * line up behind the opening and one another. One cancellation source cuts off whatever still
 * waits once a goodbye has had its time.
 */
using System.Net.WebSockets;
using System.Text;
using System.Threading;
using Norvo.Core.ErrorHandling;
using Norvo.Core.Net;
using Norvo.Core.Net.EngineWebRequestImplementation;
using Norvo.Core.Tasks;

namespace Norvo.Core.WebSocket;

/// <summary>A connection over the network, encrypted unless the server runs on this machine. It is good for one
/// <see cref="Connect"/> and ends with one close event. What is sent before it opens waits for that.</summary>
public sealed class LibraryWebSocketWrapper : WebSocketBase
{
    /// <summary>A longer message ends the connection.</summary>
    public const int MostMessageBytes = 4 * 1024 * 1024;

    /// <summary>
    /// The code of the close event whenever Receive doesn't return normally.
    /// </summary>
    private const ushort NoGoodbye = 1006;

    /// <summary>How long the other side may take to answer a goodbye.</summary>
    private static readonly TimeSpan GoodbyeTime = TimeSpan.FromSeconds(1);

    private readonly TaskLock sending = new();
    private readonly CancellationTokenSource cancellation = new();
    private ClientWebSocket? websocket;

    /// <summary>
    /// Before Connect there is no client, which counts as Closed, as does an aborted connection.
    /// </summary>
    public override ReadyState ReadyState => !Preconditions.NotNull(websocket, "websocket")
        ? ReadyState.Closed
        : websocket!.State switch
        {
            WebSocketState.None or WebSocketState.Connecting => ReadyState.Connecting,
            WebSocketState.Open => ReadyState.Open,
            WebSocketState.CloseSent or WebSocketState.CloseReceived => ReadyState.Closing,
            _ => ReadyState.Closed,
        };

    public override void Connect(Uri url, IReadOnlyCollection<string> protocols)
    {
        // The single & runs all three checks even when the first fails. The last one refuses a
        // second Connect.
        if (!(Preconditions.NotNull(url, "url") & Preconditions.NotNull(protocols, "protocols")
            & Preconditions.Null(websocket, "websocket")))
            return;
        var client = websocket = new();
        // The lock is requested before Connect returns, so that a Send right after it queues
        // behind the opening.
        var opening = sending.Lock(() => Task.Run(() => Open(client, url, protocols)));
        Task.Run(() => Run(client, opening));
    }

    public override void Send(string data)
    {
        if (Preconditions.NotNull(websocket, "websocket") & Preconditions.NotNull(data, "data"))
            Send(Encoding.UTF8.GetBytes(data), WebSocketMessageType.Text);
    }

    public override void Send(byte[] data)
    {
        if (Preconditions.NotNull(websocket, "websocket") & Preconditions.NotNull(data, "data"))
            Send(data, WebSocketMessageType.Binary);
    }

    public override void Close(ushort code, string reason)
    {
        if (Preconditions.NotNull(websocket, "websocket"))
            sending.Lock(() => SayGoodbye((WebSocketCloseStatus)code, reason));
    }

    /// <summary>Does not block: the goodbye has a second, then the connection is cut.</summary>
    protected override void Dispose(bool disposing)
    {
        // Never connected, so there is nobody to say goodbye to and no close event.
        if (websocket is null)
            return;
        Close((ushort)WebSocketCloseStatus.NormalClosure, "");
        // Counts from now, so an opening or a message that hangs can't hold the goodbye back for
        // ever. SayGoodbye restarts the time: a goodbye sent after 0.4 seconds moves the cut from
        // 1 second to 1.4.
        cancellation.CancelAfter(GoodbyeTime);
    }

    private void Send(byte[] data, WebSocketMessageType type) =>
        sending.Lock(() => websocket!.SendAsync(data, type, endOfMessage: true, cancellation.Token));

    private async Task SayGoodbye(WebSocketCloseStatus code, string? reason)
    {
        try
        {
            // Sends the goodbye without waiting for the answer, which Receive picks up as the one
            // reader of the connection.
            await websocket!.CloseOutputAsync(code, reason, cancellation.Token);
        }
        finally
        {
            // Also after a failed goodbye, or Receive could wait for ever on a silent server.
            cancellation.CancelAfter(GoodbyeTime);
        }
    }

    private async Task Open(ClientWebSocket client, Uri url, IEnumerable<string> protocols)
    {
        // Thrown inside the opening task, so the caller of Connect sees it as an error event and a
        // close event, not as an exception.
        if (url.Scheme != Uri.UriSchemeWss && !ThisMachine.Is(url))
            throw TransferException.AddressNotAllowed;
        // Options can't be changed once connecting has begun.
        foreach (var protocol in protocols)
            client.Options.AddSubProtocol(protocol);
        await client.ConnectAsync(url, HttpConnections.Client, cancellation.Token);
    }

    private async Task Run(ClientWebSocket client, Task opening)
    {
        // Stands for every end by exception: a failed opening, a lost connection, a message too
        // long or a cut.
        var end = new WebSocketCloseEventArgs(NoGoodbye, "", wasClean: false);
        try
        {
            await opening;
            FireOnOpen(new());
            end = await Receive(client);
        }
        catch (Exception)
        {
            // After a cancellation the end is expected, so the close event comes without an error
            // event.
            if (!cancellation.IsCancellationRequested)
                FireOnError(new());
        }
        // Comes before the close event, so that its handlers find ReadyState at Closed.
        client.Dispose();
        FireOnClose(end);
    }

    private async Task<WebSocketCloseEventArgs> Receive(ClientWebSocket client)
    {
        var piece = new byte[16 * 1024];
        using var message = new MemoryStream();
        while (true)
        {
            var received = await client.ReceiveAsync(piece.AsMemory(), cancellation.Token);
            if (received.MessageType == WebSocketMessageType.Close)
                break;
            message.Write(piece, 0, received.Count);
            // Checked after each piece, so an endless message can't fill the memory. Exactly 4
            // MiB, or 256 full pieces, passes; one byte more throws.
            if (message.Length > MostMessageBytes)
                throw TransferException.TooLarge;
            if (!received.EndOfMessage)
                continue;
            // A copy, so handlers may keep it while the stream is used again for the next message.
            var bytes = message.ToArray();
            FireOnMessage(received.MessageType == WebSocketMessageType.Text
                ? new(Encoding.UTF8.GetString(bytes))
                : new(bytes));
            message.SetLength(0);
        }

        var code = client.CloseStatus ?? WebSocketCloseStatus.Empty;
        // CloseReceived means that the other side spoke first and is still owed an answer; it gets
        // its own code back. If that answer fails, the exception makes Run report an unclean end.
        if (client.State == WebSocketState.CloseReceived)
            await sending.Lock(() => SayGoodbye(code, client.CloseStatusDescription));
        return new((ushort)code, client.CloseStatusDescription ?? "", wasClean: true);
    }
}
