/*
 * Checks that pictures load by name or from bytes and leave visible pixels, with a sign in place
 * of what can't be found or decoded. The Draw helper paints on a bitmap of its own and returns the
 * pixels to look at. ArtFolder finds the drawings in the source tree, so the first test covers
 * each SVG file there.
 */
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Engine.Tests;

public class PicturesTests
{
    private static readonly SKRect Whole = SKRect.Create(96, 96);

    [Fact]
    public void EveryDrawingOfTheArtFolderShows()
    {
        var folder = ArtFolder();
        var files = Directory.GetFiles(folder, "*.svg", SearchOption.AllDirectories);

        Assert.NotEmpty(files);
        Assert.All(files, file =>
        {
            // A picture's name is its path below the art folder without the extension, as in
            // "icons/star".
            var picture = Pictures.Get(Path.ChangeExtension(Path.GetRelativePath(folder, file), null));
            Assert.False(picture.IsMissing);
            Assert.Contains(Draw(canvas => picture.Draw(canvas, Whole)), pixel => pixel.Alpha > 0);
        });
    }

    [Fact]
    public void AnIconTakesOnItsTint()
    {
        var pixels = Draw(canvas => Pictures.Get("icons/star").Draw(canvas, Whole, SKColors.Red));

        Assert.Contains(SKColors.Red, pixels);
        // Only opaque pixels are compared, because smoothed edges are partly transparent.
        Assert.All(pixels.Where(pixel => pixel.Alpha == 255), pixel => Assert.Equal(SKColors.Red, pixel));
    }

    [Fact]
    public void AnUnknownPictureShowsASign()
    {
        var picture = Pictures.Get("icons/nothing like it");

        Assert.True(picture.IsMissing);
        Assert.Contains(Draw(canvas => picture.Draw(canvas, Whole)), pixel => pixel.Alpha > 0);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task AFileIsDecodedOnAnotherThreadAndArrivesOnTheMainOne(bool isPicture)
    {
        // Two opaque pixels of four bytes each, so the decoded size is 2 by 1.
        using var image = SKImage.FromPixelCopy(new SKImageInfo(2, 1), new byte[] { 1, 2, 3, 255, 4, 5, 6, 255 });
        var bytes = isPicture ? image.Encode(SKEncodedImageFormat.Png, 100).ToArray() : [1, 2, 3];
        var posted = new TaskCompletionSource<Action>();
        var isReady = false;

        // Handing over SetResult keeps the posted action instead of running it, so the test
        // decides when the picture arrives.
        var picture = Pictures.FromBytes(bytes, posted.SetResult);
        picture.Ready += () => isReady = true;
        var arrive = await posted.Task;
        Assert.False(picture.IsReady || isReady);
        // Drawing before the arrival must be harmless, so it is tried here on a canvas that paints
        // nothing.
        picture.Draw(new SKNoDrawCanvas(1, 1), Whole);
        arrive();

        Assert.True(picture.IsReady && isReady);
        // Bytes that can't be decoded also become ready, but as a missing picture with the sign's
        // size of 48 by 48.
        Assert.Equal(!isPicture, picture.IsMissing);
        Assert.Equal(isPicture ? new(2, 1) : new SKSize(48, 48), picture.Size);
    }

    private static SKColor[] Draw(Action<SKCanvas> draw)
    {
        using var bitmap = new SKBitmap((int)Whole.Width, (int)Whole.Height);
        using var canvas = new SKCanvas(bitmap);
        draw(canvas);
        return bitmap.Pixels;
    }

    /// <summary>
    /// The compiler fills in this source file's path when the argument is left out, so callers must
    /// pass none. The three steps up lead from the file's folder to the root, and the tests need
    /// the source tree in place.
    /// </summary>
    private static string ArtFolder([CallerFilePath] string thisFile = "") =>
        Path.GetFullPath(Path.Combine(Path.GetDirectoryName(thisFile)!, "../../../content/art"));
}
