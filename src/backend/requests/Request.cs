using System.Buffers;
using System.IO.Compression;
using LocalBackend.Data;
using LocalBackend.Players;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace LocalBackend.Requests;

/// <summary>What a route works with: the request's parts and, from the first look at <see cref="Data"/> on, the one
/// transaction of all that it does.</summary>
internal sealed class Request(HttpRequest http, Database database, DateTimeOffset now) : IDisposable
{
    public const int MaxBodySize = 256 * 1024;

    private byte[] body = [];
    private Fields? fields;
    private Transaction? data;

    public DateTimeOffset Now => now;

    /// <summary>Null on public routes, and as long as nobody has looked at the token.</summary>
    public Player? Caller { get; set; }

    public string? Authorization => http.Headers.Authorization;

    public Fields Fields => fields ??= Fields.Parse(body);

    public Transaction Data => data ??= database.Begin();

    /// <summary>A part of the path that the route has in braces.</summary>
    public string GetPart(string name) => (string)http.RouteValues[name]!;

    public async Task ReadBody()
    {
        var stream = http.Headers.ContentEncoding.ToString() switch
        {
            "" => http.Body,
            "gzip" => new GZipStream(http.Body, CompressionMode.Decompress),
            _ => throw new Refusal(415, "unknown_encoding", "A body comes plain or as gzip."),
        };
        var buffer = ArrayPool<byte>.Shared.Rent(MaxBodySize + 1);
        try
        {
            var size = await stream.ReadAtLeastAsync(buffer, MaxBodySize + 1, throwOnEndOfStream: false);
            if (size > MaxBodySize)
                throw new Refusal(413, "too_large", $"A body has at most {MaxBodySize} bytes.");
            body = buffer[..size];
        }
        catch (InvalidDataException)
        {
            throw Refusal.BadRequest("The body is no gzip.");
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(buffer);
        }
    }

    public void Commit() => data?.Commit();

    public void Dispose() => data?.Dispose();
}
