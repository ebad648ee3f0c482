namespace Norvo.Core.Util.Storage.Profiling;

/// <summary>A named stretch of code, from construction to disposal on one thread; transfers count for the innermost.
/// </summary>
internal sealed class StorageScope : IDisposable
{
    private readonly string? parentStorageScopeUid = CurrentStorageScopeUid;
    private bool isDisposed;

    public StorageScope(string storageScopeName, string storageScopeUid) =>
        StorageScopeManager.StorageScopeManagerInstance?.OnScopeBegin(storageScopeName, storageScopeUid);

    [field: ThreadStatic]
    public static string? CurrentStorageScopeUid { get; set; }

    public static bool IsStorageScope => CurrentStorageScopeUid is not null;

    public void Dispose()
    {
        if (isDisposed)
            return;
        isDisposed = true;
        CurrentStorageScopeUid = parentStorageScopeUid;
    }
}
