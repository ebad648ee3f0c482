using System.Globalization;
using System.Threading;
using LocalBackend.Data;
using Microsoft.AspNetCore.Http;

namespace LocalBackend.Requests;

/// <summary>A line for each request. Headers, queries and bodies stay out of it: they hold secrets.</summary>
internal sealed class RequestLog(string folder, TimeProvider clock) : IDisposable
{
    private const int MaxSize = 4_000_000;

    private readonly Lock writing = new();
    private StreamWriter? file;

    private string FilePath => Path.Combine(folder, "requests.log");

    public void Write(HttpRequest request, string outcome, TimeSpan time, int? player)
    {
        var line = string.Create(CultureInfo.InvariantCulture,
            $"{Timestamp.Of(clock.GetUtcNow())} {request.Method} {request.Path.ToUriComponent()} {outcome} "
            + $"{time.TotalMilliseconds:0} {player?.ToString(CultureInfo.InvariantCulture) ?? "-"}");
        lock (writing)
        {
            try
            {
                file ??= Open();
                file.WriteLine(line);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                // A full disk costs the line, not the request.
            }
        }
    }

    public void Dispose()
    {
        lock (writing)
            file?.Dispose();
    }

    /// <summary>A log that has become long makes place for a new one.</summary>
    private StreamWriter Open()
    {
        if (new FileInfo(FilePath) is { Exists: true, Length: > MaxSize })
            File.Move(FilePath, FilePath + ".old", true);
        return new StreamWriter(OwnerOnly.Append(FilePath)) { AutoFlush = true };
    }
}
