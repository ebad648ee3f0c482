using Engine;
using Norvo.Core.JLogger;
using Norvo.Core.JsonUtil;

namespace Norvo.Mvt.Services.Track;

/// <summary>Shows whoever builds a screen what it reports: a JSON object a line, with the report below its name.
/// </summary>
public sealed class TrackingLog(TextWriter output) : IDisposable
{
    private readonly TextWriter output = TextWriter.Synchronized(output);

    /// <summary>Whether this start of the program keeps such a log.</summary>
    public static bool IsWanted { get; set; }

    /// <summary>Begins a new file. Null, and in the log why, where none can be written.</summary>
    public static TrackingLog? InFolder(string folder)
    {
        try
        {
            var file = OwnerOnly.OpenFile(Path.Combine(folder, "tracking.log"), FileMode.Create, FileShare.Read);
            return new(new StreamWriter(file) { AutoFlush = true });
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log<TrackingLog>.Warn("There will be no tracking log: {0}", e.Message);
            return null;
        }
    }

    public void Write(TrackEventBase? record)
    {
        if (record is not TrackEvent { Data: { } members })
            return;
        var line = new JsonFragment();
        line.ObjectBegin();
        line.ObjectKey(record.EventName!);
        line.ObjectBegin();
        line.Write(members);
        line.ObjectEnd();
        line.ObjectEnd();
        try
        {
            output.WriteLine(line);
        }
        catch (Exception e) when (e is IOException or ObjectDisposedException)
        {
            Log<TrackingLog>.Warn("A report is missing in the tracking log: {0}", e.Message);
        }
    }

    public void Dispose() => output.Dispose();
}
