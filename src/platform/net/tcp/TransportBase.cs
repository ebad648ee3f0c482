using System.Text;
using Norvo.Core.Util;

namespace Norvo.Core.Net;

/// <summary>A stream of bytes to a server and back. Tasks end on worker threads, with a failure and never with an
/// exception; one read and one write may run at a time.</summary>
public abstract class TransportBase : IDisposable
{
    public abstract bool Connected { get; }

    public abstract bool IsDisposed { get; }

    public abstract Task<Result> Connect(string host, int port, bool useSslConnection);

    /// <summary>Reads what has come, at most <paramref name="size"/> bytes; 0 when the other side has closed.</summary>
    public abstract Task<TransportReadResult> Read(byte[] readBuffer, int offset, int size);

    public abstract Task<Result> Write(byte[] bytes, int offset, int size);

    public Task<Result> Write(string message)
    {
        var bytes = Encoding.UTF8.GetBytes(message);
        return Write(bytes, 0, bytes.Length);
    }

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected abstract void Dispose(bool disposing);
}
