using System.Globalization;
using System.Text;

namespace Norvo.Core.Util.Storage.Profiling;

/// <summary>What was counted, as a report to read or as records to send.</summary>
public sealed class StorageProfilingResult(
    List<StorageScopeInfo> scopes, List<FileTransferInfo> files, StorageTransferInfo total)
{
    public List<StorageScopeInfo> StorageScopeInfos { get; } = scopes;

    public List<FileTransferInfo> FileTransferInfos { get; } = files;

    public StorageTransferInfo TotalTransferInfo { get; } = total;

    public StorageScopeInfo? GetStorageScopeInfo(string scopeName) =>
        StorageScopeInfos.Find(each => each.ScopeName == scopeName);

    public override string ToString()
    {
        var text = new StringBuilder($"\nStorage Profiling Results:\nTotal: {TotalTransferInfo}\n");
        text.Append("------------\nStorage transfer per places in code:\n");
        foreach (var scope in StorageScopeInfos)
            text.Append($"Place: \"{scope.ScopeName}\" {scope.TransferInfo}, calls={scope.NumberOfCalls}\n");
        text.Append("\n------------\nStorage transfer per files:\n");
        foreach (var file in FileTransferInfos)
            text.Append($"File: \"{file.FileName}\" {file.TransferInfo}\n");
        return text.Append('\n').ToString();
    }

    /// <summary>One record for each file, then one for everything.</summary>
    public List<Dictionary<string, object>> GetSummary(string runId)
    {
        var dateTime = TimeUtil.CurrentDateTime().ToLocalTime().ToString("o", CultureInfo.InvariantCulture);
        return
        [
            .. FileTransferInfos.Where(each => each.TransferInfo.IsTransferDetected).Select(Summary),
            new()
            {
                ["dateTime"] = dateTime,
                ["runId"] = runId,
                ["profilingType"] = "storageProfilingSummary",
                ["inputBytesSummary"] = TotalTransferInfo.InputBytes,
                ["outputBytesSummary"] = TotalTransferInfo.OutputBytes,
                ["inputTransfersSummary"] = TotalTransferInfo.InputTransfers,
                ["outputTransfersSummary"] = TotalTransferInfo.OutputTransfers,
            },
        ];

        Dictionary<string, object> Summary(FileTransferInfo file)
        {
            var transfers = file.TransferInfo;
            var input = Spread(transfers.InputBytesList);
            var output = Spread(transfers.OutputBytesList);
            return new()
            {
                ["dateTime"] = dateTime,
                ["runId"] = runId,
                ["profilingType"] = "storageProfiling",
                ["file"] = file.FileName,
                ["inputBytesTotal"] = transfers.InputBytes,
                ["inputBytesMin"] = input.Min,
                ["inputBytesMax"] = input.Max,
                ["inputBytesMean"] = RoundToSignificantDigits(transfers.InputAverage),
                ["inputBytesMedian"] = input.Median,
                ["outputBytesTotal"] = transfers.OutputBytes,
                ["outputBytesMin"] = output.Min,
                ["outputBytesMax"] = output.Max,
                ["outputBytesMean"] = RoundToSignificantDigits(transfers.OutputAverage),
                ["outputBytesMedian"] = output.Median,
                ["inputTransfers"] = transfers.InputTransfers,
                ["outputTransfers"] = transfers.OutputTransfers,
                ["fileCallers"] = transfers.TransferCallers,
            };
        }
    }

    internal static double RoundToSignificantDigits(double number, int digits = 6)
    {
        if (number == 0)
            return 0;
        var scale = Math.Pow(10, Math.Floor(Math.Log10(Math.Abs(number))) + 1);
        return scale * Math.Round(number / scale, digits);
    }

    private static (double Min, double Max, double Median) Spread(List<ulong> sizes)
    {
        if (sizes.Count == 0)
            return default;
        double[] sorted = [.. sizes.Order()];
        var median = (sorted[(sorted.Length - 1) / 2] + sorted[sorted.Length / 2]) / 2;
        return (RoundToSignificantDigits(sorted[0]), RoundToSignificantDigits(sorted[^1]),
            RoundToSignificantDigits(median));
    }
}
