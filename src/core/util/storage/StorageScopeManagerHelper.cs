/*
 * Passes transfers on to the manager with the direction filled in. The instance is looked up at
 * each call, and once it has been disposed the call does nothing.
 */
using System.Reflection;

namespace Norvo.Core.Util.Storage.Profiling;

/// <summary>The way to the counters for code outside.</summary>
public static class StorageScopeManagerHelper
{
    public static void RegisterStorageInputTransfer(string file, ulong dataSize, MethodBase methodBase) =>
        StorageScopeManager.StorageScopeManagerInstance?.RegisterStorageTransfer(true, file, dataSize, methodBase);

    public static void RegisterStorageOutputTransfer(string file, ulong dataSize, MethodBase methodBase) =>
        StorageScopeManager.StorageScopeManagerInstance?.RegisterStorageTransfer(false, file, dataSize, methodBase);
}
