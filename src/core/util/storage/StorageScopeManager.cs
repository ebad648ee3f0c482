/*
 * Keeps the process-wide transfer counters and hands them out as a StorageProfilingResult.
 * StorageScope calls OnScopeBegin, which marks a scope as current on its thread;
 * RegisterStorageTransfer then adds each transfer to the total, to that scope and to the file. One
 * lock guards the single instance, the other guards the counters.
 */
using System.Reflection;
using System.Threading;
using Norvo.Core.JLogger;

namespace Norvo.Core.Util.Storage.Profiling;

/// <summary>Counts transfers from the first use until it is disposed, and never again.</summary>
internal sealed class StorageScopeManager : IDisposable
{
    private static readonly Lock StorageScopeManagerLock = new();
    private static readonly Lock StorageScopeManagerAccessLock = new();
    private static StorageScopeManager? storageScopeManager;
    /// <summary>
    /// Stays true after disposal, which is why the instance is not made a second time and the
    /// property yields null from then on.
    /// </summary>
    private static bool wasInstanceCreated;

    private ProfilerState profilerState = new();

    public static StorageScopeManager? StorageScopeManagerInstance
    {
        get
        {
            lock (StorageScopeManagerLock)
            {
                if (!wasInstanceCreated)
                    storageScopeManager = new StorageScopeManager();
                wasInstanceCreated = true;
                return storageScopeManager;
            }
        }
    }

    public void Dispose()
    {
        lock (StorageScopeManagerLock)
            storageScopeManager = null;
    }

    public void Reset()
    {
        lock (StorageScopeManagerAccessLock)
            profilerState.Reset();
    }

    /// <summary>
    /// Wraps the counters in a new ProfilerState under the lock, so the caller does not hold the
    /// object in the manager's field. SetState does the same in the other direction.
    /// </summary>
    public ProfilerState SaveState()
    {
        lock (StorageScopeManagerAccessLock)
            return new ProfilerState(profilerState);
    }

    public void SetState(ProfilerState state)
    {
        lock (StorageScopeManagerAccessLock)
            profilerState = new ProfilerState(state);
    }

    public void OnScopeBegin(string storageScopeName, string storageScopeUid)
    {
        lock (StorageScopeManagerAccessLock)
        {
            // A scope entered again under the same identifier keeps its counters and the name it
            // was first given; only its number of calls grows.
            if (!profilerState.UsedScopeInfos.TryGetValue(storageScopeUid, out var scope))
                profilerState.UsedScopeInfos[storageScopeUid] = scope = new StorageScopeInfo(storageScopeName);
            scope.NumberOfCalls++;
        }
        // The scope's field initializer has already read the previous identifier by now, since
        // initializers run before the constructor body. Disposal can therefore restore it.
        StorageScope.CurrentStorageScopeUid = storageScopeUid;
    }

    public void RegisterStorageTransfer(bool isInput, string file, ulong dataSize, MethodBase methodBase)
    {
        string fileId;
        try
        {
            // The full path without a trailing separator is the key, so different spellings of one
            // path, such as a relative and an absolute one, share their counters. A path that
            // cannot be resolved is logged and not counted, not even in the total.
            fileId = Path.TrimEndingDirectorySeparator(Path.GetFullPath(file));
        }
        catch (Exception e)
        {
            Log<StorageScopeManager>.Error(e, "Cannot get full path for {0}", file);
            return;
        }

        var caller = $"{methodBase.DeclaringType?.Name}/{methodBase}";
        lock (StorageScopeManagerAccessLock)
        {
            profilerState.TotalTransferInfo.Add(isInput, dataSize);
            // Without a current scope, or when the state was replaced by one that does not know
            // it, the transfer still counts for the total and the file.
            if (StorageScope.CurrentStorageScopeUid is { } uid
                && profilerState.UsedScopeInfos.TryGetValue(uid, out var scope))
                scope.TransferInfo.Add(isInput, dataSize, caller);

            if (!profilerState.FileTransferInfos.TryGetValue(fileId, out var transfers))
                profilerState.FileTransferInfos[fileId] = transfers = new StorageTransferInfo();
            transfers.Add(isInput, dataSize, caller);
            (isInput ? transfers.InputBytesList : transfers.OutputBytesList).Add(dataSize);
        }
    }

    public StorageProfilingResult GetStorageProfilingResult()
    {
        lock (StorageScopeManagerAccessLock)
            return new StorageProfilingResult(
                [.. profilerState.UsedScopeInfos.Values.Where(each => each.TransferInfo.IsTransferDetected)],
                [.. profilerState.FileTransferInfos.Select(each => new FileTransferInfo(each.Key, each.Value))],
                profilerState.TotalTransferInfo);
    }
}
