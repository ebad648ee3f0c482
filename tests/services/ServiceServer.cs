/*
 * A small HTTP server for tests on a free loopback port. The constructor starts Serve, which takes
 * one request at a time, records it, asks Answer for the response and sends that. A request is
 * recorded before it is answered, so a test that has its result also finds the request in
 * Requests. Dispose closes the listener, which ends the loop.
 */
using System.IO.Compression;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Norvo.Mvt.Services.Tests;

/// <summary>Answers as a test wants it, and remembers what it was asked.</summary>
public sealed class ServiceServer : IDisposable
{
    private readonly HttpListener listener = new();
    private readonly List<ServerRequest> requests = [];

    public ServiceServer()
    {
        // Port 0 lets the system pick a free port. This socket only finds the number, since the
        // prefix below needs a fixed one, and is closed before the HttpListener takes the port.
        using (var socket = new TcpListener(IPAddress.Loopback, 0))
        {
            socket.Start();
            Address = new($"http://{socket.LocalEndpoint}/");
        }
        listener.Prefixes.Add(Address.AbsoluteUri);
        listener.Start();
        // The loop runs on by itself. An exception from Answer would end it, so Answer has to
        // return something for every path that a test asks for.
        _ = Serve();
    }

    public Uri Address { get; }

    public Func<ServerRequest, ServerAnswer> Answer { get; set; } = _ => new("{}");

    public IReadOnlyList<ServerRequest> Requests => requests;

    public void Dispose() => listener.Close();

    private async Task Serve()
    {
        while (listener.IsListening)
        {
            var context = await listener.GetContextAsync();
            var headers = context.Request.Headers;
            var body = context.Request.InputStream;
            // Only the body is unpacked. The header stays in the record, so a test can still see
            // that the body came packed.
            if (headers["Content-Encoding"] == "gzip")
                body = new GZipStream(body, CompressionMode.Decompress);
            using var reader = new StreamReader(body);
            var request = new ServerRequest(
                context.Request.HttpMethod, context.Request.RawUrl!,
                headers.AllKeys.ToDictionary(name => name!.ToLowerInvariant(), name => headers[name]!),
                await reader.ReadToEndAsync());
            requests.Add(request);

            var answer = Answer(request);
            context.Response.StatusCode = answer.Status;
            foreach (var (name, value) in answer.Headers)
                context.Response.Headers[name] = value;
            context.Response.Close(Encoding.UTF8.GetBytes(answer.Body), willBlock: true);
        }
    }
}

/// <param name="Headers">By their names in lower case.</param>
/// <param name="Body">Unpacked.</param>
public sealed record ServerRequest(string Method, string Path, Dictionary<string, string> Headers, string Body);

public sealed record ServerAnswer(string Body, int Status = 200, params (string Name, string Value)[] Headers)
{
    /// <summary>A refusal of the gateway before the services.</summary>
    public static ServerAnswer Refusal(string category, string message = "") =>
        new("{}", 403, ("ERROR-CATEGORY", category), ("ERROR-MESSAGE", message));
}
