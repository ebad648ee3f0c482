using System.Net;
using Norvo.Core.JLogger;
using Norvo.Core.Net;
using Norvo.Core.Tasks;

namespace Tqv.Game.Core.IO;

/// <summary>Fetches the files that the game keeps online, each by its key.</summary>
/// <param name="store">The address before the keys.</param>
public sealed class AmazonS3Helper(WebClientBase client, Uri store)
{
    private const int MaxBytes = 1_000_000;

    private static readonly TimeSpan Timeout = TimeSpan.FromSeconds(10);

    /// <summary>Calls back on the main thread, once, and never fails.</summary>
    /// <param name="onSuccess">Gets the path of a file of its own, which is deleted afterwards unless it was moved. By
    /// throwing it says that the content is of no use.</param>
    public async Task Download(string key, Action<string> onSuccess, Action? onFail)
    {
        using var request = client.CreateRequest(WebMethod.Get, new Uri(store, key).AbsoluteUri, null)!;
        request.TimeoutTimeSpan = Timeout;
        var result = await request.Send();
        string? path = null;
        try
        {
            if (!result.IsSuccessful)
                throw new IOException(result.ErrorInfo.Message);
            if (result.Response?.Bytes is not { Length: <= MaxBytes } content)
                throw new IOException($"{key} is empty or too large.");
            path = await Task.Run(() => WriteTemporaryFile(content)).OnMainThread();
            onSuccess(path);
        }
        catch (Exception e)
        {
            // That there is no such file is an answer too.
            if (result.Response?.Status != (int)HttpStatusCode.NotFound)
                Log<AmazonS3Helper>.Error("Exception while downloading/reading data from s3: " + e.Message);
            onFail?.Invoke();
        }
        finally
        {
            if (path is not null)
                File.Delete(path);
        }
    }

    private static string WriteTemporaryFile(byte[] content)
    {
        var path = Path.GetTempFileName();
        File.WriteAllBytes(path, content);
        return path;
    }
}
