/*
 * Writes a request body in pieces and reports the share written after each, as a number up to 1.
 * An empty body writes and reports nothing.
 */
using System.Net;
using System.Net.Http;

namespace Norvo.Core.Net.EngineWebRequestImplementation;

/// <summary>A body that tells how much of it has gone out.</summary>
internal sealed class UploadContent(byte[] body, Action<float> progressed) : HttpContent
{
    private const int PieceLength = 16 * 1024;

    protected override async Task SerializeToStreamAsync(Stream stream, TransportContext? context)
    {
        for (var sent = 0; sent < body.Length; sent += PieceLength)
        {
            await stream.WriteAsync(body.AsMemory(sent, Math.Min(PieceLength, body.Length - sent)));
            // The last piece may be short, hence the cap: 40000 bytes report 0.41, 0.82 and then 1
            // instead of 1.23.
            progressed(Math.Min(1, (float)(sent + PieceLength) / body.Length));
        }
    }

    protected override bool TryComputeLength(out long length)
    {
        // A known length lets the client announce it in advance instead of sending the body in
        // chunks.
        length = body.Length;
        return true;
    }
}
