/*
 * Runs the sockets of two factories and notes their events as short texts. Listen subscribes to
 * the four events and puts them into a BlockingCollection, on which the test can wait; Until takes
 * them out up to the one asked for. The tests compare whole lists, so a missing, extra or
 * misplaced event fails them.
 */
using System.Collections.Concurrent;
using Norvo.Core.WebSocket;
using Norvo.Core.WebSocket.Impl;

namespace Norvo.Core.Tests.Net;

public class WebSocketTests : NetworkTest
{
    private readonly BlockingCollection<string> events = [];

    [Fact]
    public void MessagesGoBothWaysInOrderUntilBothSidesSayGoodbye()
    {
        using var socket = Listen(new WebSocketFactory());
        socket.Connect(Address, []);
        // Nobody waits for the open event here, so messages sent this early must not be lost.
        for (var message = 0; message < 100; message++)
            socket.Send($"{message} é");
        socket.Send([1, 2, 3]);
        socket.Close(1000, "enough");

        Assert.Equal(
            ["open", .. Enumerable.Range(0, 100).Select(each => $"{each} é"), "1 2 3", "close 1000 enough True"],
            Until("close"));
        Assert.Equal(ReadyState.Closed, socket.ReadyState);
    }

    [Fact]
    public void AServerThatIsGoneIsAnErrorAndTheEnd()
    {
        using var socket = Listen(new WebSocketFactory());
        socket.Connect(Address, []);
        Assert.Equal("open", events.Take());

        Server.Dispose();

        // 1006 stands for an end without a closing handshake. The reason is empty, which leaves
        // two spaces in the text.
        Assert.Equal(["error", "close 1006  False"], Until("close"));
    }

    [Fact]
    public void AMessageWithoutEndIsNotCollectedForEver()
    {
        using var socket = Listen(new WebSocketFactory());
        socket.Connect(Address, []);
        socket.Send(new byte[LibraryWebSocketWrapper.MostMessageBytes + 1]);

        Assert.Equal(["open", "error", "close 1006  False"], Until("close"));
    }

    [Fact]
    public void WithoutANetworkEverythingComesBack()
    {
        using var socket = Listen(new NoopWebSocketFactory());
        socket.Connect(Address, []);
        Assert.Equal(ReadyState.Open, socket.ReadyState);
        Assert.Equal("open", events.Take());
        socket.Send("hello");
        // This text makes the socket raise an error instead of sending it back.
        socket.Send("Error");
        socket.Close(1000, "enough");

        Assert.Equal(["hello", "error", "close 1000 enough True"], Until("close"));
    }

    private Uri Address => new($"ws://127.0.0.1:{Server.HttpPort}/socket");

    private WebSocketBase Listen(WebSocketFactoryBase factory)
    {
        var socket = factory.CreateWebSocket();
        socket.OnOpen += (_, _) => events.Add("open");
        // Bytes are written as numbers, so [1, 2, 3] becomes "1 2 3".
        socket.OnMessage += (_, args) => events.Add(args.Data.Match(text => text, bytes => string.Join(' ', bytes)));
        socket.OnError += (_, _) => events.Add("error");
        socket.OnClose += (_, args) => events.Add($"close {args.Code} {args.Reason} {args.WasClean}");
        return socket;
    }

    /// <summary>All events up to one that begins like this.</summary>
    private List<string> Until(string last)
    {
        var all = new List<string>();
        // The empty list is ruled out first, because all[^1] would throw on it. Take waits without
        // a limit, so ask only for an event that is sure to come.
        while (all is [] || !all[^1].StartsWith(last))
            all.Add(events.Take());
        return all;
    }
}
