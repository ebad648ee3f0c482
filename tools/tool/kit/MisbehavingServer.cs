/*
 * Runs three loopback listeners that misbehave as the request path demands. The constructor starts
 * an Accept loop for each, which hands every client to Serve, and that runs the protocol's
 * handler. ServeTls only wraps the stream and goes on to ServeHttp, so both share the routes and
 * the counts. In ServeHttp the first path segment picks the behaviour and the rest is its
 * argument; leaving a handler closes the connection. Dispose cancels one token that ends loops,
 * delays and open connections alike.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;
using System.Threading;

namespace Tools.Kit;

/// <summary>Does on demand what servers and networks do on bad days. It listens on this machine only, on three ports:
/// HTTP, the same over TLS with a certificate that nobody knows, and one that sends every line back.</summary>
public sealed class MisbehavingServer : IDisposable
{
    /// <summary>
    /// Ends the accept loops, cuts the delay of "slow" short and disposes the clients still
    /// connected.
    /// </summary>
    private readonly CancellationTokenSource stop = new();
    /// <summary>
    /// Keyed by path without the query and shared by all HTTP and TLS connections, which run in
    /// parallel.
    /// </summary>
    private readonly ConcurrentDictionary<string, int> requests = new();
    private readonly X509Certificate2 certificate = MakeCertificate();
    /// <summary>
    /// The order is fixed: HTTP, TLS, lines. The port properties rely on these indexes.
    /// </summary>
    private readonly TcpListener[] listeners;
    /// <summary>
    /// Changed only through Interlocked, because connections come and go on different threads.
    /// </summary>
    private int openConnections;

    /// <param name="firstPort">The others follow it; 0 takes any that are free.</param>
    public MisbehavingServer(int firstPort = 0)
    {
        Func<Stream, Task>[] protocols = [ServeHttp, ServeTls, ServeLines];
        // With 8100 the listeners get 8100, 8101 and 8102. With 0 each asks the system for a free
        // port.
        listeners = Array.ConvertAll(protocols, _ => new TcpListener(
            IPAddress.Loopback, firstPort == 0 ? 0 : firstPort++));
        for (var each = 0; each < protocols.Length; each++)
        {
            // Start must precede Accept, as a listener accepts only once started. It throws a
            // SocketException if the port is taken.
            listeners[each].Start();
            // The task is not awaited: it runs until the token is cancelled.
            _ = Accept(listeners[each], protocols[each]);
        }
    }

    public int HttpPort => PortOf(0);

    public int TlsPort => PortOf(1);

    public int LinePort => PortOf(2);

    public string Address => $"http://127.0.0.1:{HttpPort}";

    public int OpenConnections => openConnections;

    /// <summary>How many requests for this path have come.</summary>
    public int CountOf(string path) => requests.GetValueOrDefault(path);

    public void Dispose()
    {
        // Cancelling comes first, so that the accept loops end with the cancellation that they
        // catch, not with the error of a disposed listener.
        stop.Cancel();
        foreach (var listener in listeners)
            listener.Dispose();
    }

    private static X509Certificate2 MakeCertificate()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var names = new SubjectAlternativeNameBuilder();
        names.AddDnsName("localhost");
        names.AddIpAddress(IPAddress.Loopback);
        var request = new CertificateRequest("CN=localhost", key, HashAlgorithmName.SHA256);
        request.CertificateExtensions.Add(names.Build());
        using var made = request.CreateSelfSigned(DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddDays(1));
        // Some systems serve only with a key that has been in a file.
        return X509CertificateLoader.LoadPkcs12(made.Export(X509ContentType.Pfx), null);
    }

    /// <summary>
    /// Ends when the other side closes. ReadLine strips the line end, so "hi\r\n" comes back as
    /// "hi\n".
    /// </summary>
    private static async Task ServeLines(Stream stream)
    {
        using var reader = new StreamReader(stream);
        while (await reader.ReadLineAsync() is { } line)
            await stream.WriteAsync(Encoding.UTF8.GetBytes(line + "\n"));
    }

    /// <summary>
    /// A given length changes only what the head announces, not what is sent: 1000 with a body of
    /// 500 bytes leaves the client waiting for the other 500. Each entry in headers must bring its
    /// own line end.
    /// </summary>
    private static async Task Answer(
        Stream stream, int status, byte[] body, int? length = null, string headers = "")
    {
        // Puts a space where a capital follows a small letter: NotFound becomes "Not Found", while
        // OK stays as it is.
        var reason = Regex.Replace($"{(HttpStatusCode)status}", "(?<=[a-z])(?=[A-Z])", " ");
        var head = $"HTTP/1.1 {status} {reason}\r\n{headers}Content-Length: {length ?? body.Length}\r\n\r\n";
        await stream.WriteAsync((byte[])[.. Encoding.ASCII.GetBytes(head), .. body]);
    }

    private static async Task EchoMessages(Stream stream, string? key)
    {
        // The WebSocket handshake demands this proof: the client's key joined to a fixed text,
        // hashed with SHA-1 and encoded in Base64.
        var accept = Convert.ToBase64String(
            SHA1.HashData(Encoding.ASCII.GetBytes(key + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11")));
        await stream.WriteAsync(Encoding.ASCII.GetBytes(
            "HTTP/1.1 101 Switching Protocols\r\nUpgrade: websocket\r\nConnection: Upgrade\r\n"
            + $"Sec-WebSocket-Accept: {accept}\r\n\r\n"));
        // This call does no handshake of its own, so the 101 answer must have been sent before.
        using var socket = WebSocket.CreateFromStream(stream, new WebSocketCreationOptions { IsServer = true });
        var buffer = new byte[16 * 1024];
        while (true)
        {
            var received = await socket.ReceiveAsync(buffer, CancellationToken.None);
            if (received.MessageType == WebSocketMessageType.Close)
                break;
            // A message of 20,000 bytes doesn't fit the buffer and arrives in pieces. Passing
            // EndOfMessage on makes the echo one message again.
            var message = new ArraySegment<byte>(buffer, 0, received.Count);
            await socket.SendAsync(message, received.MessageType, received.EndOfMessage, CancellationToken.None);
        }
        // The loop ends only on a close message, so a status is there to send back.
        await socket.CloseAsync(socket.CloseStatus!.Value, socket.CloseStatusDescription, CancellationToken.None);
    }

    /// <summary>
    /// Asks the started listener, so the port is right even where the system chose it.
    /// </summary>
    private int PortOf(int listener) => ((IPEndPoint)listeners[listener].LocalEndpoint).Port;

    private async Task Accept(TcpListener listener, Func<Stream, Task> serve)
    {
        try
        {
            // Serve is not awaited, so a client that hangs doesn't hold up the next.
            while (true)
                _ = Serve(await listener.AcceptTcpClientAsync(stop.Token), serve);
        }
        catch (OperationCanceledException)
        {
            // Stopped.
        }
    }

    private async Task Serve(TcpClient client, Func<Stream, Task> serve)
    {
        Interlocked.Increment(ref openConnections);
        // Disposing the client on stop makes its pending reads and writes fail, which frees a
        // handler stuck in them. The count falls only after this block has closed the client.
        using (client)
        using (stop.Token.Register(client.Dispose))
        {
            try
            {
                // Any failure, a malformed request included, just closes this connection. Catching
                // it here also lets the decrement below run.
                await serve(client.GetStream());
            }
            catch (Exception)
            {
                // The other side left, or we do.
            }
        }
        Interlocked.Decrement(ref openConnections);
    }

    private async Task ServeTls(Stream stream)
    {
        using var encrypted = new SslStream(stream);
        await encrypted.AuthenticateAsServerAsync(certificate);
        await ServeHttp(encrypted);
    }

    private async Task ServeHttp(Stream stream)
    {
        // One character for each byte, so that the reader serves heads and bodies.
        using var reader = new StreamReader(stream, Encoding.Latin1);
        // One pass for each request, so a connection can carry several. A closed stream or an
        // empty line ends it.
        while (await reader.ReadLineAsync() is { Length: > 0 } requestLine)
        {
            var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
            while (await reader.ReadLineAsync() is { Length: > 0 } line)
            {
                // Only the first colon separates, so "Host: localhost:8100" keeps its port.
                var pair = line.Split(':', 2);
                headers[pair[0]] = pair[1].Trim();
            }
            var length = headers.GetValueOrDefault("Content-Length", "0");
            // The body is read even where no route uses it; otherwise its text would be taken for
            // the next request line.
            var body = new char[int.Parse(length, CultureInfo.InvariantCulture)];
            if (body.Length > 0)
                await reader.ReadBlockAsync(body);

            var words = requestLine.Split(' ');
            var path = words[1].Split('?')[0];
            // The count includes the present request, so the first one sees 1.
            var count = requests.AddOrUpdate(path, 1, (_, before) => before + 1);
            // "/flaky/2" gives "", "flaky" and "2". The limit of 3 keeps later slashes in the
            // argument, as "moved" needs for its target.
            var parts = path.Split('/', 3);
            var argument = parts.ElementAtOrDefault(2) ?? "";
            // An argument that is no number leaves 0, so "slow" then doesn't wait and "bytes"
            // sends an empty body.
            int.TryParse(argument, CultureInfo.InvariantCulture, out var number);
            switch (parts[1])
            {
                case "ok":
                    await Answer(stream, 200, "ok"u8.ToArray());
                    break;
                case "echo":
                    await Answer(stream, 200, JsonSerializer.SerializeToUtf8Bytes(new
                    {
                        method = words[0], headers, body = Encoding.UTF8.GetString(Encoding.Latin1.GetBytes(body)),
                    }));
                    break;
                case "status":
                    await Answer(stream, number, Encoding.ASCII.GetBytes($"This is {number}."));
                    break;
                case "slow":
                    await Task.Delay(number, stop.Token);
                    goto case "ok";
                case "silent":
                    // Reads on until the client closes, which keeps the connection open without an
                    // answer.
                    await reader.ReadToEndAsync();
                    return;
                case "drip":
                    await Answer(stream, 200, new byte[500], length: 1000);
                    goto case "silent";
                case "cut":
                    await Answer(stream, 200, new byte[500], length: 1000);
                    // Returning closes the connection while the client still expects 500 bytes.
                    return;
                case "drop":
                    return;
                // For "/flaky/2" requests 1 and 2 are dropped and the third reaches the case
                // below. Another number is another path with its own count.
                case "flaky" when count <= number:
                    return;
                case "flaky":
                    goto case "ok";
                case "bytes":
                    await Answer(stream, 200, new byte[number]);
                    break;
                case "moved":
                    await Answer(stream, 302, [], headers: $"Location: {argument}\r\n");
                    break;
                case "socket":
                    await EchoMessages(stream, headers.GetValueOrDefault("Sec-WebSocket-Key"));
                    // The connection now speaks WebSocket, so no further HTTP request can follow.
                    return;
                default:
                    await Answer(stream, 404, []);
                    break;
            }
        }
    }
}
