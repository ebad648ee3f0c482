/*
 * Adds up bytes and transfers separately for each direction and writes them, with averages, as one
 * line of text. The counters start at zero and change through Add alone; the averages are worked
 * out anew whenever ToString runs.
 */
using Norvo.Core.Util;

namespace Norvo.Core.Net;

/// <summary>What went over the network: to one address, for one place in the code, or altogether.</summary>
public sealed class NetworkTrafficInfo
{
    public ulong IncomingTransferredBytes { get; private set; }

    public ulong IncomingTransfers { get; private set; }

    public ulong OutgoingTransferredBytes { get; private set; }

    public ulong OutgoingTransfers { get; private set; }

    public override string ToString() =>
        $"outgoing={OutgoingTransferredBytes} bytes ({OutgoingTransfers} transfers), "
        + $"incoming={IncomingTransferredBytes} bytes ({IncomingTransfers} transfers), "
        + $"outgoing_average={Average(OutgoingTransferredBytes, OutgoingTransfers)} bytes, "
        + $"incoming_average={Average(IncomingTransferredBytes, IncomingTransfers)} bytes";

    /// <summary>
    /// One call is one transfer, even when size is zero. Two counters change in separate steps
    /// without a lock, so calls on one object must not overlap.
    /// </summary>
    internal void Add(bool isIncoming, ulong size)
    {
        if (isIncoming)
        {
            IncomingTransferredBytes += size;
            IncomingTransfers++;
        }
        else
        {
            OutgoingTransferredBytes += size;
            OutgoingTransfers++;
        }
    }

    /// <summary>
    /// Zero transfers give 0 instead of NaN. The cast keeps the fraction: 5 bytes in 2 transfers
    /// give 2.5.
    /// </summary>
    private static string Average(ulong bytes, ulong transfers) =>
        ConvertInvariant.ToString(transfers == 0 ? 0 : (double)bytes / transfers);
}
