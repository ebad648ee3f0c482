/*
 * Holds the outcome of a read; with an error BytesRead is 0, so look at the error first.
 */
using Norvo.Core.Util;

namespace Norvo.Core.Net;

public class TransportReadResult : Result
{
    public TransportReadResult(int bytesRead) => BytesRead = bytesRead;

    public TransportReadResult(ErrorInfo errorInfo)
        : base(errorInfo)
    {
    }

    public int BytesRead { get; }
}
