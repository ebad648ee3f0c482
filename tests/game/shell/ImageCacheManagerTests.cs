/*
 * Checks how ImageCacheManager shares, repeats and drops downloads, and which addresses it asks
 * for at all. Requests keeps each request open until Answer completes the last one made. After a
 * successful answer the manager posts an action, which Answer takes from the queue and runs on the
 * test's thread, so the callbacks have been called when Answer returns.
 */
using System.Collections.Concurrent;
using Engine;
using Norvo.Core.Net;
using SkiaSharp;
using Tqv.Utility;

namespace Tqv.Tests.Shell;

public sealed class ImageCacheManagerTests : IDisposable
{
    private const string Url = "https://example.com/1.png";

    /// <summary>
    /// Taking from this collection waits until something is posted, so the manager may post from
    /// another thread.
    /// </summary>
    private readonly BlockingCollection<Action> posted = [];
    private readonly Requests requests = new();
    private readonly List<PictureSource> shown = [];
    private readonly ImageCacheManager images;

    public ImageCacheManagerTests() => images = new(requests, posted.Add);

    /// <summary>
    /// The address test sets this static value, which must not reach other tests.
    /// </summary>
    public void Dispose() => Reachability.BackEnd = null;

    /// <summary>
    /// The first two calls come before the answer and share one request. The third is served from
    /// the kept picture. All get the same source, with 600 by 300 reduced to 512 by 256, which
    /// keeps its shape.
    /// </summary>
    [Fact]
    public void All_who_want_a_picture_share_its_download()
    {
        images.ImageSprite(Url, shown.Add);
        images.ImageSprite(Url, shown.Add);
        Answer(Png(600, 300));
        images.ImageSprite(Url, shown.Add);

        Assert.Single(requests.Made);
        Assert.Equal(3, shown.Count);
        Assert.Equal(new(512, 256), Assert.Single(shown.Distinct()).Size);
    }

    /// <summary>
    /// An error status, bytes that are no picture and a picture 5000 wide all show nothing. Each
    /// later call has to make a new request, or Answer would complete an old one again.
    /// </summary>
    [Fact]
    public void What_failed_is_tried_again_when_somebody_asks()
    {
        images.ImageSprite(Url, shown.Add);
        Answer(null);
        images.ImageSprite(Url, shown.Add);
        Answer([1, 2, 3]);
        images.ImageSprite(Url, shown.Add);
        Answer(Png(5000, 1));
        Assert.Empty(shown);

        images.ImageSprite(Url, shown.Add);
        Answer(Png(8, 8));
        Assert.Single(shown);
    }

    [Fact]
    public void The_pictures_wanted_last_stay()
    {
        // The loop includes the limit, so one address more is asked for than may stay. Picture 0
        // is asked for again each time and remains, while picture 1 has waited longest and is
        // dropped.
        for (var number = 0; number <= ImageCacheManager.MaxResidentCount; number++)
        {
            images.ImageSprite($"https://example.com/{number}.png", shown.Add);
            images.ImageSprite("https://example.com/0.png", shown.Add);
        }
        var count = requests.Made.Count;

        images.ImageSprite("https://example.com/0.png", shown.Add);
        Assert.Equal(count, requests.Made.Count);
        images.ImageSprite("https://example.com/1.png", shown.Add);
        Assert.Equal(count + 1, requests.Made.Count);
    }

    /// <summary>
    /// The https address may lead to a foreign host, but http passes only with the host and port of
    /// the back end: 5000 is asked, 631 is not. Files, bare paths, empty text and null make no
    /// request and don't throw.
    /// </summary>
    [Theory]
    [InlineData("https://elsewhere.example/a.png", true)]
    [InlineData("http://localhost:5000/a.png", true)]
    [InlineData("http://localhost:631/printers", false)]
    [InlineData("http://example.com/a.png", false)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("/etc/passwd", false)]
    [InlineData("", false)]
    [InlineData(null, false)]
    public void Addresses_lead_to_pictures_only(string? url, bool isAsked)
    {
        Reachability.BackEnd = new("http://localhost:5000/");

        images.ImageSprite(url, shown.Add);

        Assert.Equal(isAsked, requests.Made.Count == 1);
    }

    private static byte[] Png(int width, int height)
    {
        using var image = SKImage.Create(new(width, height));
        return image.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }

    /// <summary>Answers the last request, with an error status when there are no bytes.</summary>
    private void Answer(byte[]? bytes)
    {
        if (bytes is null)
        {
            // Returns without taking an action, since nothing may have been posted after an error
            // and Take would wait forever.
            requests.Made[^1].SetError(false, WebError.Status, "404");
            return;
        }
        requests.Made[^1].SetSuccess(new BasicWebResponse(200, null, bytes, null));
        // Unreadable bytes come this way too, so the manager has to post an action for them as
        // well.
        posted.Take()();
    }

    private sealed class Requests : WebClientBase
    {
        public List<WebRequestManual> Made { get; } = [];

        public override WebRequestBase CreateRequest(WebMethod method, string url, byte[]? payload)
        {
            Made.Add(new(method, url, payload));
            return Made[^1];
        }

        protected override void Dispose(bool disposing) { }
    }
}
