using Engine;
using Norvo.Core.JLogger;
using Norvo.Core.Net;
using Norvo.Core.Tasks;

namespace Tqv.Utility;

/// <summary>Pictures of players, packs and badges from the network. All who want the same one share its download, and
/// the last ones stay in memory.</summary>
/// <param name="post">Has an action run on the main thread.</param>
public sealed class ImageCacheManager(WebClientBase client, Action<Action> post)
{
    public const int MaxResidentCount = 200;

    private const int MostBytes = 4 * 1024 * 1024;

    /// <summary>No place for such a picture has more pixels on a side.</summary>
    private const int Side = 512;

    /// <summary>The one that was wanted last stands at the end.</summary>
    private readonly OrderedDictionary<string, Task<PictureSource?>> pictures = [];

    /// <summary>Calls back on the main thread once the picture can be shown, and never if it can't be had.</summary>
    public void ImageSprite(string? url, Action<PictureSource> callback)
    {
        if (MayLoad(url))
            Get(url!).CallbackOrLogErrors(Log<ImageCacheManager>.Instance, "A picture could not be shown", ended =>
            {
                if (ended.Result is { } picture)
                    callback(picture);
            });
    }

    /// <summary>Players choose addresses for each other, so they lead neither to files nor to other programs of this
    /// machine.</summary>
    private static bool MayLoad(string? url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var address)
        && (address.Scheme == Uri.UriSchemeHttps || ServerOf(address) == ServerOf(Reachability.BackEnd));

    private static string? ServerOf(Uri? address) => address?.GetLeftPart(UriPartial.Authority);

    private Task<PictureSource?> Get(string url)
    {
        var isKnown = pictures.Remove(url, out var picture);
        if (!isKnown || picture is { IsCompleted: true, Result: null })
            picture = Load(url);
        pictures[url] = picture!;
        if (pictures.Count > MaxResidentCount)
            pictures.RemoveAt(0);
        return picture!;
    }

    /// <summary>Null when there is none.</summary>
    private async Task<PictureSource?> Load(string url)
    {
        using var request = client.CreateRequest(WebMethod.Get, url, null);
        if (request is null)
            return null;
        request.MostAnswerBytes = MostBytes;
        var result = await request.Send();
        if (!result.IsSuccessful || result.Response?.Bytes is not { Length: > 0 } bytes)
            return null;
        var decoded = new TaskCompletionSource<PictureSource?>();
        var picture = Pictures.FromBytes(bytes, post, Side);
        picture.Ready += () => decoded.SetResult(picture.IsMissing ? null : picture);
        return await decoded.Task;
    }
}
