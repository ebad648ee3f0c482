/*
 * Runs a transport from TcpTransportFactory against the local test server: lines sent there and
 * back, refused connections, and disposal while a read is waiting. Failures come back as results
 * with an ErrorInfo or as zero bytes read, not as exceptions, so the tests compare values.
 */
using System.Text;
using Norvo.Core.Net;

namespace Norvo.Core.Tests.Net;

public class TcpTransportTests : NetworkTest
{
    private readonly TransportBase transport = new TcpTransportFactory().CreateTransport();

    public override void Dispose()
    {
        transport.Dispose();
        base.Dispose();
    }

    [Fact]
    public async Task LinesComeBackInOrder()
    {
        Assert.True((await transport.Connect("localhost", Server.LinePort, useSslConnection: false)).IsSuccessful);
        var sent = string.Concat(Enumerable.Range(1, 100).Select(each => $"line {each} é\n"));
        // The text ends with a line break, so Split leaves an empty last piece, which is dropped.
        foreach (var line in sent.Split('\n')[..^1])
            Assert.True((await transport.Write(line + "\n")).IsSuccessful);

        var received = new List<byte>();
        var buffer = new byte[99];
        // A read may end within a line or between the two bytes of an é, so the loop counts bytes
        // and the text is decoded only once, when it is whole.
        while (received.Count < Encoding.UTF8.GetByteCount(sent))
            received.AddRange(buffer.Take((await transport.Read(buffer, 0, buffer.Length)).BytesRead));
        Assert.Equal(sent, Encoding.UTF8.GetString([.. received]));

        Server.Dispose();
        Assert.Equal(0, (await transport.Read(buffer, 0, buffer.Length)).BytesRead);
    }

    [Theory]
    [InlineData("localhost", true, "Error connecting to localhost:")]
    [InlineData("example.com", false, "The connection to example.com:")]
    public async Task AServerThatCannotProveItselfIsRefused(string host, bool useSsl, string message)
    {
        var result = await transport.Connect(host, Server.TlsPort, useSsl);

        Assert.StartsWith(message, result.ErrorInfo!.Message);
    }

    [Fact]
    public async Task WhatIsDisposedMeanwhileFailsAndThrowsNothing()
    {
        await transport.Connect("localhost", Server.LinePort, useSslConnection: false);
        // Nothing was written, so there is no line to come back and this read is still waiting at
        // the disposal.
        var reading = transport.Read(new byte[1], 0, 1);

        transport.Dispose();
        transport.Dispose();

        Assert.Equal(0, (await reading).BytesRead);
        Assert.False(transport.Connected);
        Assert.Equal("TcpTransport is disposed", (await transport.Write("a")).ErrorInfo!.Message);
    }
}
