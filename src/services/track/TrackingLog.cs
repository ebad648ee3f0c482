using Engine;
using Norvo.Core.JLogger;
using Norvo.Core.JsonUtil;

namespace Norvo.Mvt.Services.Track;

/// <summary>Shows whoever builds a screen what it reports: a JSON object a line, as the servers would get it.</summary>
public sealed class TrackingLog(TextWriter output) : IDisposable
{
    private readonly TextWriter output = TextWriter.Synchronized(output);

    /// <summary>Begins a new file.</summary>
    public static TrackingLog InFolder(string folder)
    {
        var file = OwnerOnly.OpenFile(Path.Combine(folder, "tracking.log"), FileMode.Create, FileShare.Read);
        return new(new StreamWriter(file) { AutoFlush = true });
    }

    public void Write(TrackEventBase? record)
    {
        if (record is not TrackEvent { Data: { } members })
            return;
        var line = new JsonFragment();
        line.ObjectBegin();
        line.Write(members);
        line.Put(
            "jtrackEvent",
            record.EventVersion is { Length: > 0 } version ? $"{record.EventName}.{version}" : record.EventName);
        line.ObjectEnd();
        try
        {
            output.WriteLine(line);
        }
        catch (IOException e)
        {
            Log<TrackingLog>.Warn("A report is missing in the tracking log: {0}", e.Message);
        }
    }

    public void Dispose() => output.Dispose();
}
