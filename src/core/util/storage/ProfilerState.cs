/*
 * Holds transfer counts per scope, per file and in total. The copying constructor takes a snapshot
 * whose file counts and total no longer follow the source, and Reset empties an instance for
 * reuse.
 */
namespace Norvo.Core.Util.Storage.Profiling;

/// <summary>Everything that was counted.</summary>
public sealed class ProfilerState
{
    public ProfilerState()
    {
    }

    /// <summary>Copies the counts of files and the total; the records of the scopes stay shared.</summary>
    public ProfilerState(ProfilerState other)
    {
        // The dictionary is new, so resetting the source does not remove the scopes from the copy.
        UsedScopeInfos = new(other.UsedScopeInfos);
        FileTransferInfos = other.FileTransferInfos.ToDictionary(
            each => each.Key, each => new StorageTransferInfo(each.Value));
        TotalTransferInfo = new(other.TotalTransferInfo);
    }

    public Dictionary<string, StorageScopeInfo> UsedScopeInfos { get; } = [];

    public Dictionary<string, StorageTransferInfo> FileTransferInfos { get; } = [];

    public StorageTransferInfo TotalTransferInfo { get; private set; } = new();

    public void Reset()
    {
        UsedScopeInfos.Clear();
        FileTransferInfos.Clear();
        // Replaced rather than zeroed, so whoever holds the old total keeps its numbers.
        TotalTransferInfo = new();
    }
}

public sealed class StorageScopeInfo(string scopeName)
{
    public string ScopeName { get; } = scopeName;

    public ulong NumberOfCalls { get; set; }

    public StorageTransferInfo TransferInfo { get; } = new();
}

public sealed record FileTransferInfo(string FileName, StorageTransferInfo TransferInfo);
