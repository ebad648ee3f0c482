/*
 * Adds up bytes and transfers separately for reading and writing, and remembers who caused them.
 * StorageScopeManager calls Add under its own lock, since there is none here; it also fills the
 * two size lists itself, because Add does not touch them.
 */
namespace Norvo.Core.Util.Storage.Profiling;

/// <summary>What was read and written: of one file, in one scope, or altogether.</summary>
public sealed class StorageTransferInfo
{
    /// <summary>
    /// A set, so a caller that transfers many times is listed once.
    /// </summary>
    private readonly HashSet<string> transferCallers = [];

    public StorageTransferInfo()
    {
    }

    /// <summary>
    /// Copies the lists and the set as well, so that later additions to one object do not show in
    /// the other.
    /// </summary>
    public StorageTransferInfo(StorageTransferInfo other)
    {
        InputBytes = other.InputBytes;
        InputBytesList = [.. other.InputBytesList];
        OutputBytes = other.OutputBytes;
        OutputBytesList = [.. other.OutputBytesList];
        InputTransfers = other.InputTransfers;
        OutputTransfers = other.OutputTransfers;
        transferCallers = [.. other.transferCallers];
    }

    public ulong InputBytes { get; private set; }

    /// <summary>The size of each read; kept for files only.</summary>
    public List<ulong> InputBytesList { get; } = [];

    public ulong OutputBytes { get; private set; }

    /// <summary>The size of each write; kept for files only.</summary>
    public List<ulong> OutputBytesList { get; } = [];

    public ulong InputTransfers { get; private set; }

    public ulong OutputTransfers { get; private set; }

    public string[] TransferCallers => [.. transferCallers];

    /// <summary>
    /// A transfer of zero bytes is detected too, because it raises the number of transfers.
    /// </summary>
    public bool IsTransferDetected => (InputBytes | OutputBytes | InputTransfers | OutputTransfers) != 0;

    /// <summary>
    /// Converted before dividing, so 10 bytes in 4 transfers give 2.5 and not 2; no transfers give
    /// 0.
    /// </summary>
    internal double InputAverage => InputTransfers == 0 ? 0 : (double)InputBytes / InputTransfers;

    internal double OutputAverage => OutputTransfers == 0 ? 0 : (double)OutputBytes / OutputTransfers;

    public override string ToString() =>
        $"output={OutputBytes} bytes ({OutputTransfers} transfers), "
        + $"input={InputBytes} bytes ({InputTransfers} transfers), "
        + $"output_average={ConvertInvariant.ToString(OutputAverage)} bytes, "
        + $"input_average={ConvertInvariant.ToString(InputAverage)} bytes";

    internal void Add(bool isInput, ulong size)
    {
        if (isInput)
        {
            InputBytes += size;
            InputTransfers++;
        }
        else
        {
            OutputBytes += size;
            OutputTransfers++;
        }
    }

    internal void Add(bool isInput, ulong size, string caller)
    {
        Add(isInput, size);
        transferCallers.Add(caller);
    }
}
