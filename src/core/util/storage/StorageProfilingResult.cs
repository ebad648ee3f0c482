/*
 * Turns the transfer counts collected by StorageScopeManager into text through ToString, or into a
 * list of dictionaries through GetSummary. Both read the three values given to the constructor and
 * change none of them. GetSummary opens its records with AddRecord, and AddSizes adds the size
 * statistics of each file, rounded by RoundToSignificantDigits.
 */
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

    /// <summary>
    /// Scopes are counted by identifier, not by name, so several may share a name; the first in the
    /// list wins. The manager leaves out scopes without transfers, so these give null just as an
    /// unknown name does.
    /// </summary>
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
        // Taken once, so that the records of one call carry the same time.
        var dateTime = TimeUtil.CurrentDateTime().ToLocalTime().ToString("o", CultureInfo.InvariantCulture);
        var records = new List<Dictionary<string, object>>();
        foreach (var (fileName, transfers) in FileTransferInfos)
        {
            if (!transfers.IsTransferDetected)
                continue;
            var file = AddRecord("storageProfiling");
            file["file"] = fileName;
            AddSizes(file, "inputBytes", transfers.InputBytes, transfers.InputAverage, transfers.InputBytesList);
            AddSizes(file, "outputBytes", transfers.OutputBytes, transfers.OutputAverage, transfers.OutputBytesList);
            file["inputTransfers"] = transfers.InputTransfers;
            file["outputTransfers"] = transfers.OutputTransfers;
            file["fileCallers"] = transfers.TransferCallers;
        }

        var summary = AddRecord("storageProfilingSummary");
        summary["inputBytesSummary"] = TotalTransferInfo.InputBytes;
        summary["outputBytesSummary"] = TotalTransferInfo.OutputBytes;
        summary["inputTransfersSummary"] = TotalTransferInfo.InputTransfers;
        summary["outputTransfersSummary"] = TotalTransferInfo.OutputTransfers;
        return records;

        Dictionary<string, object> AddRecord(string profilingType)
        {
            // The caller gets the very dictionary that is in the list, so what it adds afterwards
            // ends up in the result.
            records.Add(new() { ["dateTime"] = dateTime, ["runId"] = runId, ["profilingType"] = profilingType });
            return records[^1];
        }
    }

    internal static double RoundToSignificantDigits(double number, int digits = 6)
    {
        // The logarithm of zero is negative infinity and would give no usable scale.
        if (number == 0)
            return 0;
        // Brings the number below 1, where decimals are significant digits: 1234567 has the scale
        // 10000000, 0.1234567 is rounded to 0.123457, and the result is 1234570.
        var scale = Math.Pow(10, Math.Floor(Math.Log10(Math.Abs(number))) + 1);
        return scale * Math.Round(number / scale, digits);
    }

    private static void AddSizes(
        Dictionary<string, object> record, string name, ulong total, double mean, List<ulong> sizes)
    {
        // An empty list becomes a single zero, so that a first and a last element exist.
        double[] sorted = sizes.Count == 0 ? [0] : [.. sizes.Order()];
        record[name + "Total"] = total;
        record[name + "Min"] = RoundToSignificantDigits(sorted[0]);
        record[name + "Max"] = RoundToSignificantDigits(sorted[^1]);
        record[name + "Mean"] = RoundToSignificantDigits(mean);
        // The mean of the two middle elements: for 10, 20, 40 and 100 they are at indexes 1 and 2,
        // which gives 30. With an odd count both indexes are the same.
        record[name + "Median"] =
            RoundToSignificantDigits((sorted[(sorted.Length - 1) / 2] + sorted[sorted.Length / 2]) / 2);
    }
}
