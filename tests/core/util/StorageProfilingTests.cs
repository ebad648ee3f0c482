/*
 * Follows storage transfers from their registration through nested scopes to the profiling result,
 * its summary and its text. The first test works on the one process-wide manager: it records,
 * reads the result, saves and restores the state, and finally disposes the profiler, so the order
 * of its steps matters. The collection groups it with other tests that touch process-wide state.
 */
using System.Reflection;
using Norvo.Core.Util.Storage.Profiling;

namespace Norvo.Core.Tests.Util;

[Collection(ProcessWide.Name)]
public class StorageProfilingTests
{
    /// <summary>
    /// Registration needs some calling method; which one doesn't matter here.
    /// </summary>
    private static readonly MethodBase Caller = typeof(StorageProfilingTests).GetMethods()[0];

    [Fact]
    public void Counts_for_files_and_for_the_innermost_scope_until_disposed()
    {
        var manager = StorageScopeManager.StorageScopeManagerInstance!;
        using (new StorageScope("outer", "1"))
        {
            using (new StorageScope("inner", "2"))
                StorageScopeManagerHelper.RegisterStorageOutputTransfer("/tmp/file", 10, Caller);
            // The path is normalised, so this adds to "/tmp/file": 10 + 30 = 40 bytes in 2
            // transfers.
            StorageScopeManagerHelper.RegisterStorageOutputTransfer("/tmp/x/../file/", 30, Caller);
            using (new StorageScope("inner", "2"))
                StorageScopeManagerHelper.RegisterStorageInputTransfer("\0", 1, Caller);
        }
        Assert.False(StorageScope.IsStorageScope);

        var result = manager.GetStorageProfilingResult();
        var inner = result.GetStorageScopeInfo("inner")!;
        // "inner" was opened twice, hence 2 calls. Its 10 bytes are not added to "outer", which
        // has just its own 30.
        Assert.Equal((10ul, 2ul), (inner.TransferInfo.OutputBytes, inner.NumberOfCalls));
        Assert.Equal(30ul, result.GetStorageScopeInfo("outer")!.TransferInfo.OutputBytes);

        var summary = result.GetSummary("run");
        Assert.Equal(["/tmp/file", 40ul, 10.0, 30.0, 20.0, 20.0, 2ul, 0ul],
            from key in (string[])["file", "outputBytesTotal", "outputBytesMin", "outputBytesMax", "outputBytesMean",
                "outputBytesMedian", "outputTransfers", "inputTransfers"]
            select summary[0][key]);
        Assert.Equal(40ul, summary[1]["outputBytesSummary"]);
        Assert.Contains("File: \"/tmp/file\" output=40 bytes (2 transfers), input=0 bytes (0 transfers), "
            + "output_average=20 bytes, input_average=0 bytes\n", result.ToString());

        // The saved state has to survive Reset, which clears what the manager holds.
        var saved = manager.SaveState();
        StorageProfiler.Reset();
        Assert.Empty(manager.GetStorageProfilingResult().FileTransferInfos);
        manager.SetState(saved);
        Assert.Single(manager.GetStorageProfilingResult().FileTransferInfos);

        // Has to come last, because it removes the shared instance.
        StorageProfiler.Dispose();
        Assert.Null(StorageScopeManager.StorageScopeManagerInstance);
    }

    /// <summary>
    /// Six significant digits, not six decimals: 1234567 becomes 1234570.
    /// </summary>
    [Theory]
    [InlineData(1.23456789, 1.23457)]
    [InlineData(-1.23456789, -1.23457)]
    [InlineData(20, 20)]
    [InlineData(1234567, 1234570)]
    [InlineData(0, 0)]
    public void Rounds_to_six_digits(double number, double rounded) =>
        Assert.Equal(rounded, StorageProfilingResult.RoundToSignificantDigits(number), 1e-9);
}
