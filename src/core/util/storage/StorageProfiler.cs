namespace Norvo.Core.Util.Storage.Profiling;

/// <summary>Where everything that touches files reports its transfers. It is switched off: nothing is counted until
/// a build hands the calls on to <see cref="StorageScopeManagerHelper"/>.</summary>
public static class StorageProfiler
{
    public static bool IsEnabled => false;

    public static bool TryActivate() => false;

    public static void RegisterStorageInputTransfer(string file, ulong dataSize) { }

    public static void RegisterStorageInputTransfer(Stream inputStream) { }

    public static void RegisterStorageOutputTransfer(Stream outputStream) { }

    public static void RegisterStorageOutputTransfer(string file, ulong dataSize) { }

    public static StorageProfilingResult? GetStorageProfilingResult() => null;

    public static void Reset() => StorageScopeManager.StorageScopeManagerInstance?.Reset();

    public static ProfilerState? SaveState() => null;

    public static void SetState(ProfilerState profilerState) { }

    public static void Dispose() => StorageScopeManager.StorageScopeManagerInstance?.Dispose();
}
