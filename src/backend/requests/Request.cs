using System.Buffers;
using System.Globalization;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using LocalBackend.Data;
using LocalBackend.Identity;
using Microsoft.AspNetCore.Http;

namespace LocalBackend.Requests;

/// <summary>What a route works with.</summary>
internal sealed class Request(HttpRequest http, Routes routes, Database database, DateTimeOffset now)
{
    public const int MaxBodySize = 256 * 1024;

    private readonly string[] path = http.Path.Value!.TrimStart('/').Split('/');

    private byte[] body = [];
    private Fields? fields;
    private Transaction? data;
    private Route? route;

    /// <summary>The game's number with its servers.</summary>
    public int AppId => routes.AppId;

    public DateTimeOffset Now => now;

    /// <summary>Null on public routes, and as long as nobody has looked at the token.</summary>
    public Player? Caller { get; set; }

    public Route Route => route ??= routes.Find(http.Method, path);

    /// <summary>The same for a request and its repeats; null if the sender never repeats one.</summary>
    public string? Id => http.Headers["Request-Id"] is [{ } id] ? PlainName.Check(id) : null;

    /// <summary>The back end's address, as the sender knows it.</summary>
    public Uri Root => new($"http://{http.Host}/");

    public string? Authorization => http.Headers.Authorization;

    public Fields Fields => fields ??= Fields.Parse(body);

    /// <summary>Whatever a route does with it counts as a whole, or not at all if the route ends in an exception.
    /// </summary>
    public Transaction Data => data!;

    /// <summary>The same for the same request sent again, and for no other.</summary>
    public string Fingerprint =>
        Convert.ToHexString(SHA256.HashData([.. Encoding.UTF8.GetBytes($"{http.Method} {http.Path}\n"), .. body]));

    /// <summary>A part of the path that the route has in braces.</summary>
    public string? FindPart(string name) =>
        Array.IndexOf(Route.Parts, $"{{{name}}}") is >= 0 and var index ? path[index] : null;

    public string? FindQuery(string name) => http.Query[name];

    public long GetQueryNumber(string name, long least, long most) =>
        long.TryParse(FindQuery(name), CultureInfo.InvariantCulture, out var number)
        && number >= least && number <= most
            ? number
            : throw Fields.Bad($"\"{name}\" must be a whole number from {least} to {most}.");

    /// <summary>Lets in programs on this machine alone, and past the plain files only the game. A web page must not
    /// reach the players' data: it has an origin, or a host of its own that leads here.</summary>
    public void CheckSender()
    {
        var headers = http.Headers;
        if (http.Host.Host is not ("127.0.0.1" or "localhost") || headers.Origin.Count > 0)
            throw new Refusal(403, Refusal.NotTheGame, "Only programs on this machine get answers.");
        if (Route.IsFile)
            return;
        if (headers["app-id"] != AppId.ToString(CultureInfo.InvariantCulture))
            throw new Refusal(403, Refusal.NotTheGame, "The header \"app-id\" must name the game.");
        if (headers["auth-type"] == "app")
            throw new Refusal(403, Refusal.NoPlayersApp, "No app acts for its players here.");
    }

    /// <summary>The size limit is that of the unpacked body.</summary>
    public async Task ReadBody()
    {
        var stream = http.Headers.ContentEncoding.ToString() switch
        {
            "" => http.Body,
            "gzip" => new GZipStream(http.Body, CompressionMode.Decompress),
            _ => throw new Refusal(415, Refusal.BadBody, "A body comes plain or as gzip."),
        };
        var buffer = ArrayPool<byte>.Shared.Rent(MaxBodySize + 1);
        try
        {
            var size = await stream.ReadAtLeastAsync(buffer, MaxBodySize + 1, throwOnEndOfStream: false);
            if (size > MaxBodySize)
                throw new Refusal(413, Refusal.BadBody, $"A body has at most {MaxBodySize} bytes.");
            body = buffer[..size];
        }
        catch (InvalidDataException)
        {
            throw new Refusal(400, Refusal.BadBody, "The body is no gzip.");
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(buffer);
        }
    }

    public Answer Work() => Route.IsFile ? Route.Answer(this) : database.Work(transaction =>
    {
        data = transaction;
        return Route.Answer(this);
    });
}
